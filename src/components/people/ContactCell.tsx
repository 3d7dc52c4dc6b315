import {StyleSheet, View, type ImageSourcePropType} from 'react-native';
import type {Avatar} from '@/core/look/avatarSource';
import {DebouncedTouchable} from '@/core/look/DebouncedTouchable';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {Text} from '@/core/look/Text';
import {BadgedAvatar} from './BadgedAvatar';
import {GroupAvatar} from './GroupAvatar';
import {RoleMark} from './RoleMark';
import {SwipeRow, type SwipeRowProps} from './SwipeRow';

export type ContactCellProps = Pick<SwipeRowProps, 'disabled' | 'reConfirm' | 'sectionId' | 'rowId' | 'onTransfer'> & {
  theme: ThemeKey;
  title?: string | null;
  /** The signature, below the title. */
  alias?: string | null;
  /** The role mark after the title. */
  icon?: ImageSourcePropType | null;
  /** Makes the row a group's: its members' avatars, joined by commas. */
  groupAvatar?: string | null;
  avatarId?: Avatar;
  avatarImg?: Avatar;
  hasLine?: boolean;
  /** True for every row but the one that `openCallback` last named, so that only one is open. */
  isClose?: boolean;
  /** False turns swiping off, as `disabled` does. */
  scrollEnabled?: boolean;
  tapCallback?: () => void;
  deleteCallback?: () => void;
  openCallback?: SwipeRowProps['onOpen'];
  scrollCallback?: SwipeRowProps['scroll'];
};

const AVATAR_SIZE = 40;

/** One friend or group of a list. A swipe to the left offers to delete it, one to the right a transfer. */
export function ContactCell(props: ContactCellProps) {
  const {theme, title, alias, groupAvatar, scrollEnabled = true} = props;
  const palette = THEME_PALETTES[theme];
  return (
    <SwipeRow
      left
      theme={theme}
      btnWidth={100}
      style={[styles.row, {backgroundColor: palette.bgColor_01}]}
      disabled={!scrollEnabled || props.disabled}
      reConfirm={props.reConfirm}
      close={props.isClose}
      sectionId={props.sectionId}
      rowId={props.rowId}
      onOpen={props.openCallback}
      delete={props.deleteCallback}
      onTransfer={props.onTransfer}
      scroll={props.scrollCallback}
    >
      <DebouncedTouchable activeOpacity={0.5} style={styles.content} onPress={() => props.tapCallback?.()}>
        {groupAvatar ? (
          <GroupAvatar avatars={groupAvatar} size={AVATAR_SIZE} />
        ) : (
          <BadgedAvatar avatarId={props.avatarId} avatarImg={props.avatarImg} size={AVATAR_SIZE} />
        )}
        <View style={styles.texts}>
          <View style={styles.titleLine}>
            <Text numberOfLines={1} style={[styles.title, {color: palette.txtDarkColor}]}>
              {title}
            </Text>
            <RoleMark source={props.icon} />
          </View>
          {!!alias && (
            <Text numberOfLines={1} style={[styles.alias, {color: palette.txtGrayColor}]}>
              {alias}
            </Text>
          )}
        </View>
      </DebouncedTouchable>
      {props.hasLine && <View style={[styles.line, {backgroundColor: palette.lineColor_01}]} />}
    </SwipeRow>
  );
}

const styles = StyleSheet.create({
  row: {height: 55},
  content: {flex: 1, flexDirection: 'row', alignItems: 'center', paddingHorizontal: StyleConstants.designSpace},
  // The right margin keeps the texts clear of a list's letter column.
  texts: {flex: 1, marginLeft: 10, marginRight: 30},
  titleLine: {flexDirection: 'row', alignItems: 'center'},
  title: {flexShrink: 1, fontSize: StyleConstants.textBig},
  alias: {fontSize: StyleConstants.textSmaller},
  line: {position: 'absolute', left: 60, right: 0, bottom: 0, height: 1},
});
