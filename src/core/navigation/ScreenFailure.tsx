import {Image, StyleSheet, View} from 'react-native';
import {AppButton} from '@/core/look/AppButton';
import {CommonStyles} from '@/core/look/commonStyles';
import {IMAGES} from '@/core/look/images';
import {THEME_PALETTES} from '@/core/look/palettes';
import {Text} from '@/core/look/Text';
import {useAppDispatch, useAppSelector} from '@/core/store/hooks';
import {ownText, t} from '@/i18n';
import {popRoute} from './navActions';
import {canGoBack} from './navUtil';

/** Stands where a screen could not be drawn. */
export function ScreenFailure({onRetry}: {onRetry: () => void}) {
  const dispatch = useAppDispatch();
  const {bgColor_01, txtGrayColor} = useAppSelector((state) => THEME_PALETTES[state.theme.currentTheme]);
  const hasWayBack = useAppSelector((state) => canGoBack(state.nav));
  return (
    <View style={[CommonStyles.full, CommonStyles.center, styles.page, {backgroundColor: bgColor_01}]}>
      <Image aria-hidden source={IMAGES.vq_status_fail} style={styles.picture} />
      <Text role="alert" style={[styles.text, {color: txtGrayColor}]}>
        {t('page.LoginFailTips')}
      </Text>
      <AppButton title={t('page.Common_Retry')} onPress={onRetry} style={styles.button} />
      {hasWayBack && (
        <AppButton
          type={AppButton.type.ALERT}
          title={ownText('back')}
          onPress={() => dispatch(popRoute())}
          style={styles.button}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  page: {gap: 15, padding: 30},
  picture: {width: 80, height: 80},
  text: {fontSize: 16, textAlign: 'center'},
  button: {width: 200},
});
