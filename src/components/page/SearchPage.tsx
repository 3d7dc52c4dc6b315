import {LinearGradient} from 'expo-linear-gradient';
import {useState, type ReactNode} from 'react';
import {Keyboard, StyleSheet, View} from 'react-native';
import {SearchBar} from '@/components/form/SearchBar';
import {NavBar} from '@/components/navBar/NavBar';
import {NoticeBar} from '@/components/notice/NoticeBar';
import {FriendListStyles} from '@/components/people/friendListStyles';
import {EmptyView} from '@/components/rows/EmptyView';
import {CommonStyles} from '@/core/look/commonStyles';
import {DebouncedTouchable} from '@/core/look/DebouncedTouchable';
import {ICONS} from '@/core/look/icons';
import {IMAGES} from '@/core/look/images';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {SvgIcon} from '@/core/look/SvgIcon';
import {Text} from '@/core/look/Text';
import {t} from '@/i18n';

type SearchRowProps = {theme: ThemeKey; text: string; iconSize?: number; onSearch: (text: string) => void};

/** Offers to search for the typed text. Nothing is searched before it is pressed. */
export function SearchRow({theme, text, iconSize = 28, onSearch}: SearchRowProps) {
  function search() {
    Keyboard.dismiss();
    onSearch(text);
  }

  return (
    <DebouncedTouchable activeOpacity={0.5} style={FriendListStyles.fn_search(theme)} onPress={search}>
      <LinearGradient
        colors={THEME_PALETTES[theme].searchBarColors}
        start={{x: 0, y: 0}}
        end={{x: 1, y: 1}}
        style={FriendListStyles.fn_search_icon}
      >
        <SvgIcon name={ICONS.vq_search} size={iconSize} color={StyleConstants.whiteColor} />
      </LinearGradient>
      <Text numberOfLines={2} style={FriendListStyles.fn_search_txt(theme)}>
        {`${t('page.Common_Search')}：`}
        <Text style={FriendListStyles.fn_search_tint(theme)}>{text}</Text>
      </Text>
    </DebouncedTouchable>
  );
}

type SearchPageProps<Item> = Omit<SearchRowProps, 'text'> & {
  title: string;
  /** Stands above the results. */
  sectionTitle: string;
  /** Null until a search has been made. */
  found: Item[] | null;
  /** The text has changed, so what was found no longer answers it. */
  onReset: () => void;
  /** Draws a list that fills the rest of the page. Its one section has no head. */
  children: (sections: [{header: ''; items: Item[]}]) => ReactNode;
};

export function SearchPage<Item>({title, sectionTitle, found, onReset, children, ...row}: SearchPageProps<Item>) {
  const {theme} = row;
  const [searchContent, setSearchContent] = useState('');

  function takeText(text: string) {
    setSearchContent(text);
    onReset();
  }

  return (
    <View style={CommonStyles.container(theme)}>
      <NavBar theme={theme} title={title} />
      <SearchBar
        autoFocus
        theme={theme}
        placeholder={t('page.Common_Search')}
        style={FriendListStyles.fn_search_bar}
        callback={takeText}
      />
      {!!searchContent && <SearchRow {...row} text={searchContent} />}
      {!!found?.length && (
        <>
          <NoticeBar theme={theme} detail={sectionTitle} />
          {children([{header: '', items: found}])}
        </>
      )}
      {found?.length === 0 && (
        <EmptyView
          theme={theme}
          icon={IMAGES.vq_no_search_result}
          content={t('page.Contacts_Search_Tip')}
          contentStyle={styles.nothing}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({nothing: {marginTop: 40}});
