import {Image, StyleSheet} from 'react-native';
import {useLocale} from '@/core/language/useLocale';
import {IMAGES} from '@/core/look/images';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {isOneOf, sameCode, type Code} from './codeTable';
import {MovementRow, roundPicture} from './MovementRow';
import {ORDER_STATUS, PLUS_LABEL} from './orderStatus';
import {isCreditUser, type WalletOrder} from './records';
import {isNegativeAmount} from './signedAmounts';
import {TransferUtil} from './transferUtil';

type OrderCellProps<Order> = {
  theme: ThemeKey;
  data: Order;
  callback?: (order: Order) => void;
  /** Only for orders that name their payer and payee, as those of the credit area do. */
  userCode?: Code;
  userType?: Code;
  hasLine?: boolean;
};

function badgeOf({AdjustmentNumber, OrderLabel}: WalletOrder) {
  if (Number(AdjustmentNumber) > 0) return IMAGES.vq_order_justment;
  return sameCode(OrderLabel, PLUS_LABEL) ? IMAGES.vq_order_plus : undefined;
}

function amountRole(order: WalletOrder, amount: string) {
  if (isOneOf(order.Status, ORDER_STATUS.cancelled)) return 'txtGrayColor';
  return isNegativeAmount(amount) ? 'txtRedColor' : 'txtDarkColor';
}

export function OrderCell<Order extends WalletOrder>(props: OrderCellProps<Order>) {
  useLocale();
  const {theme, data, callback, userCode, userType, hasLine = true} = props;
  const {TransactionType: type, TransactionMethod: method, Status, IsLock} = data;
  const palette = THEME_PALETTES[theme];
  const AddedBalanceText = data.TransferAmountText || data.AddedBalanceText || data.TransferAmount;
  const amount = TransferUtil.getOrderAmount({data: {...data, AddedBalanceText}, userCode, userType});
  const badge = badgeOf(data);
  const statusIcon = TransferUtil.getStatusIcon(type, method, Status, IsLock);

  return (
    <MovementRow
      theme={theme}
      picture={
        <>
          <Image source={TransferUtil.getOrderIcon(data, userCode, userType)} style={roundPicture} />
          {!!badge && <Image source={badge} style={styles.badge} />}
        </>
      }
      title={TransferUtil.getType(type, method, data, userCode, userType)}
      mark={!!statusIcon && <Image aria-hidden source={statusIcon} style={styles.status} />}
      markLabel={TransferUtil.getStatus(type, method, Status, IsLock)}
      date={data.ApplyDate || data.TransactionDate}
      currency={isCreditUser(userType) ? undefined : data.Currency}
      amount={amount}
      amountColor={palette[amountRole(data, amount)]}
      backgroundColor={palette.bgColor_01}
      lineColor={hasLine ? palette.lineColor_01 : undefined}
      onPress={() => callback?.(data)}
    />
  );
}

const styles = StyleSheet.create({
  badge: {position: 'absolute', top: 0, left: 0, width: 15, height: 15},
  status: {width: 20, height: 20},
});
