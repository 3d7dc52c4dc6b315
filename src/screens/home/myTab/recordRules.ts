import type {Code} from '@/components/transactions/codeTable';
import type {TransferRecord, WalletOrder} from '@/components/transactions/records';
import {hasOrders, isTopAgent, type Role} from '@/core/config/roles';
import type {TextKey} from '@/i18n';

export const RECORD_TITLES = {
  orders: 'page.Order',
  transactions: 'page.Transfer_Record',
} as const satisfies Record<string, TextKey>;

export type RecordKind = keyof typeof RECORD_TITLES;

export type RunningOrder = WalletOrder & {OrderCode?: Code};

/** A list is empty until it has been read, and null when the reading found nothing. */
export type RecordsState = {
  /** The chosen tab. */
  selIndex: number;
  CashOrder: RunningOrder[] | null;
  TransList: TransferRecord[] | null;
  /** The last reading failed. */
  canReload: boolean;
};

export const UNREAD_RECORDS: RecordsState = {selIndex: 0, CashOrder: [], TransList: [], canReload: false};

export const recordTabs = (user: Role): RecordKind[] =>
  isTopAgent(user) ? ['transactions'] : ['orders', 'transactions'];

export const chosenKind = (user: Role, selIndex: number) => recordTabs(user)[selIndex] ?? 'transactions';

type ShownRecords =
  | {kind: 'orders'; rows: RunningOrder[]}
  | {kind: 'transactions'; rows: TransferRecord[]}
  | {kind: 'none'; canRetry: boolean};

export function shownRecords(user: Role, {selIndex, CashOrder, TransList, canReload}: RecordsState): ShownRecords {
  if (chosenKind(user, selIndex) === 'transactions') {
    return TransList ? {kind: 'transactions', rows: TransList} : {kind: 'none', canRetry: false};
  }
  return CashOrder ? {kind: 'orders', rows: hasOrders(user) ? CashOrder : []} : {kind: 'none', canRetry: canReload};
}
