import {useRef} from 'react';
import {StyleSheet, View, type StyleProp, type ViewInstance, type ViewStyle} from 'react-native';
import {CurrencyChip, type CurrencyChipProps} from '@/components/sheets/CurrencyChip';
import {DeviceInfo} from '@/core/basics/deviceInfo';
import {THEME_PALETTES} from '@/core/look/palettes';
import {Toast} from '@/core/overlay/Toast';
import {useAppStore} from '@/core/store/hooks';
import {placeInApp} from '@/platform/views/placeInApp';

type CurrencyMenuChipProps = Pick<CurrencyChipProps, 'theme' | 'currency' | 'hasIcon' | 'hasBorder'> & {
  /** All the user's currencies unless given. */
  currencies?: readonly {Currency: string}[];
  /** Also told when the chosen currency is picked again. */
  onSelect: (currency: string) => void;
  /** Replaces the look that it has beside the title of an amount field. */
  style?: StyleProp<ViewStyle>;
};

/** Shows a currency, and drops a menu of currencies when it is pressed. */
export function CurrencyMenuChip({currencies, onSelect, style, ...chip}: CurrencyMenuChipProps) {
  const store = useAppStore();
  const box = useRef<ViewInstance>(null);

  function showMenu() {
    const items = (currencies ?? store.getState().app.Currency).map(({Currency}) => ({title: Currency}));
    const pick = (index: number) => items[index] && onSelect(items[index].title);
    if (!box.current || !items.length) return;
    placeInApp(box.current, ({left, bottom}) =>
      Toast.showPopMenu(items, chip.theme, pick, bottom - DeviceInfo.navH, left, true),
    );
  }

  const filled = [styles.filled, {backgroundColor: THEME_PALETTES[chip.theme].bgColor}];
  return (
    <View ref={box} collapsable={false} style={style ?? styles.besideTitle}>
      <CurrencyChip {...chip} style={!style && filled} onPress={showMenu} />
    </View>
  );
}

const styles = StyleSheet.create({
  besideTitle: {marginLeft: 16},
  filled: {paddingHorizontal: 12},
});
