/*
 * Moves money between two users in three calls: whether a payee can be paid, on what terms, and
 * the transfer itself. They share `payeeOf`, so a payee who is barred from the transfer is refused
 * in the earlier steps too. The transfer runs its checks first, then books one record in each
 * user's history and tells the payee. The notice helpers are exported for other code that books
 * transactions.
 */
import {TransactionType} from '../../src/components/transactions/transactionTypes';
import {UserType} from '../../src/core/config/userTypes';
import {refuse, signedIn, type Area, type SignedInCall} from '../area';
import {platformDate} from '../clock';
import {checkNotInGame} from '../games/Player';
import type {Account, World} from '../world';
import {perDollar} from './balances';
import {BalanceType, type Transaction} from './history';
import {historyOf} from './past';
import {
  checkBalance,
  checkLargeAmount,
  checkPin,
  checkSignature,
  feeOf,
  readAmount,
  thresholdsOf,
  type CodeFields,
} from './payment';
import {realNameOf, RealNameStatus} from '../account/realName';
import {notify} from '../account/session';
import {ownCurrency} from './wallets';

/**
 * Serves both as the kind of the stored message and, as text, as the kind of the notice.
 */
const TRANSACTION_NOTICE = 2;
const CREDIT_USERS: number[] = [UserType.CREDIT_MEMBER, UserType.CREDIT_PLAYER];

/**
 * Payers who are not listed here fall back to the shareholder type in `transfer`.
 */
const TYPES_BY_PAYER: Partial<Record<number, number>> = {
  [UserType.CASH_MEMBER]: TransactionType.MemberTransfer,
  [UserType.CASH_PALAYER]: TransactionType.PlayerTransfer,
};

/**
 * The cap is worth two dollars in the currency: at 4 to the dollar it is 8.
 */
const feeRule = (currency: string) => ({ChargePercentage: 0.005, MinCharge: 0, MaxCharge: 2 * perDollar(currency)});

/**
 * Gives an account that may be paid, or refuses: E107 when nobody is found, E273 when the payee is
 * barred.
 */
function payeeOf({world, account, body}: SignedInCall<{UserId?: string}>) {
  const payee = world.findAccount(String(body.UserId ?? '')) ?? refuse('E107');
  // Nobody pays themselves, and a credit user can be on neither side. The first test compares
  // objects, not codes.
  const isBarred = payee === account || [payee, account].some((each) => CREDIT_USERS.includes(each.UserType));
  return isBarred ? refuse('E273') : payee;
}

function availability(call: SignedInCall<{UserId: string}>) {
  const payee = payeeOf(call);
  // The payee's `Code` goes out under the name `UserId`.
  const {Code: UserId, UID, NickName, AvatarId, AvatarImg, UserType: FriendUserType} = payee;
  const IsUserRealName = realNameOf(payee).UserIsRealNameStatus === RealNameStatus.verified;
  return {
    IsAvailability: true,
    IsTransferRealName: false,
    IsUserRealName,
    UserId,
    UID,
    NickName,
    AvatarId,
    AvatarImg,
    FriendUserType,
  };
}

/**
 * What the payer needs before entering an amount. The balance and thresholds are the payer's; only
 * the code and nickname are the payee's.
 */
function terms(call: SignedInCall<{UserId?: string; Currency: string}>) {
  const {world, account, body} = call;
  const {Code, NickName} = payeeOf(call);
  const currency = ownCurrency(call, body.Currency);
  return {
    UserId: Code,
    NickName,
    IsSettingServicePassWord: account.Pin !== '',
    AccountBalance: historyOf(world, account).balance(BalanceType.cash, currency),
    ServiceCharge: feeRule(currency),
    ...thresholdsOf(world, account, currency),
  };
}

/** Tells in a system message of a transaction, and gives what a notice says of it. */
export function reportTransaction(world: World, to: Account, record: Transaction, other: Account) {
  const {TransactionFlowNumber, Currency, AddedBalanceText} = record;
  const BillType = String(record.TransactionType);
  const bill = {BillType, TransactionAmout: Number(AddedBalanceText), FullName: other.NickName};
  historyOf(world, to).addMessage(TRANSACTION_NOTICE, {TransactionFlowNumber, Currency, ...bill});
  return {BillType, Currency};
}

/** For whoever has not made the transaction. */
export function announce(world: World, to: Account, record: Transaction, other: Account) {
  // The message is stored before the notice goes out, because the notice is made of what
  // `reportTransaction` returns.
  notify(world, to, String(TRANSACTION_NOTICE), reportTransaction(world, to, record, other));
}

type Transfer = CodeFields & {
  UserId: string;
  Amount: string;
  Currency: string;
  ServicePassWord: string;
  FlowNumber: string;
};

function transfer(call: SignedInCall<Transfer>) {
  const {world, account, body} = call;
  // Takes the amount as the text that was sent; `readAmount` makes a number of it further down.
  checkSignature(call, body.UserId, body.ServicePassWord, body.Amount);
  checkPin(call, body.ServicePassWord);
  const payee = payeeOf(call);
  const Currency = ownCurrency(call, body.Currency);
  const amount = readAmount(body.Amount, Currency);
  const fee = feeOf(feeRule(Currency), amount, Currency);
  checkNotInGame(call);
  // The fee comes on top of the amount: 100 with a fee of 0.5 needs a balance of 100.5.
  checkBalance(call, amount + fee, Currency);
  checkLargeAmount(call, amount + fee, Currency);

  const type = TYPES_BY_PAYER[account.UserType] ?? TransactionType.ShareholderTransfer;
  // Both bookings come after the last check, so a refusal there cannot leave one side booked
  // without the other. The payer's type is used on both records.
  const paid = historyOf(world, account).book(type, -amount, {Currency, party: payee, fee});
  const received = historyOf(world, payee).book(type, amount, {Currency, party: account, fields: {ServiceCharge: fee}});
  announce(world, payee, received, account);
  // The flow number is that of the payer's own record, not the payee's.
  return {Amount: amount, ServiceCharge: fee, FlowNumber: paid.TransactionFlowNumber, Date: platformDate()};
}

/** Money from one user to another. */
export const transfersArea: Area = {
  api: {
    WalletApi: {
      '/Transfer/GetUserAvailability': signedIn(availability),
      '/Transfer/GetUserServiceCharge': signedIn(terms),
      '/Transfer/UserTransferAccount': signedIn(transfer),
    },
  },
};
