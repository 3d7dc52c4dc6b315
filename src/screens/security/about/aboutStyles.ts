import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {PlatformStyleSheet} from '@/core/look/platformStyleSheet';
import {StyleConstants} from '@/core/look/styleConstants';

export const AboutStyles = PlatformStyleSheet.create({
  am_top: {alignItems: 'center', paddingTop: 50},
  am_logo: {width: 220, height: 140},
  am_version: (theme: ThemeKey) => ({
    marginTop: 8,
    fontSize: StyleConstants.textSmall,
    color: THEME_PALETTES[theme].txtDarkColor,
  }),
  am_btn: {width: '80%', height: 55, marginTop: 70},
  am_btn_line: (theme: ThemeKey) => ({height: 1, backgroundColor: THEME_PALETTES[theme].lineColor_01}),
  am_btn_row: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: 10,
  },
  am_btn_title: (theme: ThemeKey) => ({
    flexShrink: 1,
    fontSize: StyleConstants.textBig,
    color: THEME_PALETTES[theme].txtDarkColor,
  }),
});
