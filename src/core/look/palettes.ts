import type {BrandKey} from '@/platform/appRecord';

export type Palette = Readonly<{
  /** The brand colour: active buttons, selected tabs, highlighted texts, icons, spinners. */
  themeColor: string;
  /** A light tint of the brand colour behind cards, notice bars and pills. */
  secondaryColor: string;
  /** The page. */
  bgColor: string;
  /** Cards, rows and lists. */
  bgColor_01: string;
  /** Rows of negative amounts and error notices. */
  bgColor_02: string;
  /** A disabled button; the border of an unselected choice. */
  bgColor_03: string;
  /** Light cyan panels. */
  bgColor_04: string;
  /** The navigation bar and tab headers. */
  barColor: string;
  /** Title and back icon of the navigation bar. */
  barTintColor: string;
  /** Title and back icon of a transparent navigation bar. */
  barTintColor_01: string;
  /** The centre button of the tab bar and the floating home button. */
  barCenterColor: string;
  /** The centre menu of the tab bar. */
  menuColor: string;
  /** List separators and borders. */
  lineColor_01: string;
  /** Thick separators between sections. */
  lineColor_02: string;
  /** The underline of an unselected tab. */
  lineColor_03: string;
  /** A grey line. */
  lineColor_04: string;
  /** The separator of rows with negative amounts. */
  lineColor_05: string;
  txtThemeColor: string;
  txtDarkColor: string;
  txtGrayColor: string;
  txtWhiteColor: string;
  txtRedColor: string;
  /** A failed status. */
  txtErrorColor: string;
  /** A status that is pending or in review. */
  txtExamineColor: string;
  txtCashColor: string;
  /** Placeholders and tips. */
  txtTipColor: string;
  txtSuccessColor: string;
  txtWarnColor: string;
  txtWarnColorBg: string;
  /** The title of a button. */
  btnColor: string;
  toastBgColor: string;
  toastTintColor: string;
  /** The gradient behind the search headers. */
  searchBarColors: readonly [string, string];
}>;

const branded = (themeColor: string, secondaryColor: string, barCenterColor = themeColor): Palette => ({
  themeColor,
  secondaryColor,
  bgColor: '#F0F3F5',
  bgColor_01: '#FFFFFF',
  bgColor_02: '#FFE6EC',
  bgColor_03: '#DADDE3',
  bgColor_04: '#EDFCFF',
  barColor: '#FFFFFF',
  barTintColor: '#2E3033',
  barTintColor_01: '#FFFFFF',
  barCenterColor,
  menuColor: '#FFFFFF',
  lineColor_01: '#F0F0F0',
  lineColor_02: '#F0F3F5',
  lineColor_03: '#FFFFFF',
  lineColor_04: '#8D8F99',
  lineColor_05: 'rgba(237,28,52,0.08)',
  txtThemeColor: themeColor,
  txtDarkColor: '#2E3033',
  txtGrayColor: '#8D8F99',
  txtWhiteColor: '#FFFFFF',
  txtRedColor: '#ED1C34',
  txtErrorColor: '#ED1C34',
  txtExamineColor: '#ffad2e',
  txtCashColor: '#ffad2e',
  txtTipColor: '#B2B6C2',
  txtSuccessColor: '#0BCE6C',
  txtWarnColor: '#FF8D00',
  txtWarnColorBg: '#FFF6EB',
  btnColor: '#FFFFFF',
  toastBgColor: 'rgba(0,0,0,0.8)',
  toastTintColor: '#FFFFFF',
  searchBarColors: ['#01D1FF', '#21A1FF'],
});

export const NORMAL_PALETTE = branded('#01D1FF', '#EBF9FF');
export const KESTOV_PALETTE = branded('#FFA63C', 'rgba(255,166,60,0.1)');
const YEXA_PALETTE = branded('#FA393B', 'rgba(250,57,59,0.1)');
const SOTREL_PALETTE = branded('#00AE66', 'rgba(0,174,102,0.1)');
const DORMEK_PALETTE = branded('#79CC27', '#F2FCE8', '#BCE171');
const AGENT_PALETTE = branded('#1278B6', 'rgba(18,120,182,0.1)');

const PELVAR_PALETTE: Palette = {
  ...branded('#FAD011', 'rgba(247,205,17,0.1)', '#FCDB44'),
  // White cannot be read on this yellow.
  btnColor: '#2E3033',
};

/** What it has no colour of its own for comes from the normal palette, so that every widget can wear it. */
const DARK_PALETTE: Palette = {
  ...NORMAL_PALETTE,
  themeColor: '#2E3033',
  barTintColor: '#FFFFFF',
  lineColor_01: '#E3E5E8',
};

export const THEME_PALETTES = {
  normal: NORMAL_PALETTE,
  halvex: NORMAL_PALETTE,
  hvxth: NORMAL_PALETTE,
  kestov: KESTOV_PALETTE,
  yexa: YEXA_PALETTE,
  pelvar: PELVAR_PALETTE,
  sotrel: SOTREL_PALETTE,
  dormek: DORMEK_PALETTE,
  agent: AGENT_PALETTE,
  dark: DARK_PALETTE,
} as const satisfies Record<BrandKey | 'normal' | 'agent' | 'dark', Palette>;

export type ThemeKey = keyof typeof THEME_PALETTES;
