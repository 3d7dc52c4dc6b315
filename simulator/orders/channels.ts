import {TransactionCategory as Category} from '../../src/components/transactions/transactionTypes';
import {refuse} from '../area';

export type Channel = {
  Code: string;
  currencies: string[];
  /** Says that one of its orders is in progress. */
  flag: string;
  category: number;
  /** The company that takes the payment; empty for a channel by bank. */
  PaymentPlatform: string;
};

const BANKED = 'MYR THB IDR VND';
/** The app opens these orders itself. Those of the other platforms are opened on their pages. */
export const INTERNET_BANKING = 'S99PAY';
export const USDT_PLATFORM = 'BTSEPAY';

/** In the order of the wallet's menu. */
const ROWS: [Code: string, currencies: string, flag: string, category: number, PaymentPlatform?: string][] = [
  ['BankEzPay', 'MYR', 'IsBankEzPayRechargeRecord', Category.TopUp, 'BEZPAY'],
  ['MyrFastTopUp', 'MYR', 'IsOnlineRechargeRecord', Category.TopUp, INTERNET_BANKING],
  ['Paydibs', 'MYR', 'IsPaydibsRechargeRecord', Category.TopUp, 'PAYDIBS'],
  ['PaydibsEWallet', 'MYR', 'IsPaydibsEWalletRechargeRecord', Category.TopUp, 'PAYDIBSEW'],
  ['NewBankEzPay', 'MYR', 'IsNewBankEzPayRechargeRecord', Category.TopUp, 'NBEZPAY'],
  ['ThbQrTopup3', 'THB', 'IsEzPayRechargeRecord', Category.TopUp, 'EZPAY'],
  ['ThbQrTopup2', 'THB', 'IsQrPayRechargeRecord', Category.TopUp, 'QRPAY'],
  ['LuckyPay', 'THB', 'IsLuckyPayRechargeRecord', Category.TopUp, 'LUCKYPAY'],
  ['ThbQrTopup1', 'THB', 'IsThQrRechargeRecord', Category.TopUp, 'QRTHPAY'],
  ['NewEzPay', 'THB', 'IsNewEzPayRechargeRecord', Category.TopUp, 'NEZPAY'],
  ['IdrFastTopUp', 'IDR', 'IsOnlineRechargeRecord', Category.TopUp, INTERNET_BANKING],
  ['VndFastTopUp', 'VND', 'IsOnlineRechargeRecord', Category.TopUp, INTERNET_BANKING],
  ['VndQrTopup', 'VND', 'IsQrPayRechargeRecord', Category.TopUp, 'TCQRPAY'],
  ['MoMoFastTopUp', 'VND', 'IsQrPayRechargeRecord', Category.TopUp, 'TCMOMOPAY'],
  ['ZaloFastTopUp', 'VND', 'IsQrPayRechargeRecord', Category.TopUp, 'TCZALOPAY'],
  ['BtsePay', 'USD', 'IsBtsePayRechargeRecord', Category.TopUp, USDT_PLATFORM],
  ['BankOfflineTopUp', BANKED, 'IsRechargeRecord', Category.TopUp],
  ['BankQrOfflineTopUp', 'MYR THB', 'IsOfflineQrPayRechargeRecord', Category.ScanTopUp],
  ['VipBankOfflineTopUp', BANKED, 'IsLargeAmountRecharge', Category.VipTopUp],
  ['Withdraw', BANKED, 'IsWithdrawalRecord', Category.Withdrawal],
  ['BtseWithdraw', 'USD', 'IsWithdrawalRecord', Category.Withdrawal, USDT_PLATFORM],
];

export const CHANNELS: Channel[] = ROWS.map(([Code, currencies, flag, category, PaymentPlatform = '']) => ({
  Code,
  currencies: currencies.split(' '),
  flag,
  category,
  PaymentPlatform,
}));

export const channelsIn = (currency: string) => CHANNELS.filter(({currencies}) => currencies.includes(currency));

/** Refuses a channel that the currency does not have. */
export const channelFor = (currency: string, category: number, platform = '') =>
  channelsIn(currency).find((each) => each.category === category && each.PaymentPlatform === platform) ??
  refuse('E100');

const ROUND_SUMS: Partial<Record<string, number>> = {THB: 10, IDR: 5000, VND: 5000};

/** Limits are written in ringgit or dollars, and are round sums of about that worth in the other currencies. */
export const roundSum = (sum: number, currency: string) => sum * (ROUND_SUMS[currency] ?? 1);

export function topUpLimits({category}: Channel, currency: string) {
  const [min, max] = category === Category.VipTopUp ? [5000, 100_000] : [10, 5000];
  return {RecharMinAmount: roundSum(min, currency), RecharMaxAmount: roundSum(max, currency), RechargetCount: -1};
}
