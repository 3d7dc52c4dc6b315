import type {ViewStyle} from 'react-native';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';

export const CodeRowStyles = {
  /** A field with a button beside it. */
  bd_code: (theme: ThemeKey): ViewStyle => ({
    width: '100%',
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: StyleConstants.designSpace,
    backgroundColor: THEME_PALETTES[theme].bgColor_01,
  }),
};
