import {t} from '@/i18n';
import {codeTable, sameCode, type Code} from './codeTable';
import {addsCredit, type Movement, type Viewed, type WalletOrder} from './records';
import {TransactionCategory, TransactionMethod, WITHDRAWAL_CATEGORIES} from './transactionTypes';

const withChannel = (name: string, channel: number) => `${name} (${t('page.Common_Channel')}${channel})`;

export const instantTopUpTitle = (channel: number) => withChannel(t('page.Wallet_FastIn'), channel);
export const promptPayTitle = (channel: number) => withChannel('PromptPay', channel);
export const creditChangeTitle = (change: Viewed<Movement>) =>
  t(addsCredit(change) ? 'page.C_Score' : 'page.Wallet_Out');

const onlineTitleRule = codeTable<(order: WalletOrder) => string>(
  [
    [['BEZPAY'], () => instantTopUpTitle(1)],
    [['PAYDIBS'], () => instantTopUpTitle(3)],
    [['PAYDIBSEW'], () => instantTopUpTitle(4)],
    [['NBEZPAY'], () => instantTopUpTitle(5)],
    [['EZPAY'], () => promptPayTitle(1)],
    [['QRPAY'], () => promptPayTitle(2)],
    [['QRTHPAY', 'LUCKYPAY'], () => promptPayTitle(3)],
    [['NEZPAY'], () => promptPayTitle(4)],
    [['TCQRPAY'], () => t('page.Wallet_In_QR')],
    [['TCMOMOPAY'], () => 'MoMo'],
    [['TCZALOPAY'], () => 'Zalo'],
    [['BTSEPAY'], () => t('page.Wallet_In_USDT')],
  ],
  ({Currency}) => (Currency === 'MYR' ? instantTopUpTitle(2) : t('page.Wallet_FastIn')),
);

type TitledOrder = Viewed<WalletOrder> & {method: Code};

const topUpTitle = ({data, method}: TitledOrder) =>
  sameCode(method, TransactionMethod.Bank) ? t('page.Wallet_BankIn') : onlineTitleRule(data.PaymentPlatform)(data);

const withdrawalTitle = ({data}: TitledOrder) =>
  t(data.PaymentPlatform === 'BTSEPAY' ? 'page.Wallet_Out_USDT' : 'page.Wallet_Out');

const titleRule = codeTable<(order: TitledOrder) => string>(
  [
    [[TransactionCategory.TopUp], topUpTitle],
    [WITHDRAWAL_CATEGORIES, withdrawalTitle],
    [[TransactionCategory.CreditChange], creditChangeTitle],
    [[TransactionCategory.VipTopUp], () => t('page.Wallet_In_Big')],
    [[TransactionCategory.ScanTopUp], () => t('page.Wallet_In_Scan')],
  ],
  () => t('page.Wallet_Out'),
);

/** An order's title. Type and method are given apart, because the status screens read every order as their own kind. */
export const getType = (type: Code, method: Code, data: WalletOrder = {}, userCode?: Code, userType?: Code) =>
  titleRule(type)({data, method, userCode, userType});
