import {StyleSheet} from 'react-native';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {Text} from '@/core/look/Text';
import type {TextKey} from '@/i18n';
import {labelOf} from './moneyTexts';

export type Tip = {
  label: TextKey;
  value: string;
  /** In grey behind the value. */
  note?: string;
  /** The whole line is dark: it states a fact, not a limit. */
  isPlain?: boolean;
};

/** One rule of a channel, below its amount field. */
export function TipLine({theme, label, value, note, isPlain}: Tip & {theme: ThemeKey}) {
  const {txtGrayColor, txtDarkColor, txtRedColor} = THEME_PALETTES[theme];
  return (
    <Text style={[styles.line, {color: isPlain ? txtDarkColor : txtGrayColor}]}>
      {`• ${labelOf(label)}`}
      <Text style={!isPlain && {color: txtRedColor}}>{value}</Text>
      {note}
    </Text>
  );
}

const styles = StyleSheet.create({
  line: {marginTop: 8, marginHorizontal: StyleConstants.designSpace, fontSize: StyleConstants.textSmall},
});
