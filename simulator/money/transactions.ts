import {getCreditTransferType} from '../../src/components/transactions/records';
import {refuse, signedIn, type Area, type SignedInCall} from '../area';
import {inCents, type Transaction} from './history';
import {pageOf, pulled, type PageQuery, type PullQuery} from '../api/paging';
import {historyOf} from './past';

const EVERY_TYPE = 0;
const CreditTranType = {topUp: 1, withdrawal: 2};

/** `ActionDate` is a month, as "2025-03". An empty month or `Currency` asks for all. */
type Search = PullQuery & {TransactionType: number[]; ActionDate: string; Currency?: string; CreditTranType?: number};

function search({world, account, body}: SignedInCall<Search>) {
  const directionOf = ({PaymentUserId}: Transaction) =>
    getCreditTransferType(PaymentUserId, account.Code, account.UserType)
      ? CreditTranType.topUp
      : CreditTranType.withdrawal;
  const found = historyOf(world, account).transactions.filter(
    (record) =>
      !record.IsUnlisted &&
      (!body.ActionDate || record.TransactionDate.slice(0, 7) === body.ActionDate) &&
      body.TransactionType.some((type) => type === EVERY_TYPE || type === record.TransactionType) &&
      (!body.Currency || body.Currency === record.Currency) &&
      (!body.CreditTranType || body.CreditTranType === directionOf(record)),
  );
  return pulled(found, body);
}

/** An order asks by its own code, which its first transaction has as `Reference`, and with a date of its own. */
function detail({world, account, body}: SignedInCall<{TransactionFlowNumber: string; ActionDate?: string}>) {
  const {TransactionFlowNumber: number, ActionDate} = body;
  const isWanted = ({TransactionFlowNumber, Reference}: Transaction) =>
    [TransactionFlowNumber, Reference].includes(number);
  return (number && ActionDate && historyOf(world, account).transactions.findLast(isWanted)) || refuse('E106');
}

/** A game reward is this share of the turnover, which was made on two platforms. */
const REWARD_RATE = 0.005;
const TURNOVER_SHARES = {PG: 0.75, AG: 0.25};

function bill(call: SignedInCall<PageQuery & {TransactionFlowNumber: string; ActionDate?: string}>) {
  const SumReward = detail(call).AddedBalance;
  const SumBetAmount = inCents(SumReward / REWARD_RATE);
  const rows = Object.entries(TURNOVER_SHARES).map(([PlatformName, share]) => ({
    UID: call.account.UID,
    PlatformName,
    BetAmountText: (SumBetAmount * share).toFixed(2),
    BalanceText: (SumReward * share).toFixed(2),
    SumBetAmount,
    SumReward,
  }));
  return pageOf(rows, call.body);
}

/** The movements of money in a user's wallets. */
export const transactionsArea: Area = {
  api: {
    WalletApi: {
      '/Account/SearchTransactionRecord': signedIn(search),
      '/Account/GetCreditRecord': signedIn(search),
      '/Account/GetSingleTransactionDetail': signedIn(detail),
      '/Account/GetBillingDetails': signedIn(bill),
    },
  },
};
