import type {ReactNode} from 'react';
import {StyleSheet, type StyleProp, type TextStyle} from 'react-native';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {Text} from '@/core/look/Text';

type NoteProps = {
  theme: ThemeKey;
  /** Shown as it is, with its colon and currency. */
  label: string;
  /** In red. */
  figure?: string;
  /** They follow the figure. */
  children?: ReactNode;
  style?: StyleProp<TextStyle>;
};

/** A small line about money: a fee, a limit, a balance. */
export function Note({theme, label, figure, children, style}: NoteProps) {
  const {txtGrayColor, txtRedColor} = THEME_PALETTES[theme];
  return (
    <Text style={[styles.note, {color: txtGrayColor}, style]}>
      {label}
      <Text style={{color: txtRedColor}}>{figure}</Text>
      {children}
    </Text>
  );
}

export const NOTE_HEIGHT = 24;

const styles = StyleSheet.create({note: {fontSize: StyleConstants.textSmall, lineHeight: NOTE_HEIGHT}});
