/*
 * Checks how a device is told by the shape of its window, and how the app's width follows later
 * changes. `describeDevice` works on given metrics alone, while `noteAppWidth` changes the shared
 * `DeviceInfo`.
 */
import {describeDevice, DeviceInfo, noteAppWidth} from './deviceInfo';

// An iPhone counts as notched when its height exceeds twice its width: 812 > 750, but 667 < 750.
// The bar heights add up, as 44 + 44 = 88 on iOS and 48 + 46 = 94 on Android. A width of exactly
// 550 is still a phone.
test.each([
  ['an old iPhone', 'ios', 375, 667, 20, {isIphoneX: false, statusH: 20, navH: 64}],
  ['a notched iPhone whose insets are unknown', 'ios', 375, 812, 0, {isIphoneX: true, statusH: 44, navH: 88}],
  ['a newer one of another ratio', 'ios', 402, 874, 0, {isIphoneX: true, statusH: 44}],
  ['an Android phone as tall as an iPhone', 'android', 375, 812, 48, {isIphoneX: false, statusH: 48, navH: 94}],
  ['the widest Android phone', 'android', 550, 900, 24, {isPad: false}],
  ['a low window on an upright phone', 'android', 390, 300, 24, {deviceWidth: 390, deviceHeight: 300}],
  ['a window that rounding widens', 'android', 600.01, 900, 24, {deviceWidth: 600.01, deviceHeight: 900}],
  ['an Android tablet on its side', 'android', 960, 600, 24, {isPad: true, deviceWidth: 600, deviceHeight: 960}],
] as const)('%s', (_name, os, width, height, top, expected) => {
  // Caps the screen at 600, so that 600.01 is a hair wider than its screen and 960 clearly lies on
  // its side.
  const screenWidth = Math.min(width, 600);
  const metrics = {os, width, height, screenWidth, statusBarHeight: top, insets: {top, bottom: 0}, isTablet: false};
  expect(describeDevice(metrics)).toMatchObject(expected);
});

test('the width follows a window that is split, a phone that is folded, and a game that is turned', () => {
  // The order matters, as each width acts on what the last one left: 844 is held to the 390 of the
  // start, and 0 is ignored and leaves 250.
  const widths = [390, 844, 250, 0, 390].map((width) => {
    noteAppWidth(width);
    return DeviceInfo.deviceWidth;
  });
  expect(widths).toEqual([390, 390, 250, 250, 390]);
});
