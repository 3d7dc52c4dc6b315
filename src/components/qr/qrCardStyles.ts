import {DeviceInfo} from '@/core/basics/deviceInfo';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {PlatformStyleSheet} from '@/core/look/platformStyleSheet';
import {StyleConstants} from '@/core/look/styleConstants';

const {isPad, deviceWidth} = DeviceInfo;
const CARD_MARGIN = isPad ? 40 : 20;
const HEAD_HEIGHT = isPad ? 80 : 65;
const ACTION_SIZE = isPad ? 80 : 56;

const card = (theme: ThemeKey) =>
  ({
    borderRadius: 10,
    overflow: 'hidden',
    alignItems: 'center',
    backgroundColor: THEME_PALETTES[theme].bgColor_01,
  }) as const;

/** The cards that show the user's own code and a group's. */
export const QrCardStyles = PlatformStyleSheet.create({
  nav: {backgroundColor: 'transparent'},
  qc: (theme: ThemeKey) => ({
    ...card(theme),
    marginHorizontal: CARD_MARGIN,
    marginTop: 25,
    paddingHorizontal: 15,
    paddingTop: isPad ? 40 : 15,
    paddingBottom: isPad ? 80 : 35,
  }),
  qc_head: {alignSelf: 'stretch', minHeight: HEAD_HEIGHT, flexDirection: 'row', alignItems: 'center'},
  qc_icon: {width: HEAD_HEIGHT, height: HEAD_HEIGHT, borderRadius: HEAD_HEIGHT / 2},
  qc_head_content: {flex: 1, marginLeft: 10, justifyContent: 'center', paddingVertical: isPad ? 10 : 0},
  qc_name: (theme: ThemeKey) => ({
    flexShrink: 1,
    color: THEME_PALETTES[theme].txtDarkColor,
    fontSize: StyleConstants.textBigger,
    lineHeight: 28,
  }),
  qc_mark: (theme: ThemeKey) => ({
    marginTop: 10,
    color: THEME_PALETTES[theme].txtGrayColor,
    fontSize: StyleConstants.textNormal,
    lineHeight: 24,
  }),
  qc_code: {width: deviceWidth - 2 * CARD_MARGIN, marginTop: 35, alignItems: 'center', justifyContent: 'center'},
  qc_row: (isWideInset = false) => ({
    width: '100%',
    flexDirection: 'row',
    justifyContent: 'space-between',
    marginTop: isPad ? 40 : 20,
    paddingHorizontal: isWideInset ? 80 : 35,
  }),
  qc_item: {width: (deviceWidth - 70 - 45) / 4, alignItems: 'center'},
  qc_item_func: (theme: ThemeKey) => ({
    ...card(theme),
    width: ACTION_SIZE,
    height: ACTION_SIZE,
    borderRadius: ACTION_SIZE / 2,
    justifyContent: 'center',
  }),
  qc_item_txt: (theme: ThemeKey) => ({
    marginTop: isPad ? 16 : 5,
    color: THEME_PALETTES[theme].txtGrayColor,
    fontSize: StyleConstants.textSmaller,
    lineHeight: 18,
    textAlign: 'center',
  }),

  qc_muc_view: (theme: ThemeKey) => ({...card(theme), marginTop: 35, marginHorizontal: 20}),
  qc_muc: (theme: ThemeKey) => ({...card(theme), alignSelf: 'stretch', paddingHorizontal: 15, paddingVertical: 35}),
  qc_muc_row: {flex: 1, flexDirection: 'row', alignItems: 'center', marginLeft: 10},
  qc_muc_number: (theme: ThemeKey) => ({
    flexShrink: 0,
    marginLeft: 2,
    color: THEME_PALETTES[theme].txtDarkColor,
    fontSize: StyleConstants.textBig,
  }),
  qc_muc_btn: {width: 150, height: 44, marginBottom: 35},
});
