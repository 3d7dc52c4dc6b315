import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {PlatformStyleSheet} from '@/core/look/platformStyleSheet';
import {StyleConstants} from '@/core/look/styleConstants';

const side = StyleConstants.designSpace;

export const OrderStatusStyles = PlatformStyleSheet.create({
  body: {paddingBottom: 20},
  separator: (theme: ThemeKey, marginTop = 0) => ({
    height: 8,
    marginTop,
    backgroundColor: THEME_PALETTES[theme].bgColor,
  }),
  text: {fontSize: StyleConstants.textNormal, lineHeight: 24},
  line: {marginTop: 15, marginHorizontal: side},
  grey: (theme: ThemeKey) => ({color: THEME_PALETTES[theme].txtGrayColor}),
  dark: (theme: ThemeKey) => ({color: THEME_PALETTES[theme].txtDarkColor}),
  red: (theme: ThemeKey) => ({color: THEME_PALETTES[theme].txtRedColor}),
  row: {flexDirection: 'row', alignItems: 'center'},
  rest: {flex: 1},
  bank: {minHeight: 70, marginTop: 0, marginHorizontal: 0, paddingVertical: 10},
  holder: {marginTop: -8, marginBottom: 10, marginLeft: 60, marginRight: side},
  proof: {marginTop: 15},
  buttons: (marginTop: number) => ({marginTop, marginHorizontal: side, gap: 20}),
  fixedButtons: {margin: side},
  copy: (theme: ThemeKey) => ({
    width: 40,
    height: 40,
    marginLeft: 5,
    borderRadius: 20,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: THEME_PALETTES[theme].bgColor,
  }),
  // Wider than its share of a small phone's bar, so the title makes room.
  serviceArea: {minWidth: 105},
  service: {height: 45, marginRight: 15, justifyContent: 'center'},
});
