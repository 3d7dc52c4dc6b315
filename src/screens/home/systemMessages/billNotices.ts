/*
 * Words a bill for its message: the headline, the card's first line and the amount. The headline
 * takes two lookups, first by push type and then by bill type, and ends in a text key or in a
 * function of the bill. `namedAsTransfer` and `billLine` build on that headline. Amounts go a
 * separate way: `shownAmount` settles the sign and `amountText` formats the result, in that order.
 */
import {exact} from '@/components/money/amount';
import {MoneyFormat} from '@/components/money/moneyFormat';
import {codeTable, isOneOf, sameCode} from '@/components/transactions/codeTable';
import {PLATFORM_NAME} from '@/components/transactions/records';
import {PLAIN_RECORD_TITLES} from '@/components/transactions/recordTitles';
import {
  TransactionCategory,
  TransactionMethod,
  TransactionType as Bill,
  TRANSFER_RECORD_TYPES,
} from '@/components/transactions/transactionTypes';
import {shownLanguage, t, type TextKey} from '@/i18n';
import {PushType} from '../pushTypes';
import {textOf, type ExtendedData} from './systemMessage';

type Headline = TextKey | ((bill: ExtendedData) => string);

const BY_PLATFORM = 1;
const AGENT_TOP_UP = -1;

const namedTopUp = codeTable<TextKey | undefined>(
  [
    [[TransactionCategory.ScanTopUp], 'page.Wallet_In_Scan'],
    [[TransactionCategory.VipTopUp], 'page.Wallet_In_Big'],
  ],
  undefined,
);

/**
 * The transaction type wins over the method: type 9 with method 0 reads as a scan top-up. With no
 * named type, a method other than bank reads as fast.
 */
function orderedTopUp(bill: ExtendedData) {
  const isByBank = sameCode(bill.TransactionMethod, TransactionMethod.Bank);
  return t(namedTopUp(bill.TransactionType) ?? (isByBank ? 'page.Wallet_BankIn' : 'page.Wallet_FastIn'));
}

const bookedTopUp = (bill: ExtendedData) =>
  sameCode(bill.TransactionType, AGENT_TOP_UP) ? t('page.Transfer_Top_Up') : orderedTopUp(bill);

const otherParty = (bill: ExtendedData) =>
  sameCode(bill.OperationType, BY_PLATFORM) ? PLATFORM_NAME : textOf(bill.FullName);

/**
 * Zero, a missing amount and unreadable text all fail the comparison (the last two become NaN), so
 * they take the withdrawal wording.
 */
const creditChange = (added: TextKey) => (bill: ExtendedData) =>
  t(Number(bill.TransactionAmout) > 0 ? added : 'page.Wallet_Out');

/**
 * A function, because a plain string in these tables would be sent through `t` as a key.
 */
const noHeadline = () => '';

const transactionHeadline = codeTable<Headline>(
  [
    [[Bill.Recharge], bookedTopUp],
    [[Bill.CSTransfer], 'page.Wallet_In'],
    [[Bill.CashWithdrawal], 'page.Wallet_Out'],
    [TRANSFER_RECORD_TYPES, otherParty],
    [[Bill.AddOrSubtractCredit], creditChange('page.C_Score')],
    ...PLAIN_RECORD_TITLES,
  ],
  noHeadline,
);

const orderHeadline = codeTable<Headline>(
  [
    [[Bill.Recharge], orderedTopUp],
    [[Bill.CSTransfer], 'page.Wallet_In'],
    [[Bill.CashWithdrawal], 'page.Wallet_Out'],
    [[Bill.AddOrSubtractCredit], creditChange('page.Wallet_BankIn')],
  ],
  noHeadline,
);

/**
 * The fallback returns a function as the tables do, since its result is called with the bill type
 * straight away: push type 4 ends in `noHeadline` and so in ''.
 */
const headlinesOf = codeTable<typeof orderHeadline>(
  [
    [[PushType.transaction], transactionHeadline],
    [[PushType.order], orderHeadline],
  ],
  () => noHeadline,
);

/** The headline of a transaction or an order. That of a transfer is the other party's name. */
export function getSystemDetailTitle(bill: ExtendedData): string {
  const headline = headlinesOf(bill.PushType)(bill.BillType);
  return typeof headline === 'string' ? t(headline) : headline(bill);
}

const isTransfer = (bill: ExtendedData) => isOneOf(bill.BillType, TRANSFER_RECORD_TYPES);

export function namedAsTransfer(bill: ExtendedData) {
  const headline = getSystemDetailTitle(bill);
  return isTransfer(bill) ? `${headline} ${t('page.Transfer')}` : headline;
}

/** The first line of a transaction's card. */
export const billLine = (bill: ExtendedData) =>
  isTransfer(bill) && shownLanguage() === 'en' ? `Transfer from ${getSystemDetailTitle(bill)}` : namedAsTransfer(bill);

/** A bill without a readable amount shows none, rather than a zero that was never booked. */
export function amountText(amount: string | number | undefined, currency?: string | number) {
  // Zero is an amount like any other: 0 in MYR shows 0.00.
  return amount === undefined || exact(amount).isNaN() ? '' : MoneyFormat.formatMoneyShow(amount, textOf(currency));
}

/** A settlement is shown with its sign turned. */
export function shownAmount({BillType, TransactionAmout: amount}: ExtendedData) {
  // '-1200.5' becomes '1200.5'; an undefined amount passes through for `amountText` to blank.
  return amount !== undefined && sameCode(BillType, Bill.SettlementWallet) ? exact(amount).neg().toFixed() : amount;
}
