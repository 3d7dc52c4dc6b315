/*
 * Turns the amount of an order or a record into signed text for its viewer. The type selects a
 * rule from one of two tables, and the rule decides on sign and fee by whether the viewer is payer
 * or payee. Both entry points first check that there is an amount, because the rules calculate
 * with it.
 */
import {exact, plainAmount, type Amount} from '@/components/money/amount';
import {MoneyFormat} from '@/components/money/moneyFormat';
import {NumberUtil} from '@/components/money/numberUtil';
import {codeTable, either} from './codeTable';
import {isPayee, isPayer, type Movement, type Viewed} from './records';
import {TransactionCategory, TransactionType as Type, WITHDRAWAL_CATEGORIES} from './transactionTypes';

/** `isFormat`, on unless given, abbreviates with K, M and B. */
type ShownAmount = Viewed<Movement> & {isFormat?: boolean};

type Rule = (shown: ShownAmount) => string;

const show = ({data, isFormat = true}: ShownAmount, amount: Amount) =>
  MoneyFormat.formatMoneyShow(amount, data.Currency, isFormat);

const sent = ({data}: ShownAmount) => plainAmount(data.AddedBalanceText);
/**
 * The sign that was sent is dropped here so that `paid` and `paidWithFee` can put their own in
 * front without doubling it.
 */
const magnitude = (shown: ShownAmount) => sent(shown).replace('-', '');

const received: Rule = (shown) => show(shown, magnitude(shown));
const paid: Rule = (shown) => `-${received(shown)}`;
/**
 * The fee is added to the bare magnitude before the minus and the format, so -1,200.10 with a fee
 * of 0.2 gives -1,200.30.
 */
const paidWithFee: Rule = (shown) => `-${show(shown, NumberUtil.safePlus(magnitude(shown), shown.data.ServiceCharge))}`;
/**
 * Here the number itself is negated, so a positive amount turns negative and a negative one
 * positive.
 */
const negated: Rule = (shown) => show(shown, exact(sent(shown)).neg().toFixed());
const asSent: Rule = (shown) => show(shown, sent(shown));

/**
 * The condition in `either` settles what a third user sees: under `isPayee` they read the payer's
 * text, under `isPayer` the payee's. An unlisted type shows its magnitude without a sign.
 */
const orderRule = codeTable<Rule>(
  [
    [
      [TransactionCategory.TopUp, TransactionCategory.VipTopUp, TransactionCategory.ScanTopUp, Type.PlatformTransferIn],
      either(isPayee, received, paidWithFee),
    ],
    [WITHDRAWAL_CATEGORIES, paid],
    [[Type.SettlementWallet], negated],
    [
      [Type.RewardWallet, Type.ChangeStatus, Type.BillDismissal, Type.ExternalPlatformTransfer],
      either(isPayee, received, paid),
    ],
    [[Type.PlayerTransfer], either(isPayer, paidWithFee, received)],
    [
      [TransactionCategory.CreditChange, Type.SendRedPacket, Type.ReceiveRedPacket, Type.SendLuckyPacket],
      either(isPayer, paid, received),
    ],
  ],
  received,
);

/**
 * Unlike orders, unlisted records keep the sign that was sent.
 */
const recordRule = codeTable<Rule>(
  [
    [
      [Type.Recharge, Type.MemberTransfer, Type.ShareholderTransfer, Type.PlatformTransferIn],
      either(isPayee, received, paidWithFee),
    ],
    [[Type.PlayerTransfer, Type.SendLuckyPacket], either(isPayer, paidWithFee, received)],
  ],
  asSent,
);

// What has no amount shows none, rather than a zero that somebody might believe.
const hasAmount = (shown: ShownAmount) => sent(shown) !== '' && !exact(sent(shown)).isNaN();

export const getOrderAmount: Rule = (shown) => (hasAmount(shown) ? orderRule(shown.data.TransactionType)(shown) : '');

export const getTransferAmount: Rule = (shown) =>
  hasAmount(shown) ? recordRule(shown.data.TransactionType)(shown) : '';

export const isNegativeAmount = (text: string) => text.includes('-');
