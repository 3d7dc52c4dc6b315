import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {PlatformStyleSheet} from '@/core/look/platformStyleSheet';

/** Between two groups of rows. */
export const GROUP_GAP = 8;

export const SettingStyles = PlatformStyleSheet.create({
  st_body: {paddingBottom: 30},
  st_tip: {marginTop: GROUP_GAP},
  st_btn: (theme: ThemeKey) => ({
    height: 55,
    marginTop: GROUP_GAP,
    borderRadius: 0,
    backgroundColor: THEME_PALETTES[theme].bgColor_01,
  }),
  st_switch_txt: (theme: ThemeKey) => ({color: THEME_PALETTES[theme].txtDarkColor}),
  st_logout_txt: (theme: ThemeKey) => ({color: THEME_PALETTES[theme].txtRedColor}),
});
