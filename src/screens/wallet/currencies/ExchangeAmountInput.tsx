import {memo, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {ClearButton} from '@/components/form/ClearButton';
import {digitLimitOf, isIntegerCurrency, plainAmount, type Amount} from '@/components/money/amount';
import {fieldText} from '@/components/money/typedAmount';
import {useMoneyKeys} from '@/components/money/useMoneyText';
import {DebouncedTouchable} from '@/core/look/DebouncedTouchable';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {Text} from '@/core/look/Text';
import {TextInput} from '@/core/look/TextInput';
import {t} from '@/i18n';
import {exchangeFormatNumber} from './exchangeAmounts';

type ExchangeAmountInputProps = {
  theme: ThemeKey;
  label: string;
  currency: string;
  /** Without commas. The field holds no text of its own, so the two fields cannot fall out of step. */
  amount: string;
  maxAmount?: Amount | null;
  onChange: (amount: string) => void;
  /** Without it there is no "All", but its room is kept. */
  onAll?: () => void;
};

/** A generous width of a character, in ems. */
const CHARACTER_WIDTH = 0.55;

export function ExchangeAmountInput({
  theme,
  label,
  currency,
  amount,
  maxAmount,
  onChange,
  onAll,
}: ExchangeAmountInputProps) {
  const {txtDarkColor, txtTipColor} = THEME_PALETTES[theme];
  const [width, setWidth] = useState(0);
  const isInt = isIntegerCurrency(currency);
  const shown = amount && exchangeFormatNumber(amount);
  const placeholder = t('page.Common_Amount');
  const fitting = Math.floor(width / ((shown || placeholder).length * CHARACTER_WIDTH)) || Infinity;
  const rules = {currency, maxAmount, maxLength: digitLimitOf(currency)};
  const {isFocus, clear, handlers} = useMoneyKeys(shown, rules, (text) => onChange(plainAmount(text)));

  return (
    <View style={styles.row}>
      <View style={styles.field} onLayout={({nativeEvent}) => setWidth(nativeEvent.layout.width)}>
        <TextInput
          {...handlers}
          aria-label={label}
          value={fieldText(shown, isInt)}
          inputMode={isInt ? 'numeric' : 'decimal'}
          enterKeyHint="done"
          autoComplete="off"
          autoCorrect={false}
          placeholder={placeholder}
          placeholderTextColor={txtTipColor}
          style={[styles.input, {color: txtDarkColor, fontSize: Math.min(StyleConstants.textMax, fitting)}]}
        />
      </View>
      {isFocus && !!shown && <ClearButton iconSize={20} onPress={clear} />}
      <AllButton theme={theme} onAll={onAll} />
    </View>
  );
}

const AllButton = memo(function AllButton({theme, onAll}: Pick<ExchangeAmountInputProps, 'theme' | 'onAll'>) {
  const {lineColor_01, themeColor} = THEME_PALETTES[theme];
  return (
    <View style={styles.end}>
      {onAll && (
        <>
          <View style={[styles.divider, {backgroundColor: lineColor_01}]} />
          <DebouncedTouchable hitSlop={12} onPress={() => onAll()}>
            <Text style={[styles.all, {color: themeColor}]}>All</Text>
          </DebouncedTouchable>
        </>
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  row: {height: 60, flexDirection: 'row', alignItems: 'center'},
  field: {flex: 1, alignSelf: 'stretch'},
  input: {flex: 1, padding: 0, textAlign: 'right'},
  end: {width: 44, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', paddingLeft: 10},
  divider: {width: 1, height: 20},
  all: {fontSize: StyleConstants.textBig, textDecorationLine: 'underline'},
});
