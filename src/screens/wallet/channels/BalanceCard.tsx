import {StyleSheet, View} from 'react-native';
import type {Absent, Amount} from '@/components/money/amount';
import {MoneyEye} from '@/components/money/MoneyEye';
import {CurrencyChip} from '@/components/sheets/CurrencyChip';
import {DeviceInfo} from '@/core/basics/deviceInfo';
import {DebouncedTouchable} from '@/core/look/DebouncedTouchable';
import {ICONS} from '@/core/look/icons';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {SvgIcon} from '@/core/look/SvgIcon';
import {Text} from '@/core/look/Text';
import {t} from '@/i18n';
import {balanceText} from '../balanceText';

type BalanceCardProps = {
  theme: ThemeKey;
  currency: string;
  cash: Amount | Absent;
  chips: Amount | Absent;
  showMoney: boolean;
  onPress: () => void;
  onEye: () => void;
  onCurrency: () => void;
};

export function BalanceCard({theme, currency, cash, chips, showMoney, onPress, onEye, onCurrency}: BalanceCardProps) {
  const {bgColor, bgColor_01, txtDarkColor, txtGrayColor} = THEME_PALETTES[theme];
  const line = (label: string, amount: Amount | Absent) => (
    <View style={styles.line}>
      <Text style={[styles.label, {color: txtGrayColor}]}>{label}</Text>
      <Text numberOfLines={1} style={[styles.amount, {color: txtDarkColor}]}>
        {balanceText(amount, currency, showMoney)}
      </Text>
    </View>
  );

  // The head lies over the card and not inside it: a button hides the buttons inside it from screen readers.
  return (
    <View style={[styles.area, {backgroundColor: bgColor_01}]}>
      <DebouncedTouchable
        activeOpacity={0.8}
        style={[styles.card, {backgroundColor: bgColor}]}
        onPress={() => onPress()}
      >
        <View style={styles.lines}>
          {line(t('page.Common_Cash'), cash)}
          {line(t('page.Common_Chips'), chips)}
        </View>
        <SvgIcon name={ICONS.vq_next} size={12} color={txtGrayColor} />
      </DebouncedTouchable>
      <View style={styles.head}>
        <Text style={[styles.title, {color: txtDarkColor}]}>{t('page.Wallet_Currency')}</Text>
        <MoneyEye showMoney={showMoney} color={txtDarkColor} style={styles.eye} onPress={onEye} />
        <CurrencyChip
          theme={theme}
          currency={currency}
          hasBorder
          hasIcon
          style={{backgroundColor: bgColor_01}}
          onPress={onCurrency}
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  area: {paddingVertical: 15, paddingHorizontal: 10},
  card: {
    height: 135,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingTop: 52,
    paddingBottom: 15,
    paddingLeft: 20,
    paddingRight: 10,
    borderRadius: 10,
  },
  head: {
    position: 'absolute',
    top: 30,
    left: 30,
    right: 25,
    flexDirection: 'row',
    alignItems: 'center',
    pointerEvents: 'box-none',
  },
  title: {flexShrink: 1, fontSize: StyleConstants.textBig, pointerEvents: 'none'},
  eye: {marginLeft: 10, marginRight: 'auto'},
  lines: {flex: 1, gap: 6},
  line: {flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 10},
  label: {fontSize: StyleConstants.textSmall},
  amount: {
    flexShrink: 1,
    fontSize: StyleConstants.textBigger,
    fontWeight: DeviceInfo.deviceOS === 'ios' ? '500' : '400',
  },
});
