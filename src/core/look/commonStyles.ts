import {DeviceInfo} from '@/core/basics/deviceInfo';
import {THEME_PALETTES, type ThemeKey} from './palettes';
import {PlatformStyleSheet} from './platformStyleSheet';
import {StyleConstants} from './styleConstants';

const container = (theme: ThemeKey) => ({flex: 1, backgroundColor: THEME_PALETTES[theme].bgColor_01});
const fillContainer = (theme: ThemeKey) => ({flex: 1, backgroundColor: THEME_PALETTES[theme].bgColor});

export const CommonStyles = PlatformStyleSheet.create({
  full: {position: 'absolute', top: 0, left: 0, bottom: 0, right: 0},
  container,
  fill_container: fillContainer,
  center: {flex: 1, alignItems: 'center', justifyContent: 'center'},
  container_center: (theme: ThemeKey) => ({...container(theme), alignItems: 'center'}),
  container_center1: (theme: ThemeKey) => ({...container(theme), alignItems: 'center', width: '100%'}),
  container_center_credit: (theme: ThemeKey) => ({...container(theme), alignItems: 'center', marginTop: 40}),
  fill_center: (theme: ThemeKey) => ({...fillContainer(theme), alignItems: 'center'}),
  bottomCenter: {alignItems: 'center', width: '100%', padding: 0},
  line: {height: 0.5, backgroundColor: StyleConstants.lineColor},
  line_8: (theme: ThemeKey) => ({width: '100%', height: 8, backgroundColor: THEME_PALETTES[theme].bgColor}),
  info_tip: (theme: ThemeKey, red = false) => ({
    fontSize: StyleConstants.textSmaller,
    paddingHorizontal: StyleConstants.designSpace,
    marginTop: 10,
    lineHeight: 22,
    color: red ? THEME_PALETTES[theme].txtRedColor : THEME_PALETTES[theme].txtTipColor,
  }),
  version_tip: (theme: ThemeKey) => ({
    color: THEME_PALETTES[theme].txtGrayColor,
    fontSize: StyleConstants.textSmaller,
    marginBottom: DeviceInfo.isIphoneX || DeviceInfo.isPad ? 30 : 10,
  }),
  language_content: {flexDirection: 'row', alignItems: 'center', justifyContent: 'center', marginBottom: 8},
  language_txt: {marginLeft: 5, color: StyleConstants.darkColor, fontSize: StyleConstants.textNormal},
  full_center: {
    width: DeviceInfo.deviceWidth,
    height: '100%',
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: StyleConstants.whiteColor,
  },
  marginTop_10: {marginTop: 10},
});
