import {StyleSheet, View} from 'react-native';
import {THEME_PALETTES} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {Text} from '@/core/look/Text';
import {SwitchSides, type SwitchProps} from './SwitchSides';
import {useFollowingState} from './useFollowingState';

/** A choice between two halves. Every redraw by the screen puts it back to `defaultIndex`, if there is one. */
export function SegmentSwitch(props: SwitchProps) {
  const [currentIndex, setCurrentIndex] = useFollowingState(props.defaultIndex, 0, props);
  const {themeColor, txtGrayColor, lineColor_01} = THEME_PALETTES[props.theme];
  return (
    <SwitchSides
      {...props}
      currentIndex={currentIndex}
      onSelect={setCurrentIndex}
      sideStyle={styles.half}
      renderSide={(title, isSelected, index) => (
        <>
          <View style={styles.row}>
            {index === 1 && <View style={[styles.divider, {backgroundColor: lineColor_01}]} />}
            <Text numberOfLines={2} style={[styles.title, {color: isSelected ? themeColor : txtGrayColor}]}>
              {title}
            </Text>
          </View>
          <View style={[styles.line, {backgroundColor: isSelected ? themeColor : lineColor_01}]} />
        </>
      )}
    />
  );
}

const styles = StyleSheet.create({
  half: {flex: 1},
  row: {height: 55, flexDirection: 'row', alignItems: 'center'},
  divider: {width: 1, height: 20},
  title: {flex: 1, paddingHorizontal: 8, fontSize: StyleConstants.textNormal, textAlign: 'center'},
  line: {height: 1},
});
