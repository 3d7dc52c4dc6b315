import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {PlatformStyleSheet} from '@/core/look/platformStyleSheet';
import {StyleConstants} from '@/core/look/styleConstants';

const inset = StyleConstants.designSpace;

export const PinFormStyles = PlatformStyleSheet.create({
  ps_input: (theme: ThemeKey) => ({paddingHorizontal: inset, backgroundColor: THEME_PALETTES[theme].bgColor_01}),
  ps_btn: {marginTop: 40, marginHorizontal: inset},
  pin_forget: {alignSelf: 'flex-start', marginTop: 10, padding: inset},
  pin_forget_txt: (theme: ThemeKey) => ({fontSize: StyleConstants.textNormal, color: THEME_PALETTES[theme].themeColor}),
});
