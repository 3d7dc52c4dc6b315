import {phoneColumn} from '../browser/phoneColumn';
import type {ScreenMetrics} from './screen.types';

export const screenMetrics: ScreenMetrics = {
  os: 'android',
  ...(phoneColumn(window) ?? {width: window.innerWidth, height: window.innerHeight}),
  statusBarHeight: 0,
  insets: {top: 0, bottom: 0},
  isTablet: false,
};
