import type {ReactNode} from 'react';
import {StyleSheet, View, type StyleProp, type ViewStyle} from 'react-native';
import {DeviceInfo} from '@/core/basics/deviceInfo';
import {DebouncedTouchable} from '@/core/look/DebouncedTouchable';
import {ICONS} from '@/core/look/icons';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {SvgIcon} from '@/core/look/SvgIcon';
import {Text} from '@/core/look/Text';
import {useFollowingState} from './useFollowingState';

type TitledCheckBoxProps = {
  theme: ThemeKey;
  title?: string;
  /** Stands behind the title and takes its own presses, as the link to an agreement does. */
  right?: ReactNode;
  /** The first state. A changed value replaces the state. */
  isSel?: boolean;
  callback?: (isSel: boolean) => void;
  style?: StyleProp<ViewStyle>;
};

export function TitledCheckBox({theme, title = '', right, isSel: given, callback, style}: TitledCheckBoxProps) {
  const [isSel, setIsSel] = useFollowingState(given, false);
  const {themeColor, bgColor_01, btnColor, txtGrayColor} = THEME_PALETTES[theme];
  const toggle = () => {
    setIsSel(!isSel);
    callback?.(!isSel);
  };

  return (
    <View style={[styles.row, style]}>
      <DebouncedTouchable
        role="checkbox"
        aria-checked={isSel}
        aria-label={title}
        activeOpacity={0.8}
        hitSlop={HIT_SLOP}
        onPress={toggle}
        style={styles.area}
      >
        <View style={[styles.box, {borderColor: themeColor, backgroundColor: isSel ? themeColor : bgColor_01}]}>
          {isSel && <SvgIcon name={ICONS.vq_select} size={18} color={btnColor} />}
        </View>
        <Text style={[styles.title, {color: txtGrayColor}]}>{DeviceInfo.isPad ? title : `${title} `}</Text>
      </DebouncedTouchable>
      {right}
    </View>
  );
}

const HIT_SLOP = {top: 8, bottom: 8, left: 8};
const BOX_SIZE = 22;
const GAP = 8;

const styles = StyleSheet.create({
  // What stands behind the title goes to the next line where it does not fit, and then starts under the title.
  row: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    alignContent: 'center',
    paddingLeft: BOX_SIZE + GAP,
  },
  area: {
    flexShrink: 1,
    flexDirection: 'row',
    alignItems: 'center',
    marginLeft: -BOX_SIZE - GAP,
    paddingVertical: 4,
  },
  box: {
    width: BOX_SIZE,
    height: BOX_SIZE,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: 2,
  },
  title: {
    flexShrink: 1,
    marginLeft: GAP,
    marginRight: DeviceInfo.isPad ? 5 : 0,
    fontSize: DeviceInfo.isPad ? 18 : StyleConstants.textNormal,
  },
});
