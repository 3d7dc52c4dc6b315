import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {PlatformStyleSheet} from '@/core/look/platformStyleSheet';
import {StyleConstants} from '@/core/look/styleConstants';

export const TopUpAmountStyles = PlatformStyleSheet.create({
  separator: (theme: ThemeKey) => ({height: 8, backgroundColor: THEME_PALETTES[theme].lineColor_02}),
  bank: {minHeight: 70, marginTop: 0, marginHorizontal: 0, paddingVertical: 10},
  amount: {marginTop: 10, marginBottom: 5},
  button: {marginTop: 40, marginBottom: 20, marginHorizontal: StyleConstants.designSpace},
});
