import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {PlatformStyleSheet} from '@/core/look/platformStyleSheet';
import {StyleConstants} from '@/core/look/styleConstants';
import {entryRow, entryText} from './contactListStyles';

/** For the screens that search for, add and show a friend. */
export const FriendListStyles = PlatformStyleSheet.create({
  fn_search_bar: {margin: StyleConstants.designSpace},
  fn_search: (theme: ThemeKey) => entryRow(theme, 67),
  fn_search_icon: {
    width: 50,
    height: 50,
    borderRadius: 25,
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
  },
  fn_search_txt: (theme: ThemeKey) => entryText(THEME_PALETTES[theme].txtDarkColor),
  fn_search_tint: (theme: ThemeKey) => ({...entryText(THEME_PALETTES[theme].themeColor), marginLeft: 0}),
  fn_step: (theme: ThemeKey) => entryRow(theme, 55),
  fn_line: (theme: ThemeKey) => ({height: 8, backgroundColor: THEME_PALETTES[theme].bgColor}),
  fn_add: (theme: ThemeKey) => ({...entryRow(theme, 55), width: '100%', justifyContent: 'center', marginTop: 8}),
  fn_add_title: (theme: ThemeKey, deletes = false) => ({
    fontSize: StyleConstants.textBig,
    color: THEME_PALETTES[theme][deletes ? 'txtRedColor' : 'txtDarkColor'],
  }),
});
