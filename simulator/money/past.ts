/*
 * Builds the history that an account starts with. A past consists of lists of functions, newest
 * first; `withPast` picks one by user type and calls its functions from the oldest to the newest,
 * giving each its time. They write into one shared `History`, so the balances follow from the
 * events and are not set anywhere. `historyOf` does this when a ready-made account is first asked
 * for and hands out the same object from then on, so later payments add to the invented ones.
 */
import {
  GAME_RECORD_TYPES,
  TransactionCategory as Category,
  TransactionType as Type,
} from '../../src/components/transactions/transactionTypes';
import {hasOrders} from '../../src/core/config/roles';
import {UserType} from '../../src/core/config/userTypes';
import type {Fields} from '../area';
import {HOUR, PAST_EVERYWHERE, platformTime} from '../clock';
import {channelsIn} from '../orders/channels';
import {receivingAccount} from '../orders/receivingAccount';
import {ACCOUNTS, areaState, isReadyMade, type Account, type World} from '../world';
import {perDollar} from './balances';
import {BANKS} from './bankCards';
import {PAST_REQUESTS, RequestStatus} from '../account/friendRequests';
import {BalanceType, History, OrderStatus, type Entry, type Party} from './history';
import {realNameOf, RealNameStatus} from '../account/realName';

/** Files its records, and the messages that tell of them. */
type Happening = (history: History, at: number) => void;

/** What happened on the day of the registration, and what has happened lately. Both newest first. */
type Past = {first: Happening[]; lately: Happening[]};

/** Amounts are written in dollars below, so that they are believable in every currency. */
const inCurrency = ({account}: History, dollars: number, currency = account.Currency) => dollars * perDollar(currency);

/**
 * Runs its parts in the order written and at one and the same time, whereas the lists of a `Past`
 * run from their end.
 */
const together =
  (...happenings: Happening[]): Happening =>
  (history, at) =>
    happenings.forEach((happening) => happening(history, at));

const message =
  (type: number, extras?: Fields): Happening =>
  (history, at) =>
    history.addMessage(type, extras, at);

function transaction(type: number, dollars: number, entry: Entry = {}, extras: Fields = {}): Happening {
  return (history, at) => {
    const amount = inCurrency(history, dollars, entry.Currency);
    const fields = GAME_RECORD_TYPES.some((game) => game === type) ? {PlatformCode: 'PG', PlatformName: 'PG'} : {};
    // `at` stands last, so the time of playing wins. An entry with `fields` of its own replaces
    // the game's fields as a whole.
    const {TransactionFlowNumber, Currency} = history.book(type, amount, {fields, ...entry, at});
    // A settlement's message counts from the platform's side.
    const TransactionAmout = type === Type.SettlementWallet ? -amount : amount;
    const bill = {BillType: String(type), TransactionAmout, FullName: entry.party?.NickName};
    history.addMessage(2, {TransactionFlowNumber, Currency, ...bill, ...extras}, at);
  };
}

type Channel = {Currency?: string; PaymentPlatform?: string};

const IN_USDT = {Currency: 'USD', PaymentPlatform: 'BTSEPAY'};
const USDT_ADDRESS = 'TSimu1atedAddressOfNoRea1Wa11et000';

/** The other side of an order: the platform's bank, or the user's own card or address. */
function counterpart({account}: History, category: number, {Currency = account.Currency}: Channel): Fields {
  const bank = BANKS.find((each) => each.Currency === Currency);
  // A currency for which no bank is found counts as USDT: a withdrawal names the address it goes
  // to, a top-up names nothing.
  if (!bank) return category === Category.Withdrawal ? {Account: 'USDT-TRC20', Address: USDT_ADDRESS} : {};
  const own = {BankCard: `5140123${account.Code}`, BankAccountName: account.NickName};
  return {...receivingAccount(bank), ...(category === Category.Withdrawal && own)};
}

function order(category: number, status: number, dollars: number, channel: Channel): Happening {
  return (history, at) => {
    // Without orders there is no order message either, but the transaction that goes with a top-up
    // or withdrawal is still booked.
    if (!hasOrders(history.account)) return;
    const amount = inCurrency(history, dollars, channel.Currency);
    const FailReason = status === OrderStatus.failed ? 'The payment was not completed in time.' : undefined;
    const fields = {...counterpart(history, category, channel), FailReason};
    // The order is filed first, because the message carries the code it gets on filing.
    history.reportOrder(history.fileOrder(category, status, amount, {...channel, at, fields}), at);
  };
}

/** The newest transaction belongs to the newest order. */
const linked: Happening = ({transactions: [record], orders: [newest]}) => {
  // Both lists grow at the front, so the first items are the ones just written. This must
  // therefore run right after them. An account without orders keeps the reference it has.
  if (record && newest) record.Reference = newest.OrderCode;
};

