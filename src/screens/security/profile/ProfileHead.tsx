import {useState} from 'react';
import {View} from 'react-native';
import {shallowEqual} from 'react-redux';
import {formatUID} from '@/components/money/masks';
import {BadgedAvatar} from '@/components/people/BadgedAvatar';
import {UserType} from '@/core/config/userTypes';
import {DebouncedTouchable} from '@/core/look/DebouncedTouchable';
import {ICONS} from '@/core/look/icons';
import type {ThemeKey} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {SvgIcon} from '@/core/look/SvgIcon';
import {Text} from '@/core/look/Text';
import {useAppSelector} from '@/core/store/hooks';
import type {RootState} from '@/core/store/state';
import {t} from '@/i18n';
import {EditInfoStyles as styles} from './editInfoStyles';

const select = ({user: {AvatarId, AvatarImg, UID, UserType: type}}: RootState) => ({
  AvatarId,
  AvatarImg,
  UID,
  isAgent: type === UserType.CASH_AGENT,
});

/** The user's avatar, which can be pressed to change it, above the masked UID. */
export function ProfileHead({theme, onAvatar}: {theme: ThemeKey; onAvatar: () => void}) {
  const {AvatarId, AvatarImg, UID, isAgent} = useAppSelector(select, shallowEqual);
  const [isUidShowing, setUidShowing] = useState(false);
  const label = isAgent ? t('page.Common_Account') : 'UID';
  return (
    <View style={styles.ei_head(theme)}>
      <DebouncedTouchable aria-label={t('page.Avatar_Change')} onPress={onAvatar} style={styles.ei_avatar}>
        <BadgedAvatar avatarId={AvatarId} avatarImg={AvatarImg} size={65} />
        <View style={styles.ei_band}>
          <SvgIcon name={ICONS.vq_edit} size={12} color={StyleConstants.whiteColor} />
        </View>
      </DebouncedTouchable>
      <View style={styles.ei_uid_row}>
        <Text style={styles.ei_uid(theme)}>{`${label}：${isUidShowing ? UID : formatUID(UID)}`}</Text>
        <DebouncedTouchable hitSlop={10} onPress={() => setUidShowing(!isUidShowing)}>
          <Text style={styles.ei_toggle(theme)}>{t(isUidShowing ? 'page.Common_Hidden' : 'page.Common_Show')}</Text>
        </DebouncedTouchable>
      </View>
    </View>
  );
}
