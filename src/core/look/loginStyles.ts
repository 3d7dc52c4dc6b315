import type {TextStyle, ViewStyle} from 'react-native';
import {THEME_PALETTES, type ThemeKey} from './palettes';
import {StyleConstants} from './styleConstants';

export const ACCOUNT_ROW_HEIGHT = 55;
/** Half a row shows that the list goes on. */
const MOST_ACCOUNT_ROWS = 2.5;

/** The styles that the sign-in screens and the maintenance page share. */
export const LoginStyles = {
  container: (theme: ThemeKey): ViewStyle => ({
    backgroundColor: THEME_PALETTES[theme].bgColor_01,
    flex: 1,
    alignItems: 'center',
  }),
  lg_top: {alignItems: 'center', justifyContent: 'center', marginBottom: 50},
  lg_top_icon: {width: 220, height: 140},
  lg_main: {
    flexGrow: 1,
    alignSelf: 'center',
    justifyContent: 'center',
    width: '100%',
    maxWidth: 560,
    paddingTop: 8,
    paddingBottom: 15,
  },
  lg_main_padding: {paddingHorizontal: 20},
  lg_main_pwd: {marginTop: 10, paddingHorizontal: 20},
  lg_main_row: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    marginTop: 10,
    paddingHorizontal: 20,
  },
  lg_bottom: {alignItems: 'center'},
  lg_version: (theme: ThemeKey): TextStyle => ({
    fontSize: 12,
    color: THEME_PALETTES[theme].txtTipColor,
    marginTop: 12,
    marginBottom: 10,
  }),
  lg_lan: {flexDirection: 'row', marginLeft: 15},
  lg_lan_right: {marginLeft: 5},
  lg_forget: {paddingVertical: 5},
  lg_forgetTitle: (theme: ThemeKey): TextStyle => ({
    color: THEME_PALETTES[theme].themeColor,
    fontSize: StyleConstants.textSmall,
  }),
  lg_login: {height: 45, marginTop: 30, marginHorizontal: 20},
  lg_register: (theme: ThemeKey): ViewStyle => ({
    height: 45,
    marginTop: 15,
    marginHorizontal: 20,
    borderWidth: 1,
    borderColor: THEME_PALETTES[theme].lineColor_01,
  }),
  lg_register_title: (theme: ThemeKey): TextStyle => ({color: THEME_PALETTES[theme].txtDarkColor}),
  /** The list of saved accounts. */
  lg_account: (theme: ThemeKey, accounts: number): ViewStyle => ({
    backgroundColor: THEME_PALETTES[theme].bgColor,
    width: '100%',
    position: 'absolute',
    height: ACCOUNT_ROW_HEIGHT * Math.min(accounts, MOST_ACCOUNT_ROWS),
  }),
  lg_alert: (theme: ThemeKey): TextStyle => ({
    color: THEME_PALETTES[theme].txtDarkColor,
    fontSize: StyleConstants.textNormal,
  }),
  lg_alert_tint: (theme: ThemeKey): TextStyle => ({color: THEME_PALETTES[theme].txtRedColor}),
} as const;
