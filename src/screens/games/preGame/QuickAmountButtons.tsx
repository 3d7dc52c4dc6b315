import {memo} from 'react';
import {StyleSheet, View} from 'react-native';
import {DeviceInfo} from '@/core/basics/deviceInfo';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {Text} from '@/core/look/Text';
import {Touchable} from '@/core/look/Touchable';
import {quickAmountsOf, quickLabel} from './amountModel';

type QuickAmountButtonsProps = {
  theme: ThemeKey;
  currency: string;
  disabled?: boolean;
  callback: (amount: number) => void;
};

/** Every press counts, however quick: they add up. */
export const QuickAmountButtons = memo(function QuickAmountButtons(props: QuickAmountButtonsProps) {
  const {theme, currency, disabled, callback} = props;
  const {bgColor, txtDarkColor, txtTipColor} = THEME_PALETTES[theme];
  return (
    <View style={styles.row}>
      {quickAmountsOf(currency).map((amount) => (
        <Touchable
          key={amount}
          activeOpacity={0.6}
          disabled={disabled}
          style={[styles.button, {backgroundColor: bgColor}]}
          onPress={() => callback(amount)}
        >
          <Text numberOfLines={1} style={[styles.label, {color: disabled ? txtTipColor : txtDarkColor}]}>
            {quickLabel(amount)}
          </Text>
        </Touchable>
      ))}
    </View>
  );
});

const {deviceWidth, isPad} = DeviceInfo;

const styles = StyleSheet.create({
  row: {flexDirection: 'row', justifyContent: 'center', gap: isPad ? 16 : 10, marginTop: 15},
  button: {
    width: Math.min((deviceWidth - 70) / 6, isPad ? 72 : 55),
    height: 40,
    justifyContent: 'center',
    borderRadius: 5,
  },
  label: {fontSize: StyleConstants.textSmall, textAlign: 'center'},
});
