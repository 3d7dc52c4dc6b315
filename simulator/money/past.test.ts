/*
 * Checks the invented histories for what a reader of them would notice: dates that lie ahead,
 * wallets below zero, and two credit accounts that disagree about their dealings. Each test builds
 * its own world, so the histories are made anew.
 */
import {account, ACCOUNTS, World} from '../world';
import {totalInDollars} from './balances';
import {historyOf} from './past';
import {realNameOf} from '../account/realName';

const WESTERNMOST_ZONE = -12 * 3_600_000;

test.each(Object.values(ACCOUNTS))('the past of $UID is past in every time zone, and was never overdrawn', (owner) => {
  const {messages, transactions} = historyOf(new World(), owner);
  const dates = messages.map(({MessageDate}) => MessageDate);
  // The present moment at UTC-12 leads the list, so a message dated later than that breaks the
  // descending order.
  const latestFirst = [new Date(Date.now() + WESTERNMOST_ZONE).toISOString(), ...dates];
  expect(latestFirst).toEqual([...latestFirst].sort().reverse());

  const balances = new Map<string, number>();
  // Transactions are kept newest first. Replaying them from the oldest checks each balance on the
  // way, not just the final sum.
  for (const {Currency, BalanceType, AddedBalanceText} of [...transactions].reverse()) {
    const balance = (balances.get(Currency + BalanceType) ?? 0) + Number(AddedBalanceText);
    expect(balance).toBeGreaterThanOrEqual(0);
    balances.set(Currency + BalanceType, balance);
  }
});

test('the credit member has given what the credit player has got', () => {
  const world = new World();
  const {creditMember, creditPlayer} = ACCOUNTS;
  // The sign turns what one side gave into what the other got, so the two lists can be compared as
  // they are, dates included.
  const dealings = (owner: typeof creditMember, other: typeof creditMember, sign: number) =>
    historyOf(world, owner)
      .transactions.filter(({PaymentUserId, ReceiverUserId}) => [PaymentUserId, ReceiverUserId].includes(other.Code))
      .map(({TransactionDate, AddedBalanceText}) => [TransactionDate, sign * Number(AddedBalanceText)]);
  expect(dealings(creditPlayer, creditMember, 1)).toHaveLength(3);
  expect(dealings(creditMember, creditPlayer, -1)).toEqual(dealings(creditPlayer, creditMember, 1));
});

test('a newcomer has no money, no messages and no verification', () => {
  const newcomer = account('80001', 'NEW001', 'New', 11);
  const history = historyOf(new World(), newcomer);
  expect([totalInDollars(history), history.messages, realNameOf(newcomer).RealName]).toEqual([0, [], '']);
});
