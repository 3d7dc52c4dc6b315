/*
 * Sets the measures of the tab bar and derives its styles from them. The bar stands on the bottom
 * inset, which `nav_inset` fills in white; both use `bottomInset()`, so no gap opens between them.
 * The slots take the lower 60 of the bar's 80, and the centre button starts at the very top, so it
 * rises 20 above them.
 */
import {StyleSheet} from 'react-native';
import {DeviceInfo} from '@/core/basics/deviceInfo';
import {StyleConstants} from '@/core/look/styleConstants';

/**
 * Leaves out the inset: with an inset of 20, the bar's top edge is 100 above the screen's bottom.
 */
export const BAR_HEIGHT = 80;

const SLOT_HEIGHT = 60;
/**
 * The bar image fills a slot's whole height, but the pressable part starts below this strip and is
 * 60 - 11 = 49 high, as is the notch.
 */
const SHADOW_HEIGHT = 11;
const CENTRE_WIDTH = 95;
/**
 * The logo's left margin of 20 is (95 - 55) / 2, which centres it. Change it along with either
 * width.
 */
const CENTRE_BUTTON_SIZE = 55;
const DOT_SIZE = 10;

/**
 * Runs while the styles are created, so the inset is fixed once the module has loaded. The pad
 * check comes first and wins.
 */
function bottomInset() {
  if (DeviceInfo.isPad) return 10;
  return DeviceInfo.isIphoneX ? 20 : 0;
}

// The tab shows through beside the centre button and above the slots, and must get the presses there.
export const TabBarStyles = StyleSheet.create({
  nav_tab: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: bottomInset(),
    height: BAR_HEIGHT,
    flexDirection: 'row',
    alignItems: 'flex-end',
    pointerEvents: 'box-none',
  },
  nav_inset: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    height: bottomInset(),
    backgroundColor: StyleConstants.whiteColor,
  },
  nav_item: {flex: 1, height: SLOT_HEIGHT, paddingTop: SHADOW_HEIGHT, pointerEvents: 'box-none'},
  nav_item_bar: {position: 'absolute', width: '100%', top: 0, bottom: 0, pointerEvents: 'none'},
  nav_item_main: {
    flex: 1,
    alignItems: 'center',
    paddingTop: 4,
    paddingBottom: 2,
    backgroundColor: StyleConstants.whiteColor,
  },
  nav_item_icon: {width: 26, height: 26},
  nav_item_txt: {maxWidth: '100%', marginVertical: 'auto', lineHeight: 17},
  nav_item_line: {position: 'absolute', bottom: 0, width: 22, height: 2},
  nav_center: {width: CENTRE_WIDTH, height: BAR_HEIGHT, pointerEvents: 'box-none'},
  nav_center_notch: {position: 'absolute', bottom: 0, width: CENTRE_WIDTH, height: SLOT_HEIGHT - SHADOW_HEIGHT},
  nav_center_bar: {position: 'absolute', bottom: 0, width: CENTRE_WIDTH, height: SLOT_HEIGHT},
  nav_center_logo: {
    width: CENTRE_BUTTON_SIZE,
    height: CENTRE_BUTTON_SIZE,
    marginLeft: 20,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: CENTRE_BUTTON_SIZE / 2,
  },
  nav_point: {
    position: 'absolute',
    top: 0,
    right: -2,
    width: DOT_SIZE,
    height: DOT_SIZE,
    borderRadius: DOT_SIZE / 2,
    backgroundColor: StyleConstants.redColor,
  },
});
