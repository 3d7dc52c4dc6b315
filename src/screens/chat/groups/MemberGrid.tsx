import {Image, View} from 'react-native';
import {ImageWithPlaceholder} from '@/components/images/ImageWithPlaceholder';
import {DeviceInfo} from '@/core/basics/deviceInfo';
import {AvatarSource} from '@/core/look/avatarSource';
import {DebouncedTouchable} from '@/core/look/DebouncedTouchable';
import {ICONS} from '@/core/look/icons';
import {IMAGES} from '@/core/look/images';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {SvgIcon} from '@/core/look/SvgIcon';
import {Text} from '@/core/look/Text';
import {Touchable} from '@/core/look/Touchable';
import type {GroupMember} from '@/domain/groups/groupRecords';
import {t} from '@/i18n';
import {cellWidth} from './members';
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

export function MemberGrid({theme, space, members, nameOf, hasBadge, onRemove, onAdd, onMember}: MemberGridProps) {
  const cell = [styles.muc_member_item, {width: cellWidth(DeviceInfo.deviceWidth, space)}];
  const caption = (text: string) => (
    <Text numberOfLines={1} style={styles.muc_member_text(theme)}>
      {text}
    </Text>
  );
  const entry = (icon: string, title: string, onPress: () => void) => (
    <DebouncedTouchable style={cell} onPress={() => onPress()}>
      <View style={styles.muc_action_item(theme)}>
        <SvgIcon name={icon} size={18} color={THEME_PALETTES[theme].themeColor} />
      </View>
      {caption(title)}
    </DebouncedTouchable>
  );

  return (
    <View style={styles.muc_member}>
      {onRemove && entry(ICONS.vq_muc_reduce, t('page.Common_Delete'), onRemove)}
      {onAdd && entry(ICONS.vq_muc_add, t('page.Common_Add'), onAdd)}
      {members.map((member) => (
        <Touchable key={member.UserId} style={cell} onPress={() => onMember(member)}>
          <View>
            <ImageWithPlaceholder
              source={AvatarSource.showAvatar(member.AvatarId, member.AvatarImg)}
              style={styles.muc_avatar}
            />
            {hasBadge?.(member) && <Image aria-hidden source={IMAGES.vq_muc_admin} style={styles.muc_admin_icon} />}
          </View>
          {caption(nameOf(member))}
        </Touchable>
      ))}
    </View>
  );
}
