import {Fragment} from 'react';
import {StyleSheet, View, type StyleProp, type ViewStyle} from 'react-native';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {Text} from '@/core/look/Text';
import {t, type TextKey} from '@/i18n';
import type {Absent, Amount} from './amount';
import {MoneyFormat} from './moneyFormat';

type Figure = {label: TextKey; amount: Amount | Absent};

type CreditFiguresProps = {
  theme: ThemeKey;
  figures: Figure[];
  currency: string;
  abbreviate?: boolean;
  style?: StyleProp<ViewStyle>;
};

const LONGEST_IN_COLUMN = 9;

export const pointsAndChips = (points: Figure['amount'], chips: Figure['amount']): Figure[] => [
  {label: 'page.C_CreditScore', amount: points},
  {label: 'page.Common_Chips', amount: chips},
];

/** A credit user's balances: side by side, or one under the other when one is too long for its column. */
export function CreditFigures({theme, figures, currency, abbreviate = false, style}: CreditFiguresProps) {
  const palette = THEME_PALETTES[theme];
  const values = figures.map(({amount}) => MoneyFormat.formatMoneyShow(amount, currency, abbreviate));
  const isStacked = values.length > 1 && values.some((value) => value.length > LONGEST_IN_COLUMN);
  return (
    <View style={[isStacked ? styles.rows : styles.columns, {backgroundColor: palette.bgColor_01}, style]}>
      {figures.map(({label}, index) => (
        <Fragment key={label}>
          {index > 0 && !isStacked && <View style={[styles.line, {backgroundColor: palette.bgColor_03}]} />}
          <View style={isStacked ? styles.row : styles.column}>
            <Text style={[styles.label, {color: palette.txtGrayColor}]}>{t(label)}</Text>
            <Text style={[styles.value, {color: palette.txtDarkColor}]}>{values[index]}</Text>
          </View>
        </Fragment>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  columns: {flexDirection: 'row', paddingVertical: 15},
  column: {flex: 1, alignItems: 'center', gap: 6},
  line: {width: 1, marginVertical: 6},
  rows: {padding: 15, gap: 8},
  row: {flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 10},
  label: {flexShrink: 1, fontSize: StyleConstants.textSmall},
  value: {fontSize: StyleConstants.textBig1, fontWeight: '500'},
});
