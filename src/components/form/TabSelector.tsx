import {Fragment, useEffect, useEffectEvent, useState} from 'react';
import {StyleSheet, View, type StyleProp, type ViewStyle} from 'react-native';
import {DeviceInfo} from '@/core/basics/deviceInfo';
import {DebouncedTouchable} from '@/core/look/DebouncedTouchable';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {Text} from '@/core/look/Text';
import {useEvenTitles} from '@/core/look/useEvenTitles';

type TabSelectorProps = {
  theme: ThemeKey;
  /** The titles. */
  selArr: readonly string[];
  /** Called for every press, also on the selected title, once the selection shows. */
  callback?: (index: number) => void;
  /** 1: a short line under each title; 2: a long one. */
  type?: 1 | 2;
  /** Packs the titles to the left instead of sharing the width among them. */
  isLeft?: boolean;
  /** Read only when the widget is created. */
  defaultIndex?: number;
  style?: StyleProp<ViewStyle>;
};

export function TabSelector({
  theme,
  selArr,
  callback,
  type = 1,
  isLeft = false,
  defaultIndex = 0,
  style,
}: TabSelectorProps) {
  // A new record for every press, so that one on the selected title is reported too.
  const [selection, setSelection] = useState({index: defaultIndex, wasPressed: false});
  const report = useEffectEvent((index: number) => callback?.(index));
  useEffect(() => {
    if (selection.wasPressed) report(selection.index);
  }, [selection]);

  // Packed titles share the row as if they were one.
  const {fontSize, onLayout, ruler} = useEvenTitles(isLeft ? [selArr.join(' ')] : selArr, {
    fontSize: StyleConstants.textBig,
    fontWeight: TITLE_WEIGHT,
    beside: isLeft ? 2 * INSET + selArr.length * PACKED_GAP : 0,
  });

  const palette = THEME_PALETTES[theme];
  const line = type === 2 ? [styles.longLine, {width: DeviceInfo.deviceWidth / 2}] : styles.shortLine;
  const idleLineColor = type === 2 ? palette.lineColor_01 : palette.lineColor_03;
  return (
    <View
      role="tablist"
      style={[styles.row, {minWidth: Math.max(100, 90 * selArr.length)}, style]}
      onLayout={isLeft ? onLayout : undefined}
    >
      {ruler}
      {selArr.map((title, index) => {
        const isSelected = index === selection.index;
        return (
          <Fragment key={index}>
            {index === 1 && !isLeft && <View style={[styles.divider, {backgroundColor: palette.lineColor_01}]} />}
            <DebouncedTouchable
              role="tab"
              aria-selected={isSelected}
              style={[styles.tab, isLeft ? styles.packed : styles.shared]}
              onLayout={isLeft ? undefined : onLayout}
              onPress={() => setSelection({index, wasPressed: true})}
            >
              <View style={styles.titleArea}>
                <Text
                  numberOfLines={1}
                  style={[styles.title, {fontSize, color: isSelected ? palette.themeColor : palette.txtGrayColor}]}
                >
                  {title}
                </Text>
              </View>
              <View style={[line, {backgroundColor: isSelected ? palette.themeColor : idleLineColor}]} />
            </DebouncedTouchable>
          </Fragment>
        );
      })}
    </View>
  );
}

const TITLE_WEIGHT = DeviceInfo.deviceOS === 'ios' ? '500' : '400';
const INSET = 2;
const PACKED_GAP = 15;

const styles = StyleSheet.create({
  row: {height: 40, paddingHorizontal: INSET, flexDirection: 'row'},
  tab: {alignItems: 'center'},
  shared: {flex: 1},
  packed: {flexShrink: 1, marginRight: PACKED_GAP},
  titleArea: {flex: 1, maxWidth: '100%', justifyContent: 'center'},
  title: {fontWeight: TITLE_WEIGHT},
  shortLine: {width: 20, height: 2, borderRadius: 1},
  longLine: {height: 1, maxWidth: '100%'},
  divider: {width: 1, height: 25, alignSelf: 'center'},
});
