import type {ReactNode} from 'react';
import {StyleSheet, View, type ViewProps} from 'react-native';
import {StyleConstants} from '@/core/look/styleConstants';
import {Text} from '@/core/look/Text';
import {useShrinkToFit} from '@/platform/views/useShrinkToFit';
import {PinKeypadStyles} from './pinKeypadStyles';

/** What a PIN is asked for. The texts come translated and formatted. */
export type Payment = {
  /** What is being paid. */
  subTitle?: string;
  /** In brackets behind `subTitle`, unless `subCurrency` is given. */
  currency?: string;
  /** Small and grey before the amount. */
  subCurrency?: string;
  /** Under the subtitle; shown while a new PIN is chosen too. */
  subContent?: ReactNode;
  /** The total, fee included. */
  amount?: string | number;
  /** A line under the amount. */
  about?: string;
  /** Above the fee. */
  exchangeRate?: string;
  /** The fee's label, without which there is no fee line. */
  extra?: string;
  extraCharge?: string | number;
  /** The rate's label, without which there is no rate line. */
  rate?: string;
  rateValue?: string;
  /** Behind the rate, such as its limits. */
  rateValueExtra?: string;
};

const LONGEST_LARGE_AMOUNT = 10;

type PaymentLinesProps = Payment & {onAmountLayout?: ViewProps['onLayout']};

export function PaymentLines({onAmountLayout, ...payment}: PaymentLinesProps) {
  const {subTitle, currency, subCurrency, about, exchangeRate, extra, rate} = payment;
  const amount = String(payment.amount ?? '');
  return (
    <>
      {!!subTitle && (
        <Text style={PinKeypadStyles.pt_reset_title}>
          {currency && !subCurrency ? `${subTitle}(${currency})` : subTitle}
        </Text>
      )}
      {payment.subContent}
      {!!amount && <AmountRow amount={amount} currency={subCurrency} onLayout={onAmountLayout} />}
      {!!about && <Text style={styles.note}>{about}</Text>}
      {Boolean(exchangeRate || extra || rate) && (
        <View style={styles.fees}>
          {!!exchangeRate && <Text style={styles.note}>{exchangeRate}</Text>}
          {!!extra && (
            <Text style={styles.note}>
              {extra} <Text style={styles.red}>{payment.extraCharge}</Text>
            </Text>
          )}
          {!!rate && (
            <View style={styles.rate}>
              <Text style={styles.note}>
                {rate}
                <Text style={styles.red}>{payment.rateValue}</Text>
              </Text>
              <Text style={styles.note}>{payment.rateValueExtra}</Text>
            </View>
          )}
        </View>
      )}
    </>
  );
}

type AmountRowProps = Pick<ViewProps, 'onLayout'> & {amount: string; currency?: string};

function AmountRow({amount, currency, onLayout}: AmountRowProps) {
  return (
    <View onLayout={onLayout} style={styles.amountRow}>
      {!!currency && <Text style={styles.currency}>{currency}</Text>}
      <Text
        {...useShrinkToFit(amount, 0.5)}
        style={[styles.amount, amount.length > LONGEST_LARGE_AMOUNT && styles.long]}
      >
        {amount}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  amountRow: {maxWidth: '100%', flexDirection: 'row', alignItems: 'baseline', gap: 5, paddingTop: 4},
  currency: {flexShrink: 0, fontSize: StyleConstants.textSmall, color: StyleConstants.grayColor},
  amount: {
    flexShrink: 1,
    fontSize: StyleConstants.textMax,
    lineHeight: 37,
    fontWeight: 'bold',
    color: StyleConstants.darkColor,
  },
  long: {fontSize: 26, lineHeight: 28},
  fees: {alignSelf: 'stretch', alignItems: 'center', gap: 3},
  // Limits that do not fit go to the next line together.
  rate: {maxWidth: '100%', flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center'},
  note: {fontSize: StyleConstants.textSmaller, color: StyleConstants.grayColor, textAlign: 'center'},
  red: {color: StyleConstants.redColor},
});
