import {t} from '@/i18n';
import {codeTable, sameCode, type Code} from './codeTable';
import {onlineTopUp, withdrawalThrough} from './paymentChannels';
import {addsCredit, type Movement, type Viewed, type WalletOrder} from './records';
import {TransactionCategory, TransactionMethod, WITHDRAWAL_CATEGORIES} from './transactionTypes';

export const creditChangeTitle = (change: Viewed<Movement>) =>
  t(addsCredit(change) ? 'page.C_Score' : 'page.Wallet_Out');

type TitledOrder = Viewed<WalletOrder> & {method: Code};

const topUpTitle = ({data, method}: TitledOrder) =>
  sameCode(method, TransactionMethod.Bank)
    ? t('page.Wallet_BankIn')
    : onlineTopUp(data.PaymentPlatform, data.Currency).title();

const withdrawalTitle = ({data}: TitledOrder) => withdrawalThrough(data.PaymentPlatform).title();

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
