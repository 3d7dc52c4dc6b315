import {filterChannels, type ChannelKind} from '@/components/transactions/paymentChannels';
import {TransactionCategory, TransactionMethod} from '@/components/transactions/transactionTypes';
import {t} from '@/i18n';

const {TopUp, VipTopUp, ScanTopUp, Withdrawal} = TransactionCategory;
const {Bank, Online} = TransactionMethod;

const ORDERS_OF: Record<ChannelKind, [type: number, method: number]> = {
  bank: [TopUp, Bank],
  vipBank: [VipTopUp, Bank],
  scan: [ScanTopUp, Bank],
  fast: [TopUp, Online],
  page: [TopUp, Online],
  qr: [TopUp, Online],
  withdrawal: [Withdrawal, Bank],
  usdtWithdrawal: [Withdrawal, Bank],
};

/** The first of every currency's channels stands for all of them. */
export const ALL_CHANNELS = 0;

export type OrderFilters = {
  /** Empty for all. */
  Currency: string;
  /** A place among the currency's channels. */
  channel: number;
  /** As "25-03". */
  month: string;
};

export const channelTitles = (currency: string) => [
  t('page.Common_Type_All'),
  ...filterChannels(currency).map(({title}) => title()),
];

export const PROGRESS_QUERY = {TransactionType: -1, TransactionMethod: -1, ActionDate: ''};

export function historyQuery({Currency, channel, month}: OrderFilters) {
  const chosen = filterChannels(Currency)[channel - 1];
  const [TransactionType, method] = chosen ? ORDERS_OF[chosen.kind] : [0, -1];
  const PaymentPlatform = chosen?.PaymentPlatform ?? null;
  return {TransactionType, TransactionMethod: method, ActionDate: `20${month}`, PaymentPlatform, Currency};
}
