import {use, type ReactNode} from 'react';
import {Image, StatusBar, StyleSheet, View, type StyleProp, type ViewStyle} from 'react-native';
import {SafeAreaInsetsContext} from 'react-native-safe-area-context';
import {POINT} from '@/components/animations/point';
import {DeviceInfo} from '@/core/basics/deviceInfo';
import {CommonStyles} from '@/core/look/commonStyles';
import {DebouncedTouchable} from '@/core/look/DebouncedTouchable';
import {ICONS} from '@/core/look/icons';
import {IMAGES} from '@/core/look/images';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {SvgIcon} from '@/core/look/SvgIcon';
import {Text} from '@/core/look/Text';
import {t} from '@/i18n';
import {Animation} from '@/platform/views/Animation';
import {useStatusBarOfCard} from '@/platform/views/cardStatusBar';

type GameFrameProps = {theme: ThemeKey; isTurned: boolean; isMaximized: boolean; children: ReactNode};

/** On its side, an iPhone with a notch gives the game its whole display but for a strip at the home indicator. */
export function GameFrame({theme, isTurned, isMaximized, children}: GameFrameProps) {
  const {top = 0, left = 0, right = 0, bottom = 0} = use(SafeAreaInsetsContext) ?? {};
  const {isIphoneX, statusH} = DeviceInfo;
  const belowStatusBar = {marginTop: isIphoneX ? -10 : statusH};
  const whole = {marginTop: -top, marginLeft: -left, marginRight: -right, marginBottom: -bottom};
  useStatusBarOfCard(isTurned);
  return (
    <View
      style={[
        CommonStyles.container(theme),
        isTurned ? isIphoneX && [whole, styles.black] : isMaximized && belowStatusBar,
      ]}
    >
      <StatusBar barStyle="dark-content" hidden={isTurned} />
      {children}
    </View>
  );
}

type CloseButtonProps = {theme: ThemeKey; onPress: () => void; style?: StyleProp<ViewStyle>};

export function CloseButton({theme, onPress, style}: CloseButtonProps) {
  const {bgColor_01, bgColor_03, txtDarkColor} = THEME_PALETTES[theme];
  return (
    <DebouncedTouchable
      aria-label={t('page.Game_Out')}
      hitSlop={8}
      style={[styles.close, {backgroundColor: bgColor_01, borderColor: bgColor_03}, style]}
      onPress={() => onPress()}
    >
      <SvgIcon name={ICONS.vq_nav_close} size={17} color={txtDarkColor} />
    </DebouncedTouchable>
  );
}

export function LoadingText({theme}: {theme: ThemeKey}) {
  return (
    <View style={[CommonStyles.full, CommonStyles.center, styles.untouchable]}>
      <Text style={[styles.loading, {color: THEME_PALETTES[theme].txtGrayColor}]}>{t('page.Game_Loading')}</Text>
    </View>
  );
}

/** The loading box stands in its middle all the while, between the picture and the caption. */
export function CashOutPage({theme}: {theme: ThemeKey}) {
  return (
    <View style={[CommonStyles.center, {paddingBottom: DeviceInfo.navH}]}>
      <View style={[styles.half, styles.upper]}>
        <Image aria-hidden source={IMAGES.gameOut} resizeMode="contain" style={styles.picture} />
      </View>
      <View style={styles.half}>
        <View style={styles.caption}>
          <Text style={[styles.cashOut, {color: THEME_PALETTES[theme].txtGrayColor}]}>Cash out</Text>
          <Animation source={POINT} size={50} />
        </View>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  black: {paddingBottom: 15, backgroundColor: '#000000'},
  close: {
    width: 50,
    height: 32,
    marginRight: 10,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: 16,
  },
  untouchable: {pointerEvents: 'none'},
  loading: {fontSize: StyleConstants.textBig},
  half: {flex: 1, alignItems: 'center', paddingVertical: 70},
  upper: {justifyContent: 'flex-end'},
  picture: {flexShrink: 1, width: 215, height: 210},
  caption: {flexDirection: 'row', alignItems: 'center'},
  cashOut: {fontSize: StyleConstants.textBigger},
});
