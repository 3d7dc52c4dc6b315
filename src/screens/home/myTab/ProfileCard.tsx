import {UserCard} from '@/components/people/UserCard';
import {UserType} from '@/core/config/userTypes';
import {ICONS} from '@/core/look/icons';
import {IMAGES} from '@/core/look/images';
import type {ThemeKey} from '@/core/look/palettes';
import type {UserRecord} from '@/core/store/userRecord';
import {t} from '@/i18n';
import {MyTabStyles} from './myTabStyles';
import {roleMark} from './profileRules';

type ProfileCardProps = {
  theme: ThemeKey;
  user: Pick<UserRecord, 'UID' | 'NickName' | 'AvatarId' | 'AvatarImg' | 'UserType'>;
  hasBadge?: boolean;
  onPress?: () => void;
  /** Without it the card has no button. */
  onQrCode?: () => void;
};

const BUTTON_ACTION = 2;

export function ProfileCard({theme, user, hasBadge, onPress, onQrCode}: ProfileCardProps) {
  const {UID, NickName, AvatarId, AvatarImg} = user;
  const mark = roleMark(user.UserType);
  return (
    <UserCard
      theme={theme}
      userInfo={{UID, FullName: NickName, AvatarId, AvatarImg}}
      titleNumberLines={1}
      subPre={`${user.UserType === UserType.CASH_AGENT ? t('page.Common_Account') : 'UID'}：`}
      hasShow
      roleIcon={mark && IMAGES[mark]}
      subIcon={hasBadge ? IMAGES.vq_vip : null}
      infoCallback={onPress}
      hasAction={onQrCode && BUTTON_ACTION}
      actionIcon={ICONS.vq_menu_code}
      actionLabel={t('page.Common_Code')}
      actionCallback={onQrCode}
      style={MyTabStyles.my_profile}
      iconStyle={MyTabStyles.my_avatar(theme)}
      nameStyle={MyTabStyles.my_name}
    />
  );
}
