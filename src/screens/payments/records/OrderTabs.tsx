import {StyleSheet, View} from 'react-native';
import {DebouncedTouchable} from '@/core/look/DebouncedTouchable';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {Text} from '@/core/look/Text';
import {t} from '@/i18n';

const TITLES = {progress: 'page.Common_Progress', history: 'page.Common_History'} as const;
const TABS = ['progress', 'history'] as const;

export type OrderTab = (typeof TABS)[number];

type OrderTabsProps = {theme: ThemeKey; selected: OrderTab; onSelect: (tab: OrderTab) => void};

/** Stands in the navigation bar, in the title's place. */
export function OrderTabs({theme, selected, onSelect}: OrderTabsProps) {
  const {themeColor, txtDarkColor} = THEME_PALETTES[theme];
  return (
    <View role="tablist" style={styles.row}>
      {TABS.map((tab) => (
        <DebouncedTouchable
          key={tab}
          role="tab"
          aria-selected={tab === selected}
          style={styles.tab}
          onPress={() => onSelect(tab)}
        >
          <Text numberOfLines={1} style={[styles.title, {color: tab === selected ? themeColor : txtDarkColor}]}>
            {t(TITLES[tab])}
          </Text>
          {tab === selected && <View style={[styles.underline, {backgroundColor: themeColor}]} />}
        </DebouncedTouchable>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: {flexDirection: 'row'},
  tab: {minWidth: 85, height: 45, paddingHorizontal: 4, alignItems: 'center', justifyContent: 'center'},
  title: {fontSize: StyleConstants.textBig},
  underline: {position: 'absolute', bottom: 4, width: 20, height: 2, borderRadius: 1},
});
