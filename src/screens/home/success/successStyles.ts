import {DeviceInfo} from '@/core/basics/deviceInfo';
import {PlatformStyleSheet} from '@/core/look/platformStyleSheet';
import {StyleConstants} from '@/core/look/styleConstants';

const width = DeviceInfo.deviceWidth - 30;
const color = StyleConstants.darkColor;

export const SuccessStyles = PlatformStyleSheet.create({
  status_content: {width, alignItems: 'center'},
  status_tip: {marginTop: 30, color, fontSize: StyleConstants.textBig1, textAlign: 'center'},
  status_btn: {width, marginTop: 50},
  status_mount: {color, fontSize: StyleConstants.textMax},
  status_currency: {color, fontSize: StyleConstants.textSmall},
});
