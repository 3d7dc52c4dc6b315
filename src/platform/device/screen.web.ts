import {phoneColumn} from '../browser/phoneColumn';
import type {ScreenMetrics} from './screen.types';

const area = phoneColumn(window) ?? {width: window.innerWidth, height: window.innerHeight};

export const screenMetrics: ScreenMetrics = {
  os: 'android',
  ...area,
  screenWidth: Math.min(area.width, area.height),
  statusBarHeight: 0,
  insets: {top: 0, bottom: 0},
  isTablet: false,
};
