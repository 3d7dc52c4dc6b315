/*
 * Shows the cards, avatars, list rows and swipe buttons that stand for people and groups, using
 * short names, very long names and absent data. Sample users and a generator of member lists at
 * module level feed the specimens. Presses end in one reported string, which names the part that
 * was pressed.
 */
import {useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {ContactCell} from '@/components/people/ContactCell';
import {FriendHeaderCard} from '@/components/people/FriendHeaderCard';
import {GroupAvatar} from '@/components/people/GroupAvatar';
import {SwipeButton} from '@/components/people/SwipeButton';
import {SwipeRow} from '@/components/people/SwipeRow';
import {UserCard} from '@/components/people/UserCard';
import {ICONS} from '@/core/look/icons';
import {IMAGES} from '@/core/look/images';
import {Text} from '@/core/look/Text';
import {t} from '@/i18n';
import {Reported, Sheet, Specimen, type PageProps} from '../Specimen';
import {usePacks} from '../usePacks';

/**
 * Thai, Chinese and Latin text in one string, used as name, nickname, title and alias to show how
 * each place handles a text that is too wide.
 */
const LONG_NAME = 'สมชาย ใจดีมีสุขสวัสดิ์วงศ์ 陈伟的一个很长很长的名字 bin Abdul Rahman';
const aisyah = {AvatarId: 3, FullName: 'Aisyah', UID: 'aisyah2024'};
const somchai = {AvatarId: 7, FullName: LONG_NAME, UID: 'somchai88'};
/**
 * Builds the comma-separated id list that a group avatar takes: `members(3)` gives `1,2,3`, and
 * `members(0)` gives an empty string.
 */
const members = (count: number) => Array.from({length: count}, (_, index) => index + 1).join();

/**
 * `as const` keeps the literal types, so each pair can be checked against the button's `type` and
 * the translation keys. The second item is a key and is translated only while rendering.
 */
const SWIPE_BUTTONS = [
  ['delete', 'page.Common_Delete'],
  ['transfer', 'page.Transfer'],
  ['currency', 'page.Wallet_Currency_Set'],
  ['settlement', 'page.Wallet_Settlement_Set'],
] as const;

export function PeoplePage({theme}: PageProps) {
  // The result is ignored, so the page renders without waiting for the avatar pack.
  usePacks('avatar');
  const [reported, report] = useState<string>();
  // Spread first into each card, so a prop written after it takes precedence. The cards share one
  // action callback and hence report the same word.
  const card = {theme, hasLine: true, actionCallback: () => report('action')};
  // The third account card has no `userInfo`, which shows the card without a user. The groups use
  // an array of 11 with the index as the count, so they run from 0 members to 10 and include both
  // the empty group and one larger than nine.
  return (
    <Sheet>
      <Reported value={reported} />
      <Specimen title="Own card">
        <UserCard
          {...card}
          userInfo={aisyah}
          hasShow
          subPre="UID："
          subIcon={IMAGES.vq_vip}
          roleIcon={IMAGES.vq_mark_agent}
          hasAction={2}
          actionIcon={ICONS.vq_menu_code}
          actionLabel={t('page.Common_Code')}
          iconStyle={styles.bigAvatar}
          infoCallback={() => report('card')}
          avatarCallback={() => report('avatar')}
        />
      </Specimen>
      <Specimen title="Accounts">
        <View>
          <UserCard {...card} userInfo={somchai} titleNumberLines={1} isCurrent hasAction={1} />
          <UserCard {...card} userInfo={somchai} hasShow hasAction={2} />
          <UserCard {...card} hasShow hasAction={3} />
        </View>
      </Specimen>
      <Specimen title="Profiles">
        <View>
          <FriendHeaderCard theme={theme} name={LONG_NAME} nick={LONG_NAME} uid="somchai88" avatarId={7} hasRealName />
          <FriendHeaderCard theme={theme} nick="Budi" uid="budi" isAgent hasNext callback={() => report('profile')} />
        </View>
      </Specimen>
      <Specimen title="Groups">
        <View style={styles.wrap}>
          {Array.from({length: 11}, (_, count) => (
            <GroupAvatar key={count} avatars={members(count)} size={56} />
          ))}
        </View>
      </Specimen>
      <Specimen title="Rows">
        <View>
          <ContactCell
            theme={theme}
            title={LONG_NAME}
            alias={LONG_NAME}
            icon={IMAGES.vq_mark_gold}
            avatarId={7}
            hasLine
          />
          <ContactCell theme={theme} title="Keluarga" groupAvatar={members(5)} icon={IMAGES.vq_muc_admin} disabled />
          <SwipeRow theme={theme} isCurrency btnWidth={90} delete={() => report('currency')}>
            <Text style={styles.currency}>THB</Text>
          </SwipeRow>
        </View>
      </Specimen>
      <Specimen title="Swipe buttons">
        <View style={styles.buttons}>
          {SWIPE_BUTTONS.map(([type, title]) => (
            <SwipeButton
              key={type}
              theme={theme}
              type={type}
              btnWidth={90}
              title={t(title)}
              onPress={() => report(type)}
            />
          ))}
        </View>
      </Specimen>
    </Sheet>
  );
}

/**
 * `buttons` has a fixed height, and `alignContent: 'stretch'` divides the free space between the
 * wrapped lines. On a narrow page the swipe buttons therefore grow to fill 110 points instead of
 * leaving a gap below.
 */
const styles = StyleSheet.create({
  bigAvatar: {width: 42, height: 42},
  wrap: {flexDirection: 'row', flexWrap: 'wrap', gap: 6, padding: 6, backgroundColor: '#FFFFFF'},
  currency: {flex: 1, padding: 15, backgroundColor: '#FFFFFF'},
  buttons: {flexDirection: 'row', flexWrap: 'wrap', alignContent: 'stretch', height: 110},
});
