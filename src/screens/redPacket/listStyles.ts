import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {PlatformStyleSheet} from '@/core/look/platformStyleSheet';
import {StyleConstants} from '@/core/look/styleConstants';

const text = (fontSize: number, colour: 'txtDarkColor' | 'txtGrayColor') => (theme: ThemeKey) => ({
  fontSize,
  color: THEME_PALETTES[theme][colour],
});

/** The texts and rows that the packets' lists and details share. */
export const ListStyles = PlatformStyleSheet.create({
  title: text(StyleConstants.textBig, 'txtDarkColor'),
  note: text(StyleConstants.textSmaller, 'txtGrayColor'),
  sum: text(StyleConstants.textMax, 'txtDarkColor'),
  across: {flexDirection: 'row', alignItems: 'center', gap: 8},
  wide: {flex: 1},
  yielding: {flexShrink: 1},
  cell: (theme: ThemeKey) => ({
    height: 67,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    paddingHorizontal: StyleConstants.designSpace_Big,
    borderBottomWidth: 1,
    borderBottomColor: THEME_PALETTES[theme].lineColor_02,
    backgroundColor: THEME_PALETTES[theme].bgColor_01,
  }),
});
