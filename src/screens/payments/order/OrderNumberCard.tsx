/*
 * Shows an order's number, with a button to copy it, and its time. Up to two marks stand before
 * the number, each decided by its own test, so both may show at once. `OrderScreen` passes the
 * label only for the kinds of order that show it.
 */
import {Image, StyleSheet, View} from 'react-native';
import {sameCode, type Code} from '@/components/transactions/codeTable';
import {PLUS_LABEL} from '@/components/transactions/orderStatus';
import {IMAGES} from '@/core/look/images';
import type {ThemeKey} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {Text} from '@/core/look/Text';
import {t} from '@/i18n';
import {CopyButton} from './orderLines';
import {OrderStatusStyles} from './orderStatusStyles';

type OrderNumberCardProps = {
  theme: ThemeKey;
  orderNumber: Code;
  orderTime: string | null | undefined;
  /**
   * Only a number above zero brings the mark: null counts as 0, and undefined becomes NaN, which
   * fails the comparison too.
   */
  adjustmentNumber?: number | null;
  /** The order's `OrderLabel`. */
  label?: Code;
};

export function OrderNumberCard({theme, orderNumber, orderTime, adjustmentNumber, label}: OrderNumberCardProps) {
  const grey = [styles.text, OrderStatusStyles.grey(theme)];
  const dark = [styles.text, OrderStatusStyles.rest, OrderStatusStyles.dark(theme)];
  // The text and the copy button share this string, so what is copied is what is shown. Without
  // the fallback, a missing number would read "null" or "undefined".
  const number = String(orderNumber ?? '');
  return (
    <View style={styles.card}>
      <View style={OrderStatusStyles.row}>
        <Text style={grey}>{`${t('page.Order_ID')}: `}</Text>
        {Number(adjustmentNumber) > 0 && (
          <Image testID="adjusted" source={IMAGES.vq_order_justment} style={styles.mark} />
        )}
        {sameCode(label, PLUS_LABEL) && <Image testID="plus" source={IMAGES.vq_order_plus} style={styles.mark} />}
        <Text style={dark}>{number}</Text>
        <CopyButton theme={theme} text={number} />
      </View>
      <View style={[OrderStatusStyles.row, styles.time]}>
        <Text style={grey}>{`${t('page.Common_Time')}:`}</Text>
        <Text style={dark}>{orderTime}</Text>
      </View>
    </View>
  );
}

/**
 * The card has a minimum height, not a fixed one, so it can grow with larger text.
 */
const styles = StyleSheet.create({
  card: {minHeight: 85, justifyContent: 'center', paddingHorizontal: StyleConstants.designSpace},
  text: {fontSize: StyleConstants.textNormal},
  mark: {width: 15, height: 15, marginRight: 3},
  time: {gap: 5, marginBottom: 10},
});
