import type {StyleProp, TextStyle} from 'react-native';
import {Note} from '@/components/money/Note';
import type {ThemeKey} from '@/core/look/palettes';
import {resultText} from '@/i18n';
import {REFUSED} from './refusals';

type ShortageNoteProps = {theme: ThemeKey; isShort: boolean; style?: StyleProp<TextStyle>};

/** Says why the button is grey once the balance has fallen below what was typed. */
export const ShortageNote = ({theme, isShort, style}: ShortageNoteProps) =>
  isShort && <Note theme={theme} label="" figure={resultText(REFUSED.balanceTooLow)} style={style} />;
