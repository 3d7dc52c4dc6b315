import {use, useEffect, useState, type ReactNode} from 'react';
import {Animated, StyleSheet, View} from 'react-native';
import {SafeAreaInsetsContext} from 'react-native-safe-area-context';
import {NavBar} from '@/components/navBar/NavBar';
import {DeviceInfo} from '@/core/basics/deviceInfo';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {Text} from '@/core/look/Text';
import {t} from '@/i18n';
import {QrCamera} from '@/platform/media/qr/QrCamera';
import {HAS_NATIVE_DRIVER} from '@/platform/views/nativeDriver';

const DIM = 'rgba(0, 0, 0, 0.4)';
const WINDOW = 0.6 * DeviceInfo.deviceWidth;
const LINE_MARGIN = 16;
const SWEEP_MS = 2500;
const CORNERS = [
  {top: 0, left: 0},
  {top: 0, right: 0},
  {bottom: 0, left: 0},
  {bottom: 0, right: 0},
];

export type ScannerViewProps = {
  theme: ThemeKey;
  /** Holds the picture and the line still, while the scanner is about to be left. */
  isStopped: boolean;
  onRead: (text: string) => void;
  onAlbum: () => void;
  /** Stands under the window's caption. */
  children?: ReactNode;
};

/** What every QR scanner shows: the camera's picture, dimmed around a window, and the way to the album. */
export function ScannerView({theme, isStopped, onRead, onAlbum, children}: ScannerViewProps) {
  const {themeColor, barTintColor_01} = THEME_PALETTES[theme];
  const text = [styles.text, {color: barTintColor_01}];
  const mark = {backgroundColor: themeColor};
  return (
    <ScannerGround>
      <QrCamera onRead={onRead} isPaused={isStopped} />
      <NavBar
        theme={theme}
        transparent={DIM}
        right={<Text style={[text, styles.album]}>{t('page.Common_Photo')}</Text>}
        rightAction={onAlbum}
        rightStyle={styles.albumArea}
      />
      <View style={styles.topBand} />
      <View style={styles.row}>
        <View style={styles.band} />
        <View style={styles.window}>
          {CORNERS.flatMap((corner, index) => [
            <View key={`across${index}`} style={[styles.across, mark, corner]} />,
            <View key={`down${index}`} style={[styles.down, mark, corner]} />,
          ])}
          <ScanLine color={themeColor} isStopped={isStopped} />
        </View>
        <View style={styles.band} />
      </View>
      <View style={[styles.band, styles.foot]}>
        <Text style={text}>{t('page.Common_Scan_Code')}</Text>
        {children}
      </View>
    </ScannerGround>
  );
}

/** Black over the whole window: on an iPhone with a notch it reaches out of the screen's safe area. */
export function ScannerGround({children}: {children?: ReactNode}) {
  const insets = use(SafeAreaInsetsContext);
  const reach = DeviceInfo.isIphoneX &&
    insets && {marginTop: -insets.top, paddingTop: insets.top, marginBottom: -insets.bottom};
  return <View style={[styles.page, reach]}>{children}</View>;
}

function ScanLine({color, isStopped}: {color: string; isStopped: boolean}) {
  const [top] = useState(() => new Animated.Value(0));
  useEffect(() => {
    if (isStopped) return;
    const sweeps = Animated.loop(
      Animated.timing(top, {
        toValue: 1,
        duration: SWEEP_MS,
        easing: (progress) => progress,
        useNativeDriver: HAS_NATIVE_DRIVER,
      }),
    );
    sweeps.start();
    return () => sweeps.stop();
  }, [top, isStopped]);

  const translateY = top.interpolate({inputRange: [0, 1], outputRange: [LINE_MARGIN, WINDOW - LINE_MARGIN]});
  return <Animated.View style={[styles.line, {backgroundColor: color, transform: [{translateY}]}]} />;
}

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: '#000000'},
  text: {fontSize: StyleConstants.textNormal, textAlign: 'center'},
  albumArea: {flex: 3},
  album: {paddingRight: StyleConstants.designSpace_Big},
  topBand: {flex: 0.3, backgroundColor: DIM},
  band: {flex: 1, backgroundColor: DIM},
  row: {flexDirection: 'row', height: WINDOW},
  window: {width: WINDOW, alignItems: 'center'},
  across: {position: 'absolute', width: 20, height: 3, borderRadius: 1.5},
  down: {position: 'absolute', width: 3, height: 20, borderRadius: 1.5},
  line: {width: 0.35 * DeviceInfo.deviceWidth, height: 4, borderRadius: 2},
  foot: {alignItems: 'center', paddingTop: 20},
});
