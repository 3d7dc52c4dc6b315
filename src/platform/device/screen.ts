import {Dimensions, Platform, StatusBar} from 'react-native';
import {initialWindowMetrics} from 'react-native-safe-area-context';
import type {ScreenMetrics} from './screen.types';

const isIos = Platform.OS === 'ios';
// Drawn edge to edge, an Android window includes the system bars.
const {width, height} = Dimensions.get('window');
const screen = Dimensions.get('screen');
const {top, bottom} = initialWindowMetrics?.insets ?? {top: 0, bottom: 0};

export const screenMetrics: ScreenMetrics = {
  os: isIos ? 'ios' : 'android',
  width,
  height,
  screenWidth: Math.min(screen.width, screen.height),
  statusBarHeight: Math.max(StatusBar.currentHeight ?? 0, top),
  // On Android `AppFrame` ends above the gesture bar.
  insets: {top, bottom: isIos ? bottom : 0},
  isTablet: Platform.OS === 'ios' && Platform.isPad,
};
