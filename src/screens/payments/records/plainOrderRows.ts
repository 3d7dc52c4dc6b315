import {MoneyFormat} from '@/components/money/moneyFormat';
import {isOneOf, sameCode} from '@/components/transactions/codeTable';
import {getStatus} from '@/components/transactions/orderStatus';
import {TransactionCategory, TransactionMethod} from '@/components/transactions/transactionTypes';
import type {OrderDetail} from '@/domain/orders/orderParams';
import {t, type TextKey} from '@/i18n';
import {appRecord} from '@/platform/appRecord';

const SUCCESSFUL = 1;
export const FAILED = 2;

type Row = [label: TextKey, detail: string | null | undefined];

export function plainRowsOf(order: OrderDetail, currency: string): Row[] {
  const {TransactionType: type, TransactionMethod: method, Status} = order;
  const isOnline = sameCode(method, TransactionMethod.Online);
  const topUpWay = isOnline ? 'page.Wallet_FastIn' : 'page.Wallet_BankIn';
  const hasCreator = !isOnline || isOneOf(Status, [SUCCESSFUL, FAILED]);
  const rows: (Row | false)[] = [
    ['page.Bank', order.BankCode],
    !isOnline && ['page.Bank_User_Name', order.BankAccountName],
    !isOnline && ['page.Bank_Account', order.BankCard],
    ['page.Order_Type', t(sameCode(type, TransactionCategory.TopUp) ? topUpWay : 'page.Wallet_Out')],
    ['page.Common_Amount', MoneyFormat.formatMoneyShow(order.TransferAmount, currency)],
    ['page.Common_Charge02', MoneyFormat.formatMoneyShow(order.ServiceCharge ?? 0, currency)],
    ['page.Common_Status', getStatus(type, method, Status)],
    ['page.Common_Time', order.ApplyDate],
    hasCreator && ['page.Common_CreatedBy', `[${appRecord.name.toUpperCase()}]`],
  ];
  return rows.filter((row) => row !== false);
}
