import {DeviceInfo} from '@/core/basics/deviceInfo';

const textSize = (onAndroid: number) => (DeviceInfo.deviceOS === 'ios' ? onAndroid + 1 : onAndroid);

/** What does not depend on the theme. */
export const StyleConstants = {
  /** A fixed cyan. The brand colour is the palette's `themeColor`. */
  themeColor: '#00D2FF',
  blueColor: '#00D2FF',
  fillColor: '#f1f1f1',
  lineColor: '#CCCCCC',
  cashColor: '#FFAD2E',
  warnColor: '#FF6464',
  lightRedColor: '#fef2f2',
  redColor: '#f24427',
  chipsColor: '#4EE3B0',
  grassgreenColor: '#4ee3b0',
  avatarColor: '#4ceca6',
  darkColor: '#222',
  grayColor: '#999999',
  whiteColor: '#FFFFFF',
  barColor: '#FCFCFC',
  /** The dim backdrop of dialogs and sheets. */
  modal: 'rgba(0, 0,0, 0.4)',

  textMax: 35,
  textBigger: 22,
  textBig1: 18,
  textBig: textSize(16),
  textNormal: textSize(15),
  textSmall: textSize(14),
  textSmaller: textSize(13),
  textMin: textSize(12),

  designSpace: 10,
  designSpace_Big: 15,
  paddingHorizontal: 10,
  between: 'space-between',
} as const;
