import type {ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';
import {DebouncedTouchable} from '@/core/look/DebouncedTouchable';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {Text} from '@/core/look/Text';

/** Of order rows and record rows alike, the line below them included. */
const MOVEMENT_ROW_HEIGHT = 67;
const PICTURE_SIZE = 42;

type MovementRowProps = {
  theme: ThemeKey;
  picture: ReactNode;
  title: string;
  /** Stands at the right of the title. */
  mark: ReactNode;
  /** What a screen reader says for `mark`. */
  markLabel: string | undefined;
  date: string | null | undefined;
  currency: string | null | undefined;
  amount: string;
  amountColor: string;
  backgroundColor: string;
  /** Without it the row has no line. */
  lineColor: string | undefined;
  onPress: () => void;
};

/** The layout that `OrderCell` and `TransferCell` share. Where room is short the date gives way, never the amount. */
export function MovementRow(props: MovementRowProps) {
  const {theme, picture, title, mark, markLabel, date, currency, amount, backgroundColor, lineColor} = props;
  const palette = THEME_PALETTES[theme];
  const money = [currency, amount].filter(Boolean).join(' ');
  return (
    <DebouncedTouchable
      aria-label={[title, money, markLabel, date].filter(Boolean).join(', ')}
      activeOpacity={0.8}
      onPress={props.onPress}
      style={[styles.row, {backgroundColor}]}
    >
      <View aria-hidden>{picture}</View>
      <View style={styles.lines}>
        <View style={styles.line}>
          <Text numberOfLines={1} style={[styles.title, {color: palette.txtDarkColor}]}>
            {title}
          </Text>
          {mark}
        </View>
        <View style={styles.line}>
          <Text numberOfLines={1} style={[styles.date, {color: palette.txtGrayColor}]}>
            {date}
          </Text>
          <Text numberOfLines={1} style={[styles.amount, {color: props.amountColor}]}>
            {!!currency && <Text style={styles.currency}>{currency} </Text>}
            {amount}
          </Text>
        </View>
      </View>
      {!!lineColor && <View style={[styles.separator, {backgroundColor: lineColor}]} />}
    </DebouncedTouchable>
  );
}

export const roundPicture = {width: PICTURE_SIZE, height: PICTURE_SIZE, borderRadius: PICTURE_SIZE / 2};

const inset = StyleConstants.designSpace;

const styles = StyleSheet.create({
  row: {height: MOVEMENT_ROW_HEIGHT, paddingHorizontal: inset, flexDirection: 'row', alignItems: 'center', gap: inset},
  lines: {flex: 1, gap: 8},
  line: {minHeight: 20, flexDirection: 'row', alignItems: 'center', gap: 6},
  title: {flex: 1, fontSize: StyleConstants.textNormal},
  date: {flex: 1, fontSize: StyleConstants.textMin},
  amount: {flexShrink: 0, fontSize: StyleConstants.textBig},
  currency: {fontSize: StyleConstants.textMin},
  separator: {position: 'absolute', left: PICTURE_SIZE + 2 * inset, right: 0, bottom: 0, height: 1},
});
