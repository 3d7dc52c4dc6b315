import {DeviceInfo} from '@/core/basics/deviceInfo';
import {PlatformStyleSheet} from '@/core/look/platformStyleSheet';
import {StyleConstants} from '@/core/look/styleConstants';
import {skinGeometry} from './skinGeometry';

const {width, rate, contentRate} = skinGeometry(DeviceInfo.deviceWidth);

/** The scale of a skin. Heights and offsets follow it, fonts do not. */
export const SKIN_RATE = rate;
/** The scale of the areas inside the closed skin. */
export const SKIN_RATE_CONTENT = contentRate;

export const SKIN_COLOURS = {paleGold: 'rgb(255,240,167)', darkGold: 'rgb(184,139,79)'} as const;

/** The height of `open_bottom`, which a greeting has to fit. */
export const GREETING_HEIGHT = 175 * rate;

const centred = {alignItems: 'center', justifyContent: 'center'} as const;
const skin = (height: number) => ({width, height: height * rate, alignItems: 'center'}) as const;
const closedArea = (height: number) => ({...centred, width: width - 20, height: height * contentRate});
const openArea = (gap: number, height: number) => ({
  ...centred,
  marginTop: gap * rate,
  width: width - 40 * rate,
  height: height * rate,
});
const codeControl = {width: 230 * contentRate, height: 48};
const circle = (size: number) => ({
  ...centred,
  width: size,
  height: size,
  borderRadius: size / 2,
  backgroundColor: 'rgba(0,0,0,0.4)',
});

/** The areas of the skins. Those ending in 01 belong to the cover that exists in each language. */
export const SkinStyles = PlatformStyleSheet.create({
  skin: {...skin(440), padding: 10},
  skin_01: (isOpen: boolean) => skin(isOpen ? 506 : 469),
  skin_head: closedArea(87),
  skin_head_01: (isOpen: boolean) => ({
    ...centred,
    width: width - 45 * rate,
    marginTop: (isOpen ? 120 : 40) * rate,
    height: (isOpen ? 90 : 130) * rate,
  }),
  skin_head_01_logo: {width: 130 * rate, height: 130 * rate},
  skin_head_zero: {...closedArea(87), marginTop: 15 * contentRate},
  skin_open: {...centred, width: 90 * contentRate, height: 90 * contentRate},
  skin_open_01: {...openArea(160, 92), width: width - 6 * rate},
  skin_open_center: {...centred, flex: 1, marginTop: 45 * contentRate, width: width - 20},
  skin_open_center_01: {...openArea(0, 120), width: width - 60 * rate},
  skin_open_center_zero: {
    ...closedArea(140),
    width: 230 * contentRate,
    borderRadius: 6,
    backgroundColor: 'rgba(255,255,255,0.2)',
  },
  skin_bottom_row: {...centred, width: width - 20, marginTop: 'auto', marginBottom: 30 * contentRate},

  // An open skin grows upwards, so that its bottom stays where the closed one's was.
  open: {...skin(510), marginTop: -70 * rate},
  open_01: {...skin(506), marginTop: -37 * rate},
  open_head: openArea(107, 74),
  open_content: {...openArea(42, 50), flexDirection: 'row'},
  open_bottom: openArea(50, 175),
  open_bottom_01: openArea(190, 35),
  open_bottom_02: openArea(3, 35),
  open_bottom_03: openArea(135, 35),

  close_btn: circle(40),

  code_head: closedArea(132),
  code_content: {...closedArea(266), marginTop: 'auto'},
  code_input: codeControl,
  code_btn_bg: {...codeControl, ...centred, marginTop: 50},
  code_scan_circle: circle(56),

  greeting: {fontSize: 24, lineHeight: 28, textAlign: 'center', color: SKIN_COLOURS.paleGold},
  title: {fontSize: 20, lineHeight: 24, textAlign: 'center', color: SKIN_COLOURS.paleGold},
  amount: {fontSize: StyleConstants.textMax, lineHeight: 50, color: SKIN_COLOURS.darkGold},
  currency: {fontSize: StyleConstants.textSmaller, color: SKIN_COLOURS.darkGold},
});
