import type {StyleProp, TextStyle} from 'react-native';
import type {Absent, Amount} from '@/components/money/amount';
import {Note} from '@/components/money/Note';
import type {ThemeKey} from '@/core/look/palettes';
import {resultText} from '@/i18n';
import {isBeyond} from './largeAmount';
import {REFUSED} from './refusals';

type ShortageNoteProps = {theme: ThemeKey; balance: Amount | Absent; amount: Amount; style?: StyleProp<TextStyle>};

/** Says why the button is grey once the balance has fallen below what was typed. */
export const ShortageNote = ({theme, balance, amount, style}: ShortageNoteProps) =>
  isBeyond(balance, amount) && <Note theme={theme} label="" figure={resultText(REFUSED.balanceTooLow)} style={style} />;
