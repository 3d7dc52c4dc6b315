import {StyleSheet} from 'react-native';
import {Note} from '@/components/money/Note';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {Text} from '@/core/look/Text';
import type {TextKey} from '@/i18n';
import {labelOf} from './labelsAndLimits';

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
  const plain = isPlain && {color: THEME_PALETTES[theme].txtDarkColor};
  return (
    <Note theme={theme} label={`• ${labelOf(label)}`} figure={isPlain ? undefined : value} style={[styles.line, plain]}>
      {isPlain ? <Text>{value}</Text> : note}
    </Note>
  );
}

const styles = StyleSheet.create({
  line: {marginHorizontal: StyleConstants.designSpace},
});
