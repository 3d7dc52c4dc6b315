import {StyleSheet} from 'react-native';
import {DeviceInfo} from '@/core/basics/deviceInfo';
import {StyleConstants} from '@/core/look/styleConstants';

const {deviceWidth, isPad} = DeviceInfo;
const {darkColor, grayColor, lineColor, redColor, textNormal, textSmall, whiteColor} = StyleConstants;

const CARD_WIDTH = isPad ? 400 : deviceWidth * 0.8;
const SIX_BOXES_MARGIN = 17.5;
const LINE_GAP = 6;
const BOX_SIZE = (CARD_WIDTH - 2 * SIX_BOXES_MARGIN) / 6;
const FOUR_BOX_HEIGHT = isPad ? BOX_SIZE : (CARD_WIDTH - 85) / 4;

const centred = {alignItems: 'center', justifyContent: 'center'} as const;
const framed = {borderWidth: StyleSheet.hairlineWidth, borderColor: lineColor, borderRadius: 4} as const;

/** The card above a digit pad. Those that end in 01 are for four digits. */
export const PinKeypadStyles = StyleSheet.create({
  /** All that lies above the pad. */
  pt_ground: {flex: 1, ...centred, paddingTop: DeviceInfo.statusH + 8, paddingBottom: 8, cursor: 'auto'},
  pt_card: {width: CARD_WIDTH, flexShrink: 1, borderRadius: 8, backgroundColor: whiteColor},
  pt_header: {minHeight: 48, ...centred, paddingHorizontal: 44, paddingVertical: 8},
  /** Where it scrolls with the body. */
  pt_header_moving: {alignSelf: 'stretch', marginHorizontal: -SIX_BOXES_MARGIN, marginBottom: -LINE_GAP},
  pt_title: {fontSize: StyleConstants.textBig1, color: darkColor, textAlign: 'center'},
  pt_close: {position: 'absolute', top: 0, right: 0, width: 48, height: 48, ...centred},
  pt_body: {alignItems: 'center', gap: LINE_GAP, paddingHorizontal: SIX_BOXES_MARGIN, cursor: 'auto'},
  pt_step: {fontSize: textSmall, color: grayColor, textAlign: 'center'},
  pt_reset: {alignSelf: 'stretch', gap: 6},
  pt_reset_title: {fontSize: textNormal, color: darkColor, textAlign: 'center'},
  pt_reset_error: {fontSize: textSmall, color: redColor, textAlign: 'center'},

  input_content: {flexDirection: 'row', margin: SIX_BOXES_MARGIN, ...framed},
  input_children: {flex: 1, height: BOX_SIZE, ...centred},
  input_divider: {borderLeftWidth: StyleSheet.hairlineWidth, borderColor: lineColor},
  input_content01: {flexDirection: 'row', margin: 20, gap: 15},
  input_children01: {flex: 1, height: FOUR_BOX_HEIGHT, ...centred, ...framed},
  input_point: {width: 8, height: 8, borderRadius: 4, backgroundColor: darkColor},
});
