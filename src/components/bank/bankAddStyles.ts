/*
 * Builds one table of styles for the bank card screens out of a few shared pieces: a button, a row
 * laid out sideways, a form row and a form text. A change to a piece reaches each entry that
 * spreads or calls it. Entries without a colour are plain objects, the others functions to be
 * called with the current theme.
 */
import {DeviceInfo} from '@/core/basics/deviceInfo';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {PlatformStyleSheet} from '@/core/look/platformStyleSheet';
import {StyleConstants} from '@/core/look/styleConstants';

const inset = StyleConstants.designSpace;

/**
 * Two insets come off the width and return as margins, so the button and its margins fill the
 * device's width exactly.
 */
const button = {height: 44, width: DeviceInfo.deviceWidth - 2 * inset, marginHorizontal: inset};
/**
 * `as const` keeps 'row' and 'center' as literal types; widened to string, they would not fit the
 * style types.
 */
const sideBySide = {flexDirection: 'row', alignItems: 'center'} as const;
const formRow = (theme: ThemeKey, height: number) =>
  ({
    ...sideBySide,
    justifyContent: 'space-between',
    height,
    paddingHorizontal: inset,
    backgroundColor: THEME_PALETTES[theme].bgColor_01,
  }) as const;
const formText = (color: string) => ({fontSize: StyleConstants.textBig, color});

/** Of the list of bank cards, the form that adds one and the real-name record. What has a colour takes the theme. */
export const BankAddStyles = PlatformStyleSheet.create({
  bk_btn: {...button, marginVertical: 40},

  // The height matches `ba_input_right`, which fills the row's free space and sets its content to
  // the right.
  ba_input: (theme: ThemeKey) => formRow(theme, 55),
  ba_input_right: {...sideBySide, flex: 1, justifyContent: 'flex-end', height: 55},
  ba_input_txt: (theme: ThemeKey) => formText(THEME_PALETTES[theme].txtDarkColor),
  /** A value that is given and cannot be edited. */
  ba_input_default: (theme: ThemeKey) => formText(THEME_PALETTES[theme].txtGrayColor),

  // The margin is added after the spread, on top of the row's 65.
  ba_sel: (theme: ThemeKey) => ({...formRow(theme, 65), marginTop: 8}),
  ba_sel1: (theme: ThemeKey) => formRow(theme, 55),
  ba_sel_title: (theme: ThemeKey) => formText(THEME_PALETTES[theme].txtDarkColor),
  ba_sel_placeholder: (theme: ThemeKey) => formText(THEME_PALETTES[theme].txtTipColor),
  // An upright line between items in a row; `ba_line` is the level one.
  ba_sel_line: (theme: ThemeKey) => ({
    width: 1,
    height: 20,
    marginHorizontal: 12,
    backgroundColor: THEME_PALETTES[theme].lineColor_01,
  }),
  ba_sel_row: {...sideBySide, flexShrink: 1},
  ba_line: (theme: ThemeKey) => ({height: 1, backgroundColor: THEME_PALETTES[theme].lineColor_01}),
  ba_bottom: {marginTop: 'auto', marginBottom: 40, alignItems: 'center'},

  bk_btn_empty: {...button, marginBottom: 80},
  bt_empty: (theme: ThemeKey) => ({flex: 1, alignItems: 'center', backgroundColor: THEME_PALETTES[theme].bgColor_01}),
  bt_empty_info: {flex: 1, alignItems: 'center', justifyContent: 'center'},
  bt_empty_icon: {width: 150, height: 108},
  bt_empty_title: (theme: ThemeKey) => ({
    marginTop: 20,
    fontSize: StyleConstants.textNormal,
    color: THEME_PALETTES[theme].txtGrayColor,
  }),
});
