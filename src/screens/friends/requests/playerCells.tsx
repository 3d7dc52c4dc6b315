import type {ReactNode} from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {BadgedAvatar} from '@/components/people/BadgedAvatar';
import {AppButton} from '@/core/look/AppButton';
import {DebouncedTouchable} from '@/core/look/DebouncedTouchable';
import {IMAGES, type ImageName} from '@/core/look/images';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {Text} from '@/core/look/Text';
import {IS_FRIEND} from '@/domain/friends/players';
import {t, type TextKey} from '@/i18n';
import type {FriendApplyRecord, PlayerSearchInfo} from '../contactsSlice';
import {REQUEST_STATUS} from './requestCalls';

type FriendSearchCellProps = {theme: ThemeKey; player: PlayerSearchInfo; onPress: () => void; onAdd: () => void};

export function FriendSearchCell({theme, player, onPress, onAdd}: FriendSearchCellProps) {
  return (
    <PlayerRow theme={theme} player={player} name={player.PlayerName} onPress={onPress}>
      {player.Status !== IS_FRIEND && <RowButton theme={theme} title="page.Friend_Add" onPress={onAdd} />}
    </PlayerRow>
  );
}

type FriendApplyCellProps = {
  theme: ThemeKey;
  record: FriendApplyRecord;
  isSent: boolean;
  onAgree: () => void;
  onRefuse: () => void;
  onAdd: () => void;
};

const OUTCOMES: Partial<Record<number, {image: ImageName; label: TextKey}>> = {
  [REQUEST_STATUS.refused]: {image: 'vq_status_fail', label: 'page.Common_Fail'},
  [REQUEST_STATUS.agreed]: {image: 'vq_status_success', label: 'page.Common_Success'},
  [REQUEST_STATUS.waiting]: {image: 'vq_order_wait', label: 'page.Order_Status_Pending'},
};

export function FriendApplyCell({theme, record, isSent, onAgree, onRefuse, onAdd}: FriendApplyCellProps) {
  const outcome = OUTCOMES[record.Status ?? NaN];
  const tip = t(isSent ? 'page.Friend_Add_Tip' : 'page.System_Friend_Add');
  return (
    <PlayerRow theme={theme} player={record} name={record.NickName} tip={tip}>
      {record.Status === REQUEST_STATUS.open && (
        <>
          <RowButton isQuiet theme={theme} title="page.Muc_Join_Refuse" onPress={onRefuse} />
          <RowButton theme={theme} title="page.Common_Agree01" onPress={onAgree} />
        </>
      )}
      {record.Status === REQUEST_STATUS.ended && <RowButton theme={theme} title="page.Friend_Add" onPress={onAdd} />}
      {outcome && (
        <Image accessible aria-label={t(outcome.label)} source={IMAGES[outcome.image]} style={styles.outcome} />
      )}
    </PlayerRow>
  );
}

type PlayerRowProps = {
  theme: ThemeKey;
  player: PlayerSearchInfo | FriendApplyRecord;
  name: string | null | undefined;
  tip?: string;
  onPress?: () => void;
  children: ReactNode;
};

function PlayerRow({theme, player, name, tip, onPress, children}: PlayerRowProps) {
  const palette = THEME_PALETTES[theme];
  const small = [styles.small, {color: palette.txtGrayColor}];
  const person = (
    <>
      <BadgedAvatar avatarId={player.AvatarId} avatarImg={player.AvatarImg} size={40} />
      <View style={styles.texts}>
        <Text numberOfLines={1} style={[styles.name, {color: palette.txtDarkColor}]}>
          {name}
        </Text>
        <Text numberOfLines={1} style={small}>{`UID：${player.UID ?? ''}`}</Text>
        {!!tip && (
          <Text numberOfLines={2} style={small}>
            {tip}
          </Text>
        )}
      </View>
    </>
  );
  return (
    <View role="listitem" style={styles.row}>
      {onPress ? (
        <DebouncedTouchable activeOpacity={0.5} style={styles.person} onPress={() => onPress()}>
          {person}
        </DebouncedTouchable>
      ) : (
        <View style={styles.person}>{person}</View>
      )}
      {children}
      <View style={[styles.line, {backgroundColor: palette.lineColor_01}]} />
    </View>
  );
}

type RowButtonProps = {theme: ThemeKey; title: TextKey; isQuiet?: boolean; onPress: () => void};

function RowButton({theme, title, isQuiet, onPress}: RowButtonProps) {
  const {bgColor, txtDarkColor} = THEME_PALETTES[theme];
  return (
    <AppButton
      theme={theme}
      title={t(title)}
      color={isQuiet ? bgColor : undefined}
      onPress={onPress}
      style={styles.button}
      titleStyle={[styles.small, isQuiet && {color: txtDarkColor}]}
    />
  );
}

const styles = StyleSheet.create({
  row: {
    minHeight: 94,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingVertical: 8,
    paddingHorizontal: StyleConstants.designSpace,
  },
  person: {flex: 1, alignSelf: 'stretch', flexDirection: 'row', alignItems: 'center'},
  texts: {flex: 1, marginLeft: 10, gap: 2},
  name: {fontSize: StyleConstants.textBig},
  small: {fontSize: StyleConstants.textSmaller},
  button: {height: 32, minWidth: 56, paddingHorizontal: 4},
  outcome: {width: 24, height: 24, marginHorizontal: 5},
  line: {position: 'absolute', left: 60, right: 0, bottom: 0, height: 1},
});
