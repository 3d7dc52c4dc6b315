import {screenMetrics} from '@/platform/device/screen';
import type {ScreenMetrics} from '@/platform/device/screen.types';

const NOTCH_HEIGHT = 44;
const WIDEST_ANDROID_PHONE = 550;

export function describeDevice({os, width, height, screenWidth, statusBarHeight, isTablet}: ScreenMetrics) {
  const isAndroid = os === 'android';
  // An upright window never is, even where rounding makes it a hair wider than the screen.
  const isOnItsSide = width > Math.max(height, screenWidth);
  const deviceWidth = isOnItsSide ? height : width;
  // By its shape, since a window that is not ready yet has no insets.
  const isIphoneX = !isAndroid && height > 2 * width;
  const iosStatusHeight = isIphoneX ? NOTCH_HEIGHT : 20;
  const statusH = isAndroid ? statusBarHeight : iosStatusHeight;
  return {
    /** The window's width while the screen is held upright. */
    deviceWidth,
    /** The window's height while the screen is held upright. */
    deviceHeight: isOnItsSide ? width : height,
    deviceOS: os,
    /** An iPhone with a notch or an island. */
    isIphoneX,
    statusH,
    /** A navigation bar together with the status bar above it. */
    navH: statusH + (isAndroid ? 46 : 44),
    isPad: isTablet || (isAndroid && deviceWidth > WIDEST_ANDROID_PHONE),
  };
}

/** Measured once, at start. The games tabs put their own height in, so read `deviceHeight` when drawing. */
export const DeviceInfo = describeDevice(screenMetrics);

const widthAtStart = DeviceInfo.deviceWidth;

/** In a split or folded window the app has less room than at start, for as long as that lasts. */
export function noteAppWidth(width: number) {
  if (width > 0) DeviceInfo.deviceWidth = Math.min(widthAtStart, width);
}
