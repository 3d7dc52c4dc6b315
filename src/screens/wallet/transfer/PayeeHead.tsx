import {StyleSheet, View} from 'react-native';
import {ImageWithPlaceholder} from '@/components/images/ImageWithPlaceholder';
import {sameCode} from '@/components/transactions/codeTable';
import {UNNAMED_USER_TYPE} from '@/core/config/userTypes';
import {AvatarSource} from '@/core/look/avatarSource';
import {IMAGES} from '@/core/look/images';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {Text} from '@/core/look/Text';
import type {Payee} from '@/domain/wallet/walletParams';
import {t} from '@/i18n';

/** `name` is the one that the server has confirmed. Until then the payee has that by which he was chosen. */
type PayeeHeadProps = {theme: ThemeKey; payee: Payee; name?: string | null};

export function PayeeHead({theme, payee, name}: PayeeHeadProps) {
  const {txtDarkColor, txtGrayColor} = THEME_PALETTES[theme];
  const label = sameCode(payee.FriendUserType, UNNAMED_USER_TYPE) ? t('page.Common_Account') : 'UID';
  return (
    <View style={styles.head}>
      <ImageWithPlaceholder
        source={AvatarSource.showAvatar(payee.AvatarId, payee.AvatarImg)}
        placeIcon={IMAGES.vq_avatar_default}
        style={styles.avatar}
      />
      <Text numberOfLines={1} style={[styles.name, {color: txtDarkColor}]}>
        {name || payee.NickName}
      </Text>
      {!!payee.UID && <Text style={[styles.uid, {color: txtGrayColor}]}>{`${label}：${payee.UID}`}</Text>}
    </View>
  );
}

const styles = StyleSheet.create({
  head: {alignItems: 'center', gap: 4, padding: 20},
  avatar: {width: 65, height: 65, marginBottom: 6, borderRadius: 32.5},
  name: {minHeight: 22, lineHeight: 22, fontSize: StyleConstants.textBig},
  uid: {fontSize: StyleConstants.textSmall},
});
