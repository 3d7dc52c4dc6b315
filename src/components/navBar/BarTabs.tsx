import {StyleSheet, View, type StyleProp, type ViewStyle} from 'react-native';
import {StyleConstants} from '@/core/look/styleConstants';
import {Text} from '@/core/look/Text';
import {Touchable} from '@/core/look/Touchable';
import {useShrinkToFit} from '@/platform/views/useShrinkToFit';

type Colours = {
  color: string;
  /** For the tabs that are not selected. Without it they are faint. */
  idleColor?: string;
};

type BarTabsProps = Colours & {
  titles: readonly string[];
  selected: number;
  onSelect: (index: number) => void;
  style?: StyleProp<ViewStyle>;
};

/** Tabs in the place of a navigation bar's title. */
export function BarTabs({titles, selected, onSelect, style, ...colours}: BarTabsProps) {
  return (
    <View role="tablist" style={[styles.row, style]}>
      {titles.map((title, index) => (
        <BarTab
          key={index}
          title={title}
          {...colours}
          isSelected={index === selected}
          onPress={() => onSelect(index)}
        />
      ))}
    </View>
  );
}

type BarTabProps = Colours & {title: string; isSelected: boolean; onPress: () => void};

function BarTab({title, color, idleColor, isSelected, onPress}: BarTabProps) {
  const idle = idleColor ? {color: idleColor} : styles.idle;
  return (
    <Touchable role="tab" aria-selected={isSelected} style={styles.tab} onPress={onPress}>
      <Text {...useShrinkToFit(title, 0.55)} style={[styles.title, {color}, !isSelected && idle]}>
        {title}
      </Text>
      {isSelected && <View style={[styles.underline, {backgroundColor: color}]} />}
    </Touchable>
  );
}

const styles = StyleSheet.create({
  row: {flex: 1, flexDirection: 'row'},
  tab: {flex: 1, height: 45, paddingHorizontal: 2, alignItems: 'center', justifyContent: 'center'},
  title: {maxWidth: '100%', fontSize: StyleConstants.textBig, textAlign: 'center'},
  idle: {opacity: 0.6},
  underline: {position: 'absolute', bottom: 4, width: 20, height: 2, borderRadius: 1},
});
