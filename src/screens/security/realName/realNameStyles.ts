import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {PlatformStyleSheet} from '@/core/look/platformStyleSheet';
import {StyleConstants} from '@/core/look/styleConstants';

const inset = StyleConstants.designSpace;
const card = (theme: ThemeKey) => ({backgroundColor: THEME_PALETTES[theme].bgColor_01});
const text = (color: string) => ({fontSize: StyleConstants.textNormal, color});

export const RealNameStyles = PlatformStyleSheet.create({
  rn_body: {paddingBottom: 30},
  rn_card: (theme: ThemeKey) => ({...card(theme), marginTop: 8}),
  rn_input: (theme: ThemeKey) => ({...card(theme), paddingHorizontal: inset}),
  rn_bank: {height: 65},
  rn_btn: {marginTop: 40, marginHorizontal: inset},
  rn_tip: (theme: ThemeKey) => ({
    margin: inset,
    fontSize: 13,
    lineHeight: 24,
    color: THEME_PALETTES[theme].txtRedColor,
  }),

  rn_text: (theme: ThemeKey) => text(THEME_PALETTES[theme].txtDarkColor),
  rn_label: (theme: ThemeKey) => text(THEME_PALETTES[theme].txtGrayColor),
  rn_red: (theme: ThemeKey) => text(THEME_PALETTES[theme].txtRedColor),
  rn_link: (theme: ThemeKey) => text(THEME_PALETTES[theme].themeColor),

  rn_status: {alignItems: 'center', gap: 10, paddingTop: 50, paddingHorizontal: inset},
  rn_status_icon: {width: 110, height: 110, marginBottom: 10},
  rn_status_txt: {textAlign: 'center', lineHeight: 24},
  rn_status_btn: {alignSelf: 'stretch', marginTop: 20},
});
