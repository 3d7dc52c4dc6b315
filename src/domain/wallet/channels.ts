import {instantTopUpTitle, promptPayTitle} from '@/components/transactions/orderTitles';
import type {ImageName} from '@/core/look/images';
import type {Sparse} from '@/core/store/userRecord';
import {t, type TextKey} from '@/i18n';

export const WALLET_CHANNEL_CODES = {
  IN_QR_TH1: 'ThbQrTopup1',
  IN_QR_TH2: 'ThbQrTopup2',
  IN_QR_TH3: 'ThbQrTopup3',
  IN_QR_TH4: 'NewEzPay',
  IN_LUCK_PAY: 'LuckyPay',
  IN_QR_VN: 'VndQrTopup',
  IN_FAST_MOMO: 'MoMoFastTopUp',
  IN_FAST_ZALO: 'ZaloFastTopUp',
  IN_BANK: 'BankOfflineTopUp',
  IN_BANK_SCAN: 'BankQrOfflineTopUp',
  IN_BANK_VIP: 'VipBankOfflineTopUp',
  IN_FAST_MY: 'MyrFastTopUp',
  IN_FAST_ID: 'IdrFastTopUp',
  IN_FAST_VN: 'VndFastTopUp',
  IN_FAST_EZ: 'BankEzPay',
  IN_FAST_MY3: 'NewBankEzPay',
  IN_FAST_MY4: 'Paydibs',
  IN_FAST_MY5: 'PaydibsEWallet',
  IN_USDT: 'BtsePay',
  OUT: 'Withdraw',
  OUT_USDT: 'BtseWithdraw',
} as const;

type ChannelKey = keyof typeof WALLET_CHANNEL_CODES;

/** A channel that the server offers. `Url` is the payment page of one that has such. */
export type MenuEntry = {Code: string} & Sparse<{Url: string; IsHot: boolean}>;

export type PendingFlag =
  | 'IsThQrRechargeRecord'
  | 'IsQrPayRechargeRecord'
  | 'IsEzPayRechargeRecord'
  | 'IsNewEzPayRechargeRecord'
  | 'IsLuckyPayRechargeRecord'
  | 'IsRechargeRecord'
  | 'IsOfflineQrPayRechargeRecord'
  | 'IsLargeAmountRecharge'
  | 'IsOnlineRechargeRecord'
  | 'IsBankEzPayRechargeRecord'
  | 'IsNewBankEzPayRechargeRecord'
  | 'IsPaydibsRechargeRecord'
  | 'IsPaydibsEWalletRechargeRecord'
  | 'IsBtsePayRechargeRecord'
  | 'IsWithdrawalRecord';

/** True where an order is in progress. */
export type PendingFlags = Partial<Record<PendingFlag, boolean>>;

/** Channels of one kind take the same steps. `page` and `qr` pay on another company's page. */
export type ChannelKind = 'bank' | 'vipBank' | 'scan' | 'fast' | 'page' | 'qr' | 'withdrawal' | 'usdtWithdrawal';

export type Channel = {
  kind: ChannelKind;
  title: () => string;
  icon: ImageName;
  flag: PendingFlag;
  /** What its orders carry, where it pays through another company. */
  PaymentPlatform?: string;
};

type Row = [kind: ChannelKind, title: () => string, icon: ImageName, flag: PendingFlag, PaymentPlatform?: string];

const text = (key: TextKey) => () => t(key);

