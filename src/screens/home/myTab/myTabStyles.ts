import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {PlatformStyleSheet} from '@/core/look/platformStyleSheet';
import {StyleConstants} from '@/core/look/styleConstants';

const inset = StyleConstants.designSpace;
const EYE_SIZE = 44;

const row = {flexDirection: 'row', alignItems: 'center'} as const;
const darkText = (theme: ThemeKey, fontSize: number) => ({
  flexShrink: 1,
  fontSize,
  color: THEME_PALETTES[theme].txtDarkColor,
});

export const MyTabStyles = PlatformStyleSheet.create({
  // Clear of the tab bar.
  my_content: {paddingBottom: 85},
  my_more: {marginHorizontal: StyleConstants.designSpace_Big},
  my_divider: (theme: ThemeKey) => ({height: 6, backgroundColor: THEME_PALETTES[theme].lineColor_02}),
  my_header: {...row, minHeight: 44, paddingHorizontal: inset, justifyContent: 'space-between', gap: inset},
  my_title: (theme: ThemeKey) => darkText(theme, StyleConstants.textBig),
  my_label: (theme: ThemeKey) => ({fontSize: StyleConstants.textSmaller, color: THEME_PALETTES[theme].txtGrayColor}),
  my_link: {...row, gap: 2},
  my_centred: {flexShrink: 0, maxWidth: '100%', textAlign: 'center'},

  my_profile: {paddingBottom: 12},
  my_avatar: (theme: ThemeKey) => ({
    width: 50,
    height: 50,
    borderWidth: 1,
    borderColor: THEME_PALETTES[theme].themeColor,
  }),
  my_name: {fontSize: StyleConstants.textBig1},

  my_wallet: (theme: ThemeKey) => ({
    marginHorizontal: inset,
    paddingBottom: 14,
    borderRadius: 8,
    backgroundColor: THEME_PALETTES[theme].secondaryColor,
  }),
  my_wallet_header: {
    ...row,
    flexWrap: 'wrap',
    alignContent: 'center',
    minHeight: EYE_SIZE,
    paddingVertical: 6,
    marginLeft: inset,
    marginRight: EYE_SIZE,
  },
  my_wallet_total: (theme: ThemeKey) => darkText(theme, StyleConstants.textSmaller),
  my_wallet_eye: {
    position: 'absolute',
    top: 0,
    right: inset,
    width: EYE_SIZE,
    height: EYE_SIZE,
    alignItems: 'center',
    justifyContent: 'center',
  },
  my_wallet_row: {...row, minHeight: 30, paddingHorizontal: inset, justifyContent: 'space-between', gap: inset},

  my_figures: {flexDirection: 'row', paddingTop: 4},
  my_figure: {flex: 1, alignItems: 'center', paddingHorizontal: 4, gap: 4},
  // As high with a shrunk number as with any other.
  my_figure_box: {...row, flexShrink: 1, maxWidth: '100%', minHeight: 26},
  my_figure_value: (theme: ThemeKey) => ({
    ...darkText(theme, StyleConstants.textBig1),
    fontWeight: '500' as const,
  }),
  my_figure_line: (theme: ThemeKey) => ({
    width: 1,
    marginVertical: 6,
    backgroundColor: THEME_PALETTES[theme].bgColor_03,
  }),

  my_time: {height: 38, alignItems: 'center', justifyContent: 'center'},
  my_coming: {paddingTop: 10, paddingBottom: 30, textAlign: 'center'},
  my_report: {minHeight: 118, paddingBottom: 12, gap: 6},

  my_tools: {flexDirection: 'row', flexWrap: 'wrap', paddingHorizontal: inset},
  my_tool: {alignItems: 'center', paddingBottom: 14, paddingHorizontal: 1, gap: 4},
  my_tool_image: {width: 45, height: 45},
  my_tool_label: darkText,

  my_record_tabs: {flex: 1, minWidth: 0, paddingHorizontal: 0},
  my_record_more: {alignSelf: 'stretch', justifyContent: 'center'},
  my_empty: {alignItems: 'center', paddingVertical: 20, paddingHorizontal: inset},
  my_empty_image: {width: 150, height: 108},
  my_empty_line: {...row, flexWrap: 'wrap', justifyContent: 'center', minHeight: 44},
  my_retry: {...row, minHeight: 44, gap: 4},
});
