import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {PlatformStyleSheet} from '@/core/look/platformStyleSheet';
import {StyleConstants} from '@/core/look/styleConstants';

const {designSpace} = StyleConstants;
const BAND = 8;

/** A line of an icon and a text that leads somewhere. */
export const entryRow = (theme: ThemeKey, height: number) =>
  ({
    height,
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: designSpace,
    backgroundColor: THEME_PALETTES[theme].bgColor_01,
  }) as const;

export const entryText = (color: string) => ({flexShrink: 1, marginLeft: 10, fontSize: StyleConstants.textBig, color});

/** What stands above the rows of the contacts tab and of the credit players' lists. */
export const ContactListStyles = PlatformStyleSheet.create({
  ct_search_bar: {margin: 10},
  ct_search: (theme: ThemeKey) => entryRow(theme, 55),
  ct_search_icon: {width: 40, height: 40, borderRadius: 20},
  ct_search_txt: (theme: ThemeKey) => entryText(THEME_PALETTES[theme].txtDarkColor),
  ct_line: (theme: ThemeKey) => ({
    height: 1,
    marginLeft: designSpace,
    backgroundColor: THEME_PALETTES[theme].lineColor_01,
  }),

  ct_credit: (theme: ThemeKey, banded = true) => ({
    ...entryRow(theme, banded ? 71 : 60),
    borderTopWidth: banded ? BAND : 0,
    borderBottomWidth: banded ? BAND : 0,
    borderColor: THEME_PALETTES[theme].bgColor,
  }),
  ct_credit_txt_container: (theme: ThemeKey, divided = true) => ({
    flex: 1,
    height: '100%',
    marginLeft: 10,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    borderBottomWidth: divided ? 1 : 0,
    borderColor: THEME_PALETTES[theme].lineColor_01,
  }),
  ct_credit_txt: (theme: ThemeKey) => ({...entryText(THEME_PALETTES[theme].txtDarkColor), marginLeft: 0}),
  ct_credit_points_txt: (theme: ThemeKey) => ({...entryText(THEME_PALETTES[theme].txtThemeColor), flexShrink: 0}),

  /** The counter. It stands beside the icon, in a view of the icon's size. */
  ct_red: (theme: ThemeKey) => ({
    position: 'absolute',
    top: -4,
    left: 28,
    height: 18,
    minWidth: 18,
    paddingHorizontal: 4,
    borderRadius: 9,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: THEME_PALETTES[theme].txtRedColor,
  }),
  ct_red_txt: {color: StyleConstants.whiteColor, fontSize: StyleConstants.textMin},
});
