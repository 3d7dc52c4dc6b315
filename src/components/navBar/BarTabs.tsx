import {StyleSheet, View, type StyleProp, type ViewStyle} from 'react-native';
import {StyleConstants} from '@/core/look/styleConstants';
import {Text} from '@/core/look/Text';
import {Touchable} from '@/core/look/Touchable';
import {useEvenTitles} from '@/core/look/useEvenTitles';

type BarTabsProps = {
  titles: readonly string[];
  selected: number;
  onSelect: (index: number) => void;
  color: string;
  /** For the tabs that are not selected. Without it they are faint. */
  idleColor?: string;
  style?: StyleProp<ViewStyle>;
};

/** Tabs in the place of a navigation bar's title. */
export function BarTabs({titles, selected, onSelect, style, color, idleColor}: BarTabsProps) {
  const {fontSize, onLayout, ruler} = useEvenTitles(titles, {fontSize: StyleConstants.textBig, beside: 2 * INSET});
  const idle = idleColor ? {color: idleColor} : styles.idle;
  return (
    <View role="tablist" style={[styles.row, style]}>
      {ruler}
      {titles.map((title, index) => {
        const isSelected = index === selected;
        return (
          <Touchable
            key={index}
            role="tab"
            aria-selected={isSelected}
            style={styles.tab}
            onLayout={onLayout}
            onPress={() => onSelect(index)}
          >
            <Text numberOfLines={1} style={[styles.title, {fontSize, color}, !isSelected && idle]}>
              {title}
            </Text>
            {isSelected && <View style={[styles.underline, {backgroundColor: color}]} />}
          </Touchable>
        );
      })}
    </View>
  );
}

const INSET = 2;

const styles = StyleSheet.create({
  row: {flex: 1, flexDirection: 'row'},
  tab: {flex: 1, height: 45, paddingHorizontal: INSET, alignItems: 'center', justifyContent: 'center'},
  title: {maxWidth: '100%', textAlign: 'center'},
  idle: {opacity: 0.6},
  underline: {position: 'absolute', bottom: 4, width: 20, height: 2, borderRadius: 1},
});