/** The money comes when the order has succeeded. */
function topUp(category: number, status: number, dollars: number, channel: Channel = {}) {
  // The message gives 1 as the method when a payment platform is named, and 0 otherwise.
  const kind = {TransactionType: category, TransactionMethod: Number(Boolean(channel.PaymentPlatform))};
  // With any other status the order stands alone and the balance stays as it was.
  const payment = status === OrderStatus.successful ? [transaction(Type.Recharge, dollars, channel, kind), linked] : [];
  return together(order(category, status, dollars, channel), ...payment);
}

/** Through the first company that takes the account's currency. */
const onlineTopUp =
  (status: number, dollars: number): Happening =>
  (history, at) => {
    // If no channel names a company, `PaymentPlatform` stays undefined and the top-up is filed as
    // one by bank.
    const {PaymentPlatform} = channelsIn(history.account.Currency).find((each) => each.PaymentPlatform) ?? {};
    topUp(Category.TopUp, status, dollars, {PaymentPlatform})(history, at);
  };

/** Not every currency has this channel. */
const scanTopUp =
  (status: number, dollars: number): Happening =>
  (history, at) => {
    const isOffered = channelsIn(history.account.Currency).some(({category}) => category === Category.ScanTopUp);
    if (isOffered) topUp(Category.ScanTopUp, status, dollars)(history, at);
  };

/** The money leaves with the application, which nobody can make without a real name. */
function withdrawal(status: number, dollars: number, channel: Channel = {}): Happening {
  // The status plays no part here: a withdrawal that is queued or in review has already lowered
  // the balance.
  const payment = transaction(Type.CashWithdrawal, -dollars, channel);
  return (history, at) => {
    // Payment and order are left out together, so no money goes missing without an order to
    // explain it.
    if (realNameOf(history.account).UserIsRealNameStatus === RealNameStatus.neverApplied) return;
    together(payment, order(Category.Withdrawal, status, dollars, channel), linked)(history, at);
  };
}

function reward(dollars: number, type: number, notice?: {Title: string; Summary: string; Content: string}): Happening {
  return (history, at) => {
    const granted = history.grantReward(inCurrency(history, dollars), type, at);
    // The reward's number is also the id of its notice, which lets the message point to both.
    const MsgId = granted.Reward;
    if (notice) history.notices.unshift({...notice, MsgId});
    const preview = notice && {MsgId, Title: notice.Title, Summary: notice.Summary};
    // `addMessage` spreads the extras over its own `PushType`, so '13' replaces the '4' of the
    // message type.
    history.addMessage(4, {PushType: '13', ...granted, ...preview}, at);
  };
}

/** The packet, whose id is the account's code, is still to be claimed. */
const redPacket =
  (dollars: number): Happening =>
  (history, at) =>
    transaction(Type.SendRedPacket, -dollars, {fields: {Reference: history.account.Code}})(history, at);

/** An open request is told to its receiver, an answer to its sender. */
const friendRequests: Happening = (history, at) => {
  for (const {from, to, Status} of PAST_REQUESTS) {
    // An open request from A to B gives B a message of type 1 that shows A. Once answered, it
    // gives A one of type 5 that shows B. Requests between other users are passed over.
    const [type, reader, {NickName, AvatarId}] = Status === RequestStatus.open ? [1, to, from] : [5, from, to];
    if (reader.Code === history.account.Code)
      history.addMessage(type, {FullName: NickName, AvatarId, AvatarImg: '', Status}, at);
  }
};

const frequentLogins: Happening = (history, at) =>
  history.addMessage(4, {PushType: '12', LoginTime: platformTime(at), DeviceModel: 'Android phone'}, at);

/** Without a status it tells how things stand now. */
function realName(status?: number): Happening {
  return (history, at) => {
    const {UserIsRealNameStatus: now, RealName} = realNameOf(history.account);
    // The name and the present status are read when the past is played, and an account that never
    // applied gets no message.
    if (now !== RealNameStatus.neverApplied) history.addMessage(10, {Status: status ?? now, RealName}, at);
  };
}

const maintenance = message(4, {
  Title: 'Planned maintenance',
  Content: 'Bank top-ups will pause on Sunday from 02:00 to 04:00. Games and transfers stay open.',
});

/** Nobody can sign in as these two, so no second history has to agree with what they paid. */
const ARIF: Party = {Code: '10090', UID: 'PLAYER090', NickName: 'Arif', AvatarId: 20};
const CREDIT_AGENT: Party = {Code: '30090', UID: 'AGENT090', NickName: 'Zainal', AvatarId: 8};

/**
 * Within a day the last item is played first, so money goes to the games before any comes back: on
 * day 0, 20 dollars leave and then 24 return. The wallet must hold enough beforehand. Over the ten
 * days the player gains 124 dollars.
 */
const daysAtTheGames = (...more: Happening[]) =>
  Array.from({length: 10}, (_, day) => [
    ...more,
    transaction(Type.PlatformTransferOut, 24 + 6 * (day % 5)),
    transaction(Type.PlatformTransferIn, -20 - 4 * (day % 3)),
  ]).flat();

