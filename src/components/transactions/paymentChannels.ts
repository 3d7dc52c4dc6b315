import type {ImageName} from '@/core/look/images';
import type {Sparse} from '@/core/store/userRecord';
import {t, type TextKey} from '@/i18n';
import type {Code} from './codeTable';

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
  /** As the server names it. */
  Code: string;
  kind: ChannelKind;
  title: () => string;
  icon: ImageName;
  flag: PendingFlag;
  /** What its orders carry, where it pays through another company. */
  PaymentPlatform?: string;
  /** The currencies in which orders can be filtered by it, `OTHER` for those without channels of their own. */
  filterOf?: readonly string[];
  /** Its orders show it in place of their bank. */
  isBank?: boolean;
};

const OTHER = 'other';
const BY_BANK = ['THB', 'IDR', 'VND', 'MYR', OTHER];

const text = (key: TextKey) => () => t(key);
const numbered = (name: string, channel: number) => `${name} (${t('page.Common_Channel')}${channel})`;
const instant = (channel: number) => () => numbered(t('page.Wallet_FastIn'), channel);
const promptPay = (channel: number) => () => numbered('PromptPay', channel);

/** The channels in the order of the filter. All that the app shows of a channel comes from here. */
// prettier-ignore
const WALLET_CHANNEL_CODES = {
  IN_QR_TH3: {Code: 'ThbQrTopup3', kind: 'qr', title: promptPay(1), icon: 'vq_transfer_ezpay_in', flag: 'IsEzPayRechargeRecord', PaymentPlatform: 'EZPAY', filterOf: ['THB']},
  IN_QR_TH2: {Code: 'ThbQrTopup2', kind: 'qr', title: promptPay(2), icon: 'vq_transfer_allpay_in', flag: 'IsQrPayRechargeRecord', PaymentPlatform: 'QRPAY', filterOf: ['THB']},
  IN_QR_TH1: {Code: 'ThbQrTopup1', kind: 'qr', title: promptPay(3), icon: 'vq_transfer_fast_in', flag: 'IsThQrRechargeRecord', PaymentPlatform: 'QRTHPAY'},
  IN_LUCK_PAY: {Code: 'LuckyPay', kind: 'qr', title: promptPay(3), icon: 'vq_transfer_lucky_in', flag: 'IsLuckyPayRechargeRecord', PaymentPlatform: 'LUCKYPAY', filterOf: ['THB']},
  IN_QR_TH4: {Code: 'NewEzPay', kind: 'qr', title: promptPay(4), icon: 'vq_transfer_ezpay_in', flag: 'IsNewEzPayRechargeRecord', PaymentPlatform: 'NEZPAY', filterOf: ['THB']},
  IN_FAST_ID: {Code: 'IdrFastTopUp', kind: 'fast', title: text('page.Wallet_FastIn'), icon: 'vq_transfer_s99_in', flag: 'IsOnlineRechargeRecord', PaymentPlatform: 'S99PAY', filterOf: ['IDR']},
  IN_FAST_VN: {Code: 'VndFastTopUp', kind: 'fast', title: text('page.Wallet_FastIn'), icon: 'vq_transfer_fast_in', flag: 'IsOnlineRechargeRecord', PaymentPlatform: 'S99PAY', filterOf: ['VND']},
  IN_FAST_MOMO: {Code: 'MoMoFastTopUp', kind: 'qr', title: () => 'MoMo', icon: 'vq_transfer_fast_in', flag: 'IsQrPayRechargeRecord', PaymentPlatform: 'TCMOMOPAY', filterOf: ['VND']},
  IN_QR_VN: {Code: 'VndQrTopup', kind: 'qr', title: text('page.Wallet_In_QR'), icon: 'vq_transfer_fast_in', flag: 'IsQrPayRechargeRecord', PaymentPlatform: 'TCQRPAY', filterOf: ['VND']},
  IN_FAST_EZ: {Code: 'BankEzPay', kind: 'page', title: instant(1), icon: 'vq_transfer_ezpay_in', flag: 'IsBankEzPayRechargeRecord', PaymentPlatform: 'BEZPAY', filterOf: ['MYR']},
  IN_FAST_MY: {Code: 'MyrFastTopUp', kind: 'fast', title: instant(2), icon: 'vq_transfer_s99_in', flag: 'IsOnlineRechargeRecord', PaymentPlatform: 'S99PAY', filterOf: ['MYR', OTHER]},
  IN_FAST_MY4: {Code: 'Paydibs', kind: 'page', title: instant(3), icon: 'vq_transfer_fpx', flag: 'IsPaydibsRechargeRecord', PaymentPlatform: 'PAYDIBS', filterOf: ['MYR'], isBank: true},
  IN_FAST_MY5: {Code: 'PaydibsEWallet', kind: 'page', title: instant(4), icon: 'vq_transfer_tng', flag: 'IsPaydibsEWalletRechargeRecord', PaymentPlatform: 'PAYDIBSEW', filterOf: ['MYR'], isBank: true},
  IN_FAST_MY3: {Code: 'NewBankEzPay', kind: 'page', title: instant(5), icon: 'vq_transfer_ezpay_in', flag: 'IsNewBankEzPayRechargeRecord', PaymentPlatform: 'NBEZPAY', filterOf: ['MYR']},
  IN_BANK: {Code: 'BankOfflineTopUp', kind: 'bank', title: text('page.Wallet_BankIn'), icon: 'vq_transfer_bank_in', flag: 'IsRechargeRecord', filterOf: BY_BANK},
  OUT: {Code: 'Withdraw', kind: 'withdrawal', title: text('page.Wallet_Out'), icon: 'vq_transfer_out', flag: 'IsWithdrawalRecord', filterOf: BY_BANK},
  IN_BANK_SCAN: {Code: 'BankQrOfflineTopUp', kind: 'scan', title: text('page.Wallet_In_Scan'), icon: 'vq_transfer_bank_in', flag: 'IsOfflineQrPayRechargeRecord', filterOf: ['THB']},
  IN_BANK_VIP: {Code: 'VipBankOfflineTopUp', kind: 'vipBank', title: text('page.Wallet_In_Big'), icon: 'vq_transfer_bank_in', flag: 'IsLargeAmountRecharge', filterOf: BY_BANK},
  IN_FAST_ZALO: {Code: 'ZaloFastTopUp', kind: 'qr', title: () => 'Zalo', icon: 'vq_transfer_fast_in', flag: 'IsQrPayRechargeRecord', PaymentPlatform: 'TCZALOPAY', filterOf: ['VND']},
  IN_USDT: {Code: 'BtsePay', kind: 'page', title: text('page.Wallet_In_USDT'), icon: 'vq_transfer_usdt_in', flag: 'IsBtsePayRechargeRecord', PaymentPlatform: 'BTSEPAY', filterOf: ['USD']},
  OUT_USDT: {Code: 'BtseWithdraw', kind: 'usdtWithdrawal', title: text('page.Wallet_Out_USDT'), icon: 'vq_transfer_usdt_in', flag: 'IsWithdrawalRecord', PaymentPlatform: 'BTSEPAY', filterOf: ['USD']},
} satisfies Record<string, Channel>;

