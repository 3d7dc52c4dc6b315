import type {ScreenMetrics} from '../screen.types';

export const screenMetrics: ScreenMetrics = {
  os: 'android',
  width: 390,
  height: 844,
  screenWidth: 390,
  statusBarHeight: 24,
  insets: {top: 24, bottom: 0},
  isTablet: false,
};
