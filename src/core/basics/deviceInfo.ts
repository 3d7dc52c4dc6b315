import {screenMetrics} from '@/platform/device/screen';
import type {ScreenMetrics} from '@/platform/device/screen.types';

const NOTCH_HEIGHT = 44;
const WIDEST_ANDROID_PHONE = 550;

export function describeDevice({os, width, height, statusBarHeight, isTablet}: ScreenMetrics) {
  const isAndroid = os === 'android';
  const deviceWidth = Math.min(width, height);
  // By its shape, since a window that is not ready yet has no insets.
  const isIphoneX = !isAndroid && height > 2 * width;
  const iosStatusHeight = isIphoneX ? NOTCH_HEIGHT : 20;
  const statusH = isAndroid ? statusBarHeight : iosStatusHeight;
  return {
    /** The shorter side of the window. */
    deviceWidth,
    /** The longer side of the window. */
    deviceHeight: Math.max(width, height),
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
