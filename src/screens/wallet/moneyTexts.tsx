import type {ReactNode} from 'react';
import {StyleSheet} from 'react-native';
import type {Absent, Amount} from '@/components/money/amount';
import {HIDDEN_AMOUNT} from '@/components/money/amountTexts';
import {inFull} from '@/components/money/moneyFormat';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {Text} from '@/core/look/Text';

export const balanceText = (amount: Amount | Absent, currency: string | Absent, showMoney: boolean) =>
  showMoney ? inFull(amount, currency) : HIDDEN_AMOUNT;

/** The server's "2025-03-14T20:15:09.123", to the second. */
export const serverTimeText = (date: string | Absent) => (date ?? '').replace('T', ' ').replace(/\..*/, '');

type NoteProps = {theme: ThemeKey; label: string; /** In red. */ figure?: string; children?: ReactNode};

/** A small line of a money form. The children follow the figure. */
export function Note({theme, label, figure, children}: NoteProps) {
  const {txtGrayColor, txtRedColor} = THEME_PALETTES[theme];
  return (
    <Text style={[styles.note, {color: txtGrayColor}]}>
      {label}
      <Text style={{color: txtRedColor}}>{figure}</Text>
      {children}
    </Text>
  );
}

const styles = StyleSheet.create({note: {fontSize: StyleConstants.textSmall, lineHeight: 24}});
