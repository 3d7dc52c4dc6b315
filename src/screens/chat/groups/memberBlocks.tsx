import {View} from 'react-native';
import {BadgedAvatar} from '@/components/people/BadgedAvatar';
import {DeviceInfo} from '@/core/basics/deviceInfo';
import {DebouncedTouchable} from '@/core/look/DebouncedTouchable';
import {ICONS} from '@/core/look/icons';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {SvgIcon} from '@/core/look/SvgIcon';
import {Text} from '@/core/look/Text';
import type {GroupMember} from '@/domain/groups/groupRecords';
import {MucDetailStyles as styles} from './mucStyles';

type Titled = {theme: ThemeKey; title: string};

const AVATAR_SPACE = 60;

export function BlockHead({theme, title, detail}: Titled & {detail?: string}) {
  return (
    <View style={styles.muc_head_row}>
      <Text style={styles.muc_head_title(theme)}>{title}</Text>
      <View style={styles.muc_row}>
        {!!detail && <Text style={styles.muc_row_txt(theme)}>{detail}</Text>}
        <SvgIcon name={ICONS.vq_next} size={12} color={THEME_PALETTES[theme].txtGrayColor} />
      </View>
    </View>
  );
}

/** As many of the members as fit into one line. */
export function AvatarStrip({members}: {members: GroupMember[]}) {
  return (
    <View style={styles.muc_avatars}>
      {members.slice(0, Math.floor(DeviceInfo.deviceWidth / AVATAR_SPACE)).map(({UserId, AvatarId, AvatarImg}) => (
        <BadgedAvatar key={UserId} avatarId={AvatarId} avatarImg={AvatarImg} size={50} style={styles.muc_avatars_img} />
      ))}
    </View>
  );
}

export function AddCell({theme, title, onPress}: Titled & {onPress: () => void}) {
  return (
    <DebouncedTouchable activeOpacity={0.5} style={styles.muc_cell(theme)} onPress={() => onPress()}>
      <View style={styles.muc_add(theme)}>
        <SvgIcon name={ICONS.vq_muc_add} size={15} color={THEME_PALETTES[theme].themeColor} />
      </View>
      <Text style={styles.muc_head_title(theme)}>{title}</Text>
    </DebouncedTouchable>
  );
}
