import {TransactionCategory, TransactionMethod} from '@/components/transactions/transactionTypes';
import {channelOf, WALLET_CHANNEL_CODES, type ChannelKind} from '@/domain/wallet/channels';
import {t} from '@/i18n';

type ChannelKey = keyof typeof WALLET_CHANNEL_CODES;

const BY_BANK: ChannelKey[] = ['IN_BANK', 'OUT', 'IN_BANK_VIP'];

const CHANNELS: Partial<Record<string, ChannelKey[]>> = {
  THB: ['IN_QR_TH3', 'IN_QR_TH2', 'IN_LUCK_PAY', 'IN_QR_TH4', 'IN_BANK', 'OUT', 'IN_BANK_SCAN', 'IN_BANK_VIP'],
  IDR: ['IN_FAST_ID', ...BY_BANK],
  VND: ['IN_FAST_VN', 'IN_FAST_MOMO', 'IN_QR_VN', ...BY_BANK, 'IN_FAST_ZALO'],
  MYR: ['IN_FAST_EZ', 'IN_FAST_MY', 'IN_FAST_MY4', 'IN_FAST_MY5', 'IN_FAST_MY3', ...BY_BANK],
  USD: ['IN_USDT', 'OUT_USDT'],
};
const OTHER_CHANNELS: ChannelKey[] = ['IN_FAST_MY', ...BY_BANK];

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

const channelsOf = (currency: string) =>
  (CHANNELS[currency] ?? OTHER_CHANNELS).map((key) => channelOf(WALLET_CHANNEL_CODES[key]));

export const channelTitles = (currency: string) => [
  t('page.Common_Type_All'),
  ...channelsOf(currency).map(({title}) => title()),
];

export const PROGRESS_QUERY = {TransactionType: -1, TransactionMethod: -1, ActionDate: ''};

export function historyQuery({Currency, channel, month}: OrderFilters) {
  const chosen = channelsOf(Currency)[channel - 1];
  const [TransactionType, method] = chosen ? ORDERS_OF[chosen.kind] : [0, -1];
  const PaymentPlatform = chosen?.PaymentPlatform ?? null;
  return {TransactionType, TransactionMethod: method, ActionDate: `20${month}`, PaymentPlatform, Currency};
}
