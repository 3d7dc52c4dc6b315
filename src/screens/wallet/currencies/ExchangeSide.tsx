import type {ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';
import type {Amount} from '@/components/money/amount';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {Text} from '@/core/look/Text';
import type {CurrencyWallet} from '@/core/store/userRecord';
import {CurrencyMenuChip} from '@/domain/payment/CurrencyMenuChip';
import {t} from '@/i18n';
import {cutText} from './exchangeRules';

type ExchangeSideProps = {
  theme: ThemeKey;
  title: string;
  currency: string;
  currencies: readonly CurrencyWallet[];
  onSelect: (currency: string) => void;
  balance?: Amount | null;
  children: ReactNode;
};

/** What is given, or what is received: the currency, the amount field as the child, and the wallet's balance. */
export function ExchangeSide({title, balance, children, ...chip}: ExchangeSideProps) {
  const {bgColor_01, lineColor_01, txtDarkColor, txtGrayColor} = THEME_PALETTES[chip.theme];
  return (
    <View style={[styles.side, {backgroundColor: bgColor_01}]}>
      <View style={styles.head}>
        <Text style={[styles.title, {color: txtDarkColor}]}>{title}</Text>
        <CurrencyMenuChip {...chip} hasIcon />
      </View>
      {children}
      <View style={[styles.line, {backgroundColor: lineColor_01}]} />
      <Text style={[styles.balance, {color: txtGrayColor}]}>
        {`${t('page.Wallet_Balance')}：${chip.currency} ${cutText(balance, chip.currency)}`}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  side: {paddingHorizontal: StyleConstants.designSpace, paddingTop: 18, paddingBottom: 14},
  head: {flexDirection: 'row', alignItems: 'center'},
  title: {fontSize: StyleConstants.textBig},
  line: {height: 1},
  balance: {marginTop: 10, textAlign: 'right', fontSize: StyleConstants.textSmall},
});
