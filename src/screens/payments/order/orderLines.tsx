// What the order pages are made of, below their two cards.
import {View} from 'react-native';
import {BankCardCell, type BankCardCellProps} from '@/components/bank/BankCardCell';
import {copyText} from '@/components/clipboard/copyText';
import type {Absent, Amount} from '@/components/money/amount';
import {inFull} from '@/components/money/moneyFormat';
import {DebouncedTouchable} from '@/core/look/DebouncedTouchable';
import {ICONS} from '@/core/look/icons';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {SvgIcon} from '@/core/look/SvgIcon';
import {Text} from '@/core/look/Text';
import {useAppSelector} from '@/core/store/hooks';
import type {OrderDetail} from '@/domain/orders/orderParams';
import {t, type TextKey} from '@/i18n';
import {labelOf} from '../labelsAndLimits';
import {hasReason} from './orderKinds';
import {OrderStatusStyles as styles} from './orderStatusStyles';

type Themed = {theme: ThemeKey};

/** `isBelowLine` keeps the distance that a line of text needs. */
export const Separator = ({theme, isBelowLine}: Themed & {isBelowLine?: boolean}) => (
  <View style={styles.separator(theme, isBelowLine ? 15 : 0)} />
);

type LineProps = Themed & {label: string; value?: string | null; tone?: 'dark' | 'red' | 'grey'};

export function Line({theme, label, value, tone = 'dark'}: LineProps) {
  return (
    <Text style={[styles.text, styles.line, styles.grey(theme)]}>
      {label}
      <Text style={styles[tone](theme)}>{value}</Text>
    </Text>
  );
}

type AmountLineProps = Themed &
  Pick<LineProps, 'tone'> & {label: TextKey; currency: string | Absent; amount: Amount | Absent};

export const AmountLine = ({label, currency, amount, ...line}: AmountLineProps) => (
  <Line {...line} label={`${labelOf(label)}${currency ?? ''} `} value={inFull(amount, currency)} />
);

/** The user's own side of the order. */
export function OwnNameLine({theme, label}: Themed & {label: TextKey}) {
  const NickName = useAppSelector(({user}) => user.NickName);
  return <Line theme={theme} label={labelOf(label)} value={NickName} />;
}

/** What the back office has written, in red; a grey word when it has written nothing. */
const noteOf = (text: string | Absent) =>
  text ? ({value: text, tone: 'red'} as const) : ({value: t('page.Common_None'), tone: 'grey'} as const);

export const ReasonLine = ({theme, order}: Themed & {order: OrderDetail}) =>
  hasReason(order) && (
    <Line theme={theme} label={`${labelOf('page.Common_Fail_Reason01')}\n`} {...noteOf(order.FailReason)} />
  );

export function RemarksLine({theme, remarks}: Themed & {remarks: string | Absent}) {
  const {value, tone} = noteOf(remarks);
  return (
    <View style={[styles.row, styles.line]}>
      <Text style={[styles.text, styles.rest, styles.grey(theme)]}>
        {labelOf('page.Muc_Mark')}
        <Text style={styles[tone](theme)}>{value}</Text>
      </Text>
      <CopyButton theme={theme} text={remarks ?? ''} />
    </View>
  );
}

export const CopyButton = ({theme, text}: Themed & {text: string}) => (
  <DebouncedTouchable aria-label={t('page.Common_Copy')} style={styles.copy(theme)} onPress={() => void copyText(text)}>
    <SvgIcon name={ICONS.vq_copy} size={24} color={THEME_PALETTES[theme].themeColor} />
  </DebouncedTouchable>
);

type BankBlockProps = BankCardCellProps & {label: TextKey; holder?: string | null};

/** Where the money comes from or goes to, between two separators. */
export function BankBlock({label, holder, ...card}: BankBlockProps) {
  const {theme} = card;
  return (
    <>
      <Separator theme={theme} />
      <Line theme={theme} label={labelOf(label)} />
      <BankCardCell hasAction={false} style={styles.bank} {...card} />
      {!!holder && (
        <Text numberOfLines={1} style={[styles.text, styles.holder, styles.grey(theme)]}>
          {holder}
        </Text>
      )}
      <Separator theme={theme} />
    </>
  );
}
