import {useLayoutEffect} from 'react';
import {StyleSheet, View} from 'react-native';
import {NavBar} from '@/components/navBar/NavBar';
import {isCreditUser} from '@/components/transactions/records';
import {DeviceInfo} from '@/core/basics/deviceInfo';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {Text} from '@/core/look/Text';
import {Touchable} from '@/core/look/Touchable';
import {navigateTo} from '@/core/navigation/navActions';
import {NavUtil} from '@/core/navigation/navUtil';
import {CONTACTS_PAGES, type ContactsPage} from '@/core/navigation/routeKinds';
import {useAppDispatch, useAppSelector} from '@/core/store/hooks';
import {t} from '@/i18n';
import {useShrinkToFit} from '@/platform/views/useShrinkToFit';

type ContactsBarProps = {theme: ThemeKey; page: ContactsPage};

/** The head of the contacts tab. It leads to the user's groups for as long as he is in one. */
export function ContactsBar({theme, page}: ContactsBarProps) {
  const dispatch = useAppDispatch();
  const hasGroups = useAppSelector(({xmpp}) => xmpp.chatList.some(({isMuc, isOut}) => isMuc && !isOut));
  const friendsTitle = useAppSelector(({user}) =>
    isCreditUser(user.UserType) ? 'page.Common_Contacts01' : 'page.Friend',
  );
  const titles = {chatContacts: t(friendsTitle), mucContacts: t('page.Muc')};

  // Whoever has left his last group, or was removed from it, would see an empty page without a way back.
  const isStranded = useAppSelector(
    ({nav}) => !hasGroups && page === 'mucContacts' && NavUtil.getCurrentNav(nav) === page,
  );
  useLayoutEffect(() => {
    if (isStranded) dispatch(navigateTo('chatContacts'));
  }, [isStranded, dispatch]);

  if (!hasGroups) return <NavBar theme={theme} leftTitle={titles.chatContacts} />;
  const tabs = (
    <View role="tablist" style={styles.titles}>
      {CONTACTS_PAGES.map((name) => (
        <PageTitle
          key={name}
          theme={theme}
          title={titles[name]}
          isSelected={name === page}
          onPress={() => dispatch(navigateTo(name))}
        />
      ))}
    </View>
  );
  return <NavBar left theme={theme} leftStyle={styles.none} rightStyle={styles.none} content={tabs} />;
}

type PageTitleProps = {theme: ThemeKey; title: string; isSelected: boolean; onPress: () => void};

function PageTitle({theme, title, isSelected, onPress}: PageTitleProps) {
  const {txtDarkColor, txtGrayColor} = THEME_PALETTES[theme];
  const look = isSelected
    ? {color: txtDarkColor, fontSize: StyleConstants.textBigger}
    : {color: txtGrayColor, fontSize: StyleConstants.textBig1};
  return (
    <Touchable role="tab" aria-selected={isSelected} style={styles.tab} onPress={onPress}>
      <Text {...useShrinkToFit(title, 0.55)} style={[styles.title, look]}>
        {title}
      </Text>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  none: {flex: 0},
  titles: {flex: 1, flexDirection: 'row', alignSelf: 'stretch'},
  tab: {flexShrink: 1, justifyContent: 'center', paddingHorizontal: 10},
  title: {fontWeight: DeviceInfo.deviceOS === 'ios' ? '500' : '400'},
});