/**
 * The order keeps the wallet above zero. The first day brings 2 + 100 + 6 dollars, and by the time
 * of the large top-up there are 222. Only the 4000 from that and the 20 after it make room for the
 * withdrawal of 3900, so these must stay further down the list. The first-recharge reward likewise
 * stands above its top-up, to be linked to that order.
 */
const CASH_PAST: Past = {
  lately: [
    reward(4, BalanceType.cash, {
      Title: 'Thank you for a year with us',
      Summary: 'A small gift for your anniversary',
      Content: 'You joined us a year ago. Claim your gift within 30 days and it goes straight into your wallet.',
    }),
    transaction(Type.PlayerTransfer, 50, {party: ARIF}),
    topUp(Category.TopUp, OrderStatus.created, 100),
    friendRequests,
    maintenance,
    frequentLogins,
    message(11),
    realName(),
    message(8, {Status: 0, GroupName: 'Weekend Football'}),
    reward(10, BalanceType.chips),
    withdrawal(OrderStatus.inReview, 25, IN_USDT),
    topUp(Category.TopUp, OrderStatus.successful, 100, IN_USDT),
    withdrawal(OrderStatus.queued, 60),
    withdrawal(OrderStatus.successful, 3900),
    onlineTopUp(OrderStatus.successful, 20),
    scanTopUp(OrderStatus.submitted, 40),
    topUp(Category.VipTopUp, OrderStatus.successful, 4000),
    onlineTopUp(OrderStatus.failed, 30),
    transaction(Type.SettlementWallet, -16),
    transaction(Type.ReceiveRedPacket, 2, {party: ARIF}),
    redPacket(8),
    transaction(Type.MemberTransfer, 12, {fields: {PlatformCode: '[LINDREL]'}}, {OperationType: '1'}),
    message(8, {Status: 1, GroupName: 'High Rollers'}),
    ...daysAtTheGames(transaction(Type.VailBet, 2, {BalanceType: BalanceType.chips})),
  ],
  first: [
    realName(RealNameStatus.waiting),
    realName(RealNameStatus.failed),
    together(transaction(Type.FirstRechargeReward, 6), linked),
    topUp(Category.TopUp, OrderStatus.successful, 100),
    transaction(Type.RegWallet, 2),
  ],
};

const credit = (dollars: number, party: Party) => transaction(Type.AddOrSubtractCredit, dollars, {party});

/** What the credit player is given, the credit member gives: `sign` is 1 for the one and -1 for the other. */
const creditPast = (other: Party, sign: number, own: Past): Past => ({
  lately: [
    credit(200 * sign, other),
    maintenance,
    frequentLogins,
    credit(-60 * sign, other),
    message(11),
    ...own.lately,
  ],
  first: [credit(100 * sign, other), ...own.first],
});

/**
 * Both sides must show the same dates. A date follows from the place in the list, so `creditPast`
 * puts the shared dealings in front and each side's own events behind them, where they shift
 * nothing. The member's 2000 comes last and is thus played first, before 100 of it is passed on.
 */
const CREDIT_PASTS: Partial<Record<number, Past>> = {
  [UserType.CREDIT_MEMBER]: creditPast(ACCOUNTS.creditPlayer, -1, {lately: [], first: [credit(2000, CREDIT_AGENT)]}),
  [UserType.CREDIT_PLAYER]: creditPast(ACCOUNTS.creditMember, 1, {lately: daysAtTheGames(), first: []}),
};

const YEAR = 365 * 24 * HOUR;

function withPast(account: Account, latest: number) {
  const {first, lately} = CREDIT_PASTS[account.UserType] ?? CASH_PAST;
  const history = new History(account, latest - YEAR - HOUR);
  // The index is the age: item 2 happens two gaps before `last`. Playing from the end matters
  // because `History` puts each record on top and numbers it by the count so far.
  const play = (happenings: Happening[], last: number, gap: number) =>
    [...happenings.entries()].reverse().forEach(([age, happening]) => happening(history, last - age * gap));
  // Five events, a seventh of an hour apart, reach back 4/7 of an hour, which keeps them after the
  // registration an hour before. More than eight would start before it.
  play(first, latest - YEAR, HOUR / 7);
  play(lately, latest, 1.31 * HOUR);
  return history;
}

/**
 * One `latest` serves all the accounts in the map, so the histories of the two credit accounts
 * line up whenever each is built.
 */
const pastsOf = areaState(() => ({latest: Date.now() - PAST_EVERYWHERE, byCode: new Map<string, History>()}));

/** The ready-made accounts have been customers for a year. Whoever registers starts with nothing. */
export function historyOf(world: World, account: Account): History {
  const {latest, byCode} = pastsOf(world);
  const history =
    byCode.get(account.Code) ?? (isReadyMade(account) ? withPast(account, latest) : new History(account, Date.now()));
  // Without this the next call would build a new history and lose what has been booked since.
  byCode.set(account.Code, history);
  return history;
}
