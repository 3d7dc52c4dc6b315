import {StyleSheet} from 'react-native';
import {DeviceInfo} from '@/core/basics/deviceInfo';

const width = Math.min(400, 242 * Math.max(1, DeviceInfo.deviceWidth / 375));
const height = (380 * width) / 242;
const contentRate = (height - 20) / 360;

export const STATUS_HEAD_HEIGHT = 79 * contentRate;

const centred = {alignItems: 'center', justifyContent: 'center'} as const;

/** The smaller closed skin, which leaves room for the ways to share it. */
export const StatusSkinStyles = StyleSheet.create({
  skin: {width, height, padding: 10, alignItems: 'center'},
  open: {...centred, width: 80 * contentRate, height: 80 * contentRate},
  panel: {
    ...centred,
    width: width - 22,
    height: 70 * contentRate,
    marginTop: 30 * contentRate,
    paddingHorizontal: 8,
    backgroundColor: 'rgba(255,255,255,0.1)',
  },
  bottom: {marginTop: 'auto', marginBottom: 14 * contentRate, maxWidth: '100%'},
});