// prettier-ignore
const ROWS: Record<ChannelKey, Row> = {
  IN_QR_TH1: ['qr', () => promptPayTitle(3), 'vq_transfer_fast_in', 'IsThQrRechargeRecord', 'QRTHPAY'],
  IN_QR_TH2: ['qr', () => promptPayTitle(2), 'vq_transfer_allpay_in', 'IsQrPayRechargeRecord', 'QRPAY'],
  IN_QR_TH3: ['qr', () => promptPayTitle(1), 'vq_transfer_ezpay_in', 'IsEzPayRechargeRecord', 'EZPAY'],
  IN_QR_TH4: ['qr', () => promptPayTitle(4), 'vq_transfer_ezpay_in', 'IsNewEzPayRechargeRecord', 'NEZPAY'],
  IN_LUCK_PAY: ['qr', () => promptPayTitle(3), 'vq_transfer_lucky_in', 'IsLuckyPayRechargeRecord', 'LUCKYPAY'],
  IN_QR_VN: ['qr', text('page.Wallet_In_QR'), 'vq_transfer_fast_in', 'IsQrPayRechargeRecord', 'TCQRPAY'],
  IN_FAST_MOMO: ['qr', () => 'MoMo', 'vq_transfer_fast_in', 'IsQrPayRechargeRecord', 'TCMOMOPAY'],
  IN_FAST_ZALO: ['qr', () => 'Zalo', 'vq_transfer_fast_in', 'IsQrPayRechargeRecord', 'TCZALOPAY'],
  IN_BANK: ['bank', text('page.Wallet_BankIn'), 'vq_transfer_bank_in', 'IsRechargeRecord'],
  IN_BANK_SCAN: ['scan', text('page.Wallet_In_Scan'), 'vq_transfer_bank_in', 'IsOfflineQrPayRechargeRecord'],
  IN_BANK_VIP: ['vipBank', text('page.Wallet_In_Big'), 'vq_transfer_bank_in', 'IsLargeAmountRecharge'],
  IN_FAST_MY: ['fast', () => instantTopUpTitle(2), 'vq_transfer_s99_in', 'IsOnlineRechargeRecord', 'S99PAY'],
  IN_FAST_ID: ['fast', text('page.Wallet_FastIn'), 'vq_transfer_s99_in', 'IsOnlineRechargeRecord', 'S99PAY'],
  IN_FAST_VN: ['fast', text('page.Wallet_FastIn'), 'vq_transfer_fast_in', 'IsOnlineRechargeRecord', 'S99PAY'],
  IN_FAST_EZ: ['page', () => instantTopUpTitle(1), 'vq_transfer_ezpay_in', 'IsBankEzPayRechargeRecord', 'BEZPAY'],
  IN_FAST_MY3: ['page', () => instantTopUpTitle(5), 'vq_transfer_ezpay_in', 'IsNewBankEzPayRechargeRecord', 'NBEZPAY'],
  IN_FAST_MY4: ['page', () => instantTopUpTitle(3), 'vq_transfer_fpx', 'IsPaydibsRechargeRecord', 'PAYDIBS'],
  IN_FAST_MY5: ['page', () => instantTopUpTitle(4), 'vq_transfer_tng', 'IsPaydibsEWalletRechargeRecord', 'PAYDIBSEW'],
  IN_USDT: ['page', text('page.Wallet_In_USDT'), 'vq_transfer_usdt_in', 'IsBtsePayRechargeRecord', 'BTSEPAY'],
  OUT: ['withdrawal', text('page.Wallet_Out'), 'vq_transfer_out', 'IsWithdrawalRecord'],
  OUT_USDT: ['usdtWithdrawal', text('page.Wallet_Out_USDT'), 'vq_transfer_usdt_in', 'IsWithdrawalRecord', 'BTSEPAY'],
};

const KEYS_BY_CODE = new Map<string, string>(Object.entries(WALLET_CHANNEL_CODES).map(([key, code]) => [code, key]));
const isKey = (key: string): key is ChannelKey => key in ROWS;

/** A code that this version does not know counts as the withdrawal to a bank. */
export function channelOf(code: string): Channel {
  const key = KEYS_BY_CODE.get(code);
  const [kind, title, icon, flag, PaymentPlatform] = ROWS[key && isKey(key) ? key : 'OUT'];
  return {kind, title, icon, flag, PaymentPlatform};
}

export const isWithdrawalCode = (code: string) => code.includes('Withdraw');
