/*
 * Turns an order's status into an icon, a wording and a colour, and names the kind of order below.
 * The three lookups get the same type, method, status and lock, which keeps them in agreement; a
 * change to one call's arguments belongs in the others too.
 */
import {Image, StyleSheet, View} from 'react-native';
import type {Code} from '@/components/transactions/codeTable';
import {getStatus, getStatusColor, getStatusIcon} from '@/components/transactions/orderStatus';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {Text} from '@/core/look/Text';
import {labelOf} from '../labelsAndLimits';
import {OrderStatusStyles} from './orderStatusStyles';

type OrderStatusCardProps = {
  theme: ThemeKey;
  /** The kind of order. */
  title: string;
  /** The same status reads differently by type and method. */
  type: number;
  /**
   * `OrderScreen` takes this and `type` from the route's entry in `ORDER_KINDS`, while the status
   * and the lock come from the order.
   */
  method: number;
  Status: Code;
  IsLock: Code;
};

/** How an order stands, and what kind it is. */
export function OrderStatusCard({theme, title, type, method, Status, IsLock}: OrderStatusCardProps) {
  // May come back empty. The icon's frame of 20 by 20 is rendered even so, which keeps the wording
  // in its place.
  const statusIcon = getStatusIcon(type, method, Status, IsLock);
  const statusTitle = getStatus(type, method, Status, IsLock);
  const color = getStatusColor({TransactionType: type, TransactionMethod: method, Status, isLock: IsLock, theme});
  return (
    <View style={[styles.card, {backgroundColor: THEME_PALETTES[theme].bgColor}]}>
      <View style={OrderStatusStyles.row}>
        <View style={styles.icon}>{!!statusIcon && <Image aria-hidden source={statusIcon} style={styles.icon} />}</View>
        {!!statusTitle && <Text style={[styles.text, styles.status, {color}]}>{statusTitle}</Text>}
      </View>
      <View style={styles.kind}>
        <Text style={[styles.text, OrderStatusStyles.grey(theme)]}>{labelOf('page.Order_Type')}</Text>
        <Text style={[styles.text, OrderStatusStyles.rest, OrderStatusStyles.dark(theme)]}>{title}</Text>
      </View>
    </View>
  );
}

/**
 * `flexShrink` lets a long status wrap beside the icon instead of running out of the row.
 */
const styles = StyleSheet.create({
  card: {paddingVertical: 8, paddingHorizontal: StyleConstants.designSpace},
  icon: {width: 20, height: 20},
  text: {fontSize: StyleConstants.textNormal},
  status: {flexShrink: 1, marginLeft: 5},
  kind: {flexDirection: 'row', gap: 3, marginTop: 8},
});
