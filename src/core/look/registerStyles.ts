import {StyleSheet} from 'react-native';
import {DeviceInfo} from '@/core/basics/deviceInfo';
import {THEME_PALETTES} from './palettes';
import {StyleConstants} from './styleConstants';

/** The registration form's styles, for other long forms too. */
export const RegisterStyles = StyleSheet.create({
  rg_scroll_content: {paddingBottom: 20},
  rg_agree: DeviceInfo.isPad
    ? {marginHorizontal: 20, justifyContent: 'center'}
    : {marginHorizontal: 20, flexDirection: 'column', flexWrap: 'nowrap', alignItems: 'flex-start'},
  rg_agree_txt: {
    fontSize: DeviceInfo.isPad ? 18 : StyleConstants.textNormal,
    lineHeight: 22,
    textDecorationLine: 'underline',
  },
  rg_btn: {marginTop: 20, marginHorizontal: 20},
  /** The floating button that scrolls to the form's end. */
  reg_menu: {
    position: 'absolute',
    right: 15,
    bottom: 10,
    width: 60,
    height: 60,
    borderRadius: 30,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: THEME_PALETTES.normal.secondaryColor,
  },
});