const ALL: Channel[] = Object.values(WALLET_CHANNEL_CODES);

/** A code that this version does not know counts as the withdrawal to a bank. */
export const handleInOutDataGet = (code: string): Channel =>
  ALL.find(({Code}) => Code === code) ?? WALLET_CHANNEL_CODES.OUT;

export const isWithdrawalCode = (code: string) => code.includes('Withdraw');

export function filterChannels(currency: string) {
  const channels = ALL.filter(({filterOf}) => filterOf?.includes(currency));
  return channels.length ? channels : ALL.filter(({filterOf}) => filterOf?.includes(OTHER));
}

export const withdrawalThrough = (platform: Code): Channel =>
  platform === WALLET_CHANNEL_CODES.OUT_USDT.PaymentPlatform ? WALLET_CHANNEL_CODES.OUT_USDT : WALLET_CHANNEL_CODES.OUT;

const topUpThrough = (platform: Code) =>
  ALL.find(({PaymentPlatform, kind}) => platform && PaymentPlatform === platform && kind !== 'usdtWithdrawal');

/** One platform serves several currencies, and the server may know more of them than this version. */
export function onlineTopUp(platform: Code, currency?: string | null): Pick<Channel, 'title' | 'icon'> {
  const channel = topUpThrough(platform);
  if (channel && channel.kind !== 'fast') return channel;
  const {title} = currency === 'MYR' ? WALLET_CHANNEL_CODES.IN_FAST_MY : WALLET_CHANNEL_CODES.IN_FAST_VN;
  return {title, icon: (channel ?? WALLET_CHANNEL_CODES.IN_FAST_VN).icon};
}

/** The channel that an order names in place of its bank. */
export function bankChannel(platform: Code) {
  const channel = topUpThrough(platform);
  return channel?.isBank ? channel : undefined;
}
