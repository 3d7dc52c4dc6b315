import {Image, View} from 'react-native';
import {FixedRows} from '@/components/lists/FixedRows';
import {BadgedAvatar} from '@/components/people/BadgedAvatar';
import {DeviceInfo} from '@/core/basics/deviceInfo';
import {DebouncedTouchable} from '@/core/look/DebouncedTouchable';
import {ICONS} from '@/core/look/icons';
import {IMAGES} from '@/core/look/images';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {SvgIcon} from '@/core/look/SvgIcon';
import {Text} from '@/core/look/Text';
import {Touchable} from '@/core/look/Touchable';
import type {GroupMember} from '@/domain/groups/groupRecords';
import {t, type TextKey} from '@/i18n';
import {gridOf} from './members';
import {MucMemberGridStyles as styles} from './mucStyles';

type MemberGridProps = {
  theme: ThemeKey;
  /** About how much of a row each cell gets. */
  space: number;
  members: GroupMember[];
  nameOf: (member: GroupMember) => string;
  hasBadge?: (member: GroupMember) => boolean;
  /** Each of these two puts an entry before the members. */
  onRemove?: () => void;
  onAdd?: () => void;
  onMember: (member: GroupMember) => void;
};

const ROW_HEIGHT = 83;

/** Makes cells only when they are asked for. */
function cellsOf({theme, space, members, nameOf, hasBadge, onRemove, onAdd, onMember}: MemberGridProps) {
  const {columns, width} = gridOf(DeviceInfo.deviceWidth, space);
  const cell = [styles.muc_member_item, {width}];
  const caption = (text: string) => (
    <Text numberOfLines={1} style={styles.muc_member_text(theme)}>
      {text}
    </Text>
  );
  const entryCell = (icon: string, title: TextKey, onPress: () => void) => (
    <DebouncedTouchable key={title} style={cell} onPress={() => onPress()}>
      <View style={styles.muc_action_item(theme)}>
        <SvgIcon name={icon} size={18} color={THEME_PALETTES[theme].themeColor} />
      </View>
      {caption(t(title))}
    </DebouncedTouchable>
  );
  const memberCell = (member: GroupMember) => (
    <Touchable key={member.UserId} style={cell} onPress={() => onMember(member)}>
      <View>
        <BadgedAvatar avatarId={member.AvatarId} avatarImg={member.AvatarImg} size={50} />
        {hasBadge?.(member) && <Image aria-hidden source={IMAGES.vq_muc_admin} style={styles.muc_admin_icon} />}
      </View>
      {caption(nameOf(member))}
    </Touchable>
  );

  const entries = [
    onRemove && entryCell(ICONS.vq_muc_reduce, 'page.Common_Delete', onRemove),
    onAdd && entryCell(ICONS.vq_muc_add, 'page.Common_Add', onAdd),
  ].filter(Boolean);
  const count = entries.length + members.length;
  const slice = (from: number, to: number) => [
    ...entries.slice(from, to),
    ...members.slice(Math.max(from - entries.length, 0), to - entries.length).map(memberCell),
  ];
  return {columns, count, slice};
}

/** A few members, as part of a page. */
export function MemberGrid(props: MemberGridProps) {
  const {count, slice} = cellsOf(props);
  return <View style={styles.muc_member}>{slice(0, count)}</View>;
}

/** Any number of them. It scrolls, and draws only the rows in sight. */
export function LongMemberGrid(props: MemberGridProps) {
  const {columns, count, slice} = cellsOf(props);
  const rows = Array.from({length: Math.ceil(count / columns)}, (_, row) => ({
    top: 5 + row * ROW_HEIGHT,
    height: ROW_HEIGHT,
  }));
  const renderRow = (row: number) => (
    <View style={styles.muc_member_row}>{slice(row * columns, (row + 1) * columns)}</View>
  );
  return (
    <View style={styles.muc_scroll(props.theme)}>
      <FixedRows bounces={false} rows={rows} renderRow={renderRow} footerHeight={15} empty={null} />
    </View>
  );
}
