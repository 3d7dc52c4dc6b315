import {Fragment} from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {MoneyEye} from '@/components/money/MoneyEye';
import {inFull} from '@/components/money/moneyFormat';
import {DebouncedTouchable} from '@/core/look/DebouncedTouchable';
import {IMAGES} from '@/core/look/images';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {SvgIcon} from '@/core/look/SvgIcon';
import {Text} from '@/core/look/Text';
import {t} from '@/i18n';
import {balanceText} from '../balanceText';
import {DOLLARS, type Totals} from './currencyWallets';

const LONGEST_IN_COLUMN = 9;

type Entry = {icon: string; title: string; onPress: () => void};
type TotalsCardProps = {theme: ThemeKey; totals: Totals; showMoney: boolean; onEye: () => void; entries: Entry[]};

/** The worth of all wallets, with the ways in and out below it. */
export function TotalsCard({theme, totals, showMoney, onEye, entries}: TotalsCardProps) {
  const {themeColor, btnColor, bgColor_01, lineColor_01, txtDarkColor} = THEME_PALETTES[theme];
  const ink = {color: btnColor};
  const parts = [
    {label: t('page.Common_Cash'), amount: totals.CashBalance},
    {label: t('page.Common_Chips'), amount: totals.RewardBalance},
  ];
  const isStacked = parts.some(({amount}) => inFull(amount, DOLLARS).length > LONGEST_IN_COLUMN);

  return (
    <View style={[styles.box, {backgroundColor: bgColor_01}]}>
      <View style={[styles.card, {backgroundColor: themeColor}]}>
        <Image aria-hidden source={IMAGES.vq_wallet_bg} style={styles.picture} />
        <View style={styles.row}>
          <Text style={[styles.label, ink]}>{`${t('page.Wallet_Amount_All')}(${DOLLARS})`}</Text>
          <MoneyEye showMoney={showMoney} size={22} color={btnColor} onPress={onEye} />
        </View>
        <Text numberOfLines={1} style={[styles.total, ink]}>
          {balanceText(totals.SummaryTotal, DOLLARS, showMoney)}
        </Text>
        <View style={!isStacked && styles.row}>
          {parts.map(({label, amount}) => (
            <View key={label} style={[styles.row, isStacked ? styles.stacked : styles.half]}>
              <Text style={[styles.label, ink]}>{label}</Text>
              <Text style={[styles.amount, ink]}>{balanceText(amount, DOLLARS, showMoney)}</Text>
            </View>
          ))}
        </View>
      </View>
      <View style={styles.entries}>
        {entries.map(({icon, title, onPress}, index) => (
          <Fragment key={index}>
            {index > 0 && <View style={[styles.divider, {backgroundColor: lineColor_01}]} />}
            <DebouncedTouchable style={styles.entry} onPress={() => onPress()}>
              <SvgIcon name={icon} size={24} color={themeColor} />
              <Text numberOfLines={1} style={[styles.label, {color: txtDarkColor}]}>
                {title}
              </Text>
            </DebouncedTouchable>
          </Fragment>
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  box: {margin: StyleConstants.designSpace_Big, marginBottom: 0, borderRadius: 10},
  card: {padding: 15, borderRadius: 10, overflow: 'hidden'},
  picture: {position: 'absolute', top: 0, right: 0, width: 120, height: 120},
  row: {flexDirection: 'row', alignItems: 'center', gap: 8},
  half: {flex: 1},
  stacked: {justifyContent: 'space-between', marginTop: 4},
  label: {flexShrink: 1, fontSize: StyleConstants.textSmall},
  total: {marginVertical: 12, fontSize: 30, fontWeight: '500'},
  amount: {fontSize: StyleConstants.textBig},
  entries: {flexDirection: 'row', alignItems: 'center'},
  entry: {flex: 1, alignItems: 'center', gap: 4, paddingVertical: 12, paddingHorizontal: 4},
  divider: {width: 1, height: 20},
});
