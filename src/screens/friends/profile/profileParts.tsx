import {StyleSheet} from 'react-native';
import {NoticeBar} from '@/components/notice/NoticeBar';
import {FriendHeaderCard} from '@/components/people/FriendHeaderCard';
import {FriendListStyles} from '@/components/people/friendListStyles';
import {InfoCell} from '@/components/rows/InfoCell';
import {DebouncedTouchable} from '@/core/look/DebouncedTouchable';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {SvgIcon} from '@/core/look/SvgIcon';
import {Text} from '@/core/look/Text';
import type {SinglePlayerInfo} from '@/domain/friends/players';
import {t} from '@/i18n';

type ProfileHeadProps = {theme: ThemeKey; player: SinglePlayerInfo; name: string | null | undefined};

/** Who a player is. His own name stands below `name` when the two differ. */
export function ProfileHead({theme, player, name}: ProfileHeadProps) {
  const {FullName, SignatureInfo, IsFriendRealName, IsMajorShareholders} = player;
  return (
    <>
      {!IsMajorShareholders && !IsFriendRealName && (
        <NoticeBar
          theme={theme}
          type="warn"
          space={StyleConstants.designSpace_Big}
          detail={t('page.Real_Name_Tip_User')}
        />
      )}
      <FriendHeaderCard
        theme={theme}
        name={name}
        nick={FullName === name ? '' : FullName}
        uid={player.UID}
        avatarId={player.AvatarId}
        avatarImg={player.AvatarImg}
        hasRealName={!IsMajorShareholders && !!IsFriendRealName}
      />
      {!!SignatureInfo && <InfoCell theme={theme} detail={SignatureInfo} hasLine={false} />}
    </>
  );
}

type ProfileButtonProps = {
  theme: ThemeKey;
  title: string;
  /** An entry of `ICONS`. */
  icon?: string;
  deletes?: boolean;
  onPress: () => void;
};

export function ProfileButton({theme, title, icon, deletes, onPress}: ProfileButtonProps) {
  return (
    <DebouncedTouchable activeOpacity={0.5} style={FriendListStyles.fn_add(theme)} onPress={() => onPress()}>
      {!!icon && <SvgIcon name={icon} size={24} color={THEME_PALETTES[theme].themeColor} style={styles.icon} />}
      <Text style={FriendListStyles.fn_add_title(theme, deletes)}>{title}</Text>
    </DebouncedTouchable>
  );
}

const styles = StyleSheet.create({icon: {marginRight: 8}});
