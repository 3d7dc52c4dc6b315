import {StyleSheet, View} from 'react-native';
import {StyleConstants} from '@/core/look/styleConstants';
import {Text} from '@/core/look/Text';
import {Touchable} from '@/core/look/Touchable';
import {useShrinkToFit} from '@/platform/views/useShrinkToFit';

type BarTabsProps = {titles: readonly string[]; selected: number; color: string; onSelect: (index: number) => void};

/** Tabs in the place of a navigation bar's title. */
export function BarTabs({titles, selected, color, onSelect}: BarTabsProps) {
  return (
    <View role="tablist" style={styles.row}>
      {titles.map((title, index) => (
        <BarTab
          key={index}
          title={title}
          color={color}
          isSelected={index === selected}
          onPress={() => onSelect(index)}
        />
      ))}
    </View>
  );
}

type BarTabProps = {title: string; color: string; isSelected: boolean; onPress: () => void};

function BarTab({title, color, isSelected, onPress}: BarTabProps) {
  return (
    <Touchable role="tab" aria-selected={isSelected} style={styles.tab} onPress={onPress}>
      <Text {...useShrinkToFit(title, 0.55)} style={[styles.title, {color}, !isSelected && styles.idle]}>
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
