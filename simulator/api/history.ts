/*
 * Invents a past for an account when it is first asked for, and keeps it per world. A past is a
 * list of happenings; `record` runs each one, which may file an order, a transaction or a notice,
 * and puts the message it returns on top. The lists are written newest first but run from the
 * oldest, so that serials and dates rise together. Later messages go through the same `record`.
 */
import {UserType} from '../../src/core/config/userTypes';
import type {Fields} from '../area';
import {ACCOUNTS, areaState, type Account, type World} from '../world';
import {DOLLAR_WALLET, perDollar} from './balances';
import {grantReward} from './rewards';

export type Message = {MessageType: number; MessageDate: string; ExtendedData: string};
export type Order = Fields & {OrderCode: string; Status: number};
export type Transaction = Fields & {TransactionFlowNumber: string};
export type Notice = {MsgId: number; Title: string; Summary: string; Content: string};

/** One account's past, newest first: its system messages and the records that they lead to. */
export type History = {messages: Message[]; orders: Order[]; transactions: Transaction[]; notices: Notice[]};

/**
 * `time` is the moment of the happening as server time, and `serial` the number from which its
 * flow number or notice id is made.
 */
type Scene = {world: World; account: Account; history: History; time: string; serial: number};

/** Files the record behind a message, if there is one, and gives the message's type and fields. */
type Happening = (scene: Scene) => [MessageType: number, extras: Fields];

/** Amounts are written in dollars below, so that they are believable in every currency. */
const inCurrency = (account: Account, dollars: number) => dollars * perDollar(account);

/**
 * With serial 7 and prefix T this gives T, the account's code and 00007. The prefix keeps orders
 * and transactions apart.
 */
const flowNumber = (prefix: string, {account, serial}: Scene) =>
  `${prefix}${account.Code}${String(serial).padStart(5, '0')}`;

const PLATFORM_TAG = '[LINDREL]';
const GAME_TRANSFERS = [6, 7];

/**
 * `more` goes only into the message and is spread last, so it can override the shared fields; the
 * filed transaction does not contain it. If `party` is the account itself, the house takes its
 * place.
 */
function transaction(type: number, dollars: number, party?: Account, more: Fields = {}): Happening {
  return (scene) => {
    const {account, history, time} = scene;
    const amount = inCurrency(account, dollars);
    // Nobody pays themselves.
    const other = party?.Code === account.Code ? ACCOUNTS.house : party;
    // The sign decides the direction: with a negative amount the account pays, otherwise it
    // receives. With no party the other side stays undefined.
    const [payer, receiver] = amount < 0 ? [account, other] : [other, account];
    const shared = {TransactionFlowNumber: flowNumber('T', scene), Currency: account.Currency};
    history.transactions.unshift({
      ...shared,
      TransactionType: type,
      AddedBalanceText: amount.toFixed(2),
      BalanceType: 0,
      TransactionDate: time,
      CreatedBy: PLATFORM_TAG,
      ...(GAME_TRANSFERS.includes(type) && {PlatformCode: 'PG', PlatformName: 'PG'}),
      PaymentUserId: payer?.Code,
      PaymentNickName: payer?.NickName,
      PaymentAvatarId: payer?.AvatarId,
      ReceiverUserId: receiver?.Code,
      ReceiverNickName: receiver?.NickName,
      ReceiverAvatarId: receiver?.AvatarId,
    });
    const bill = {PushType: '2', BillType: String(type), TransactionAmout: amount, FullName: other?.NickName};
    return [2, {...shared, ...bill, ...more}];
  };
}

const WITHDRAWAL = 2;

/** An order that names a payment platform is paid online, any other by bank. */
function order(TransactionType: number, Status: number, dollars: number, PaymentPlatform = ''): Happening {
  return (scene) => {
    const {account, history, time} = scene;
    const isWithdrawal = TransactionType === WITHDRAWAL;
    const amount = inCurrency(account, dollars);
    const OrderCode = flowNumber('O', scene);
    const shared = {TransactionType, TransactionMethod: PaymentPlatform ? 1 : 0, Status, Currency: account.Currency};
    history.orders.unshift({
      ...shared,
      OrderCode,
      PaymentPlatform,
      TransferAmount: amount,
      TransferAmountText: amount.toFixed(2),
      IsLock: 0,
      ApplyDate: time,
      OperationDate: time,
      TransactionVoucher: '',
    });
    // The order keeps a positive amount, and only the message of a withdrawal is negative. A
    // withdrawal of 60 dollars in THB is filed as 2100 and announced as -2100.
    const bill = {PushType: '3', BillType: isWithdrawal ? '2' : '1', TransactionAmout: isWithdrawal ? -amount : amount};
    return [3, {...shared, ...bill, TransactionFlowNumber: OrderCode}];
  };
}

function reward(dollars: number, BalanceType: number, notice?: Omit<Notice, 'MsgId'>): Happening {
  return ({world, account, history, serial: MsgId}) => {
    // The reward is granted while the past is being built, so running the same happening again
    // would grant it again.
    const granted = grantReward(world, account, inCurrency(account, dollars), BalanceType);
    // The notice shares its `MsgId` with the message, which is how a client gets from one to the
    // other.
    if (notice) history.notices.unshift({...notice, MsgId});
    return [4, {PushType: '13', ...granted, ...(notice && {MsgId, Title: notice.Title, Summary: notice.Summary})}];
  };
}

const plain =
  (type: number, extras: Fields = {}): Happening =>
  () => [type, {PushType: String(type), ...extras}];

/**
 * Without a status the field is undefined, and `JSON.stringify` leaves it out of the message.
 */
const friend = (type: number, FullName: string, AvatarId: number, Status?: number) =>
  plain(type, {FullName, AvatarId, AvatarImg: '', Status});

const frequentLogins: Happening = ({time}) => [4, {PushType: '12', LoginTime: time, DeviceModel: 'Android phone'}];

const REAL_NAME = {neverApplied: -1, verified: 0, waiting: 1, failed: 2};

/** Everybody else is verified. */
const UNVERIFIED: Partial<Record<string, number>> = {
  [ACCOUNTS.secondPlayer.Code]: REAL_NAME.waiting,
  [ACCOUNTS.playerWithoutPin.Code]: REAL_NAME.neverApplied,
};

/**
 * Gives an empty name to an account that has never applied, and the nickname to all others, even
 * while they wait.
 */
export function realNameOf({Code, NickName}: Account) {
  const UserIsRealNameStatus = UNVERIFIED[Code] ?? REAL_NAME.verified;
  return {UserIsRealNameStatus, RealName: UserIsRealNameStatus === REAL_NAME.neverApplied ? '' : NickName};
}

/** Without a status it tells how things stand now. */
const realName =
  (Status?: number): Happening =>
  ({account}) => [
    10,
    {PushType: '10', Status: Status ?? realNameOf(account).UserIsRealNameStatus, RealName: account.NickName},
  ];

const maintenance = plain(4, {
  Title: 'Planned maintenance',
  Content: 'Bank top-ups will pause on Sunday from 02:00 to 04:00. Games and transfers stay open.',
});

const {creditMember, creditPlayer, member} = ACCOUNTS;

/** A day at the games, of which every account has had many. */
const routine = (day: number) => [
  transaction(7, 24 + 6 * (day % 5)),
  transaction(6, -20 - 4 * (day % 3)),
  transaction(8, 2),
];
/**
 * Each day adds three transactions. The first amount runs 24, 30, 36, 42, 48 and starts over, the
 * second -20, -24, -28.
 */
const pastDays = (days: number) => Array.from({length: days}, (_, day) => routine(day)).flat();

/**
 * The place in this list sets the age, so inserting an entry shifts all those below it further
 * into the past. There are 59 entries: the last gets serial 1, and the gift at the top gets 59,
 * which is also its `MsgId`.
 */
const CASH_PAST: Happening[] = [
  reward(4, 0, {
    Title: 'Thank you for a year with us',
    Summary: 'A small gift for your anniversary',
    Content: 'You joined us a year ago. Claim your gift within 30 days and it goes straight into your wallet.',
  }),
  transaction(3, 50, member),
  order(1, 0, 100),
  friend(1, 'Jia Hui', 12),
  maintenance,
  frequentLogins,
  friend(5, 'Arif', 20, 0),
  plain(11),
  order(WITHDRAWAL, 5, 60),
  realName(),
  plain(8, {Status: 0, GroupName: 'Weekend Football'}),
  reward(10, 1),
  transaction(2, -40),
  order(1, 1, 20, 'BEZPAY'),
  transaction(1, 20, undefined, {TransactionType: 1, TransactionMethod: 1}),
  order(9, 3, 40),
  order(3, 1, 4000),
  transaction(1, 4000, undefined, {TransactionType: 3, TransactionMethod: 0}),
  order(1, 2, 30, 'QRPAY'),
  transaction(13, 16),
  transaction(24, 2, member),
  transaction(23, -8),
  transaction(5, 12, undefined, {OperationType: '1'}),
  friend(5, 'Malee', 31, 1),
  plain(8, {Status: 1, GroupName: 'High Rollers'}),
  ...pastDays(10),
  realName(REAL_NAME.waiting),
  realName(REAL_NAME.failed),
  transaction(33, 6),
  transaction(9, 2),
];

/** What has just happened in the dollar wallet, oldest first. No message tells of it yet. */
const IN_DOLLARS: Happening[] = [transaction(1, 100), transaction(2, -25), order(WITHDRAWAL, 7, 25)];

const creditPast = (other: Account): Happening[] => [
  transaction(22, 200, other),
  maintenance,
  frequentLogins,
  transaction(22, -60, other),
  plain(11),
  ...pastDays(10),
];

/**
 * A user type that is not listed here gets the cash past.
 */
const CREDIT_PASTS: Partial<Record<number, Happening[]>> = {
  [UserType.CREDIT_MEMBER]: creditPast(creditPlayer),
  [UserType.CREDIT_PLAYER]: creditPast(creditMember),
};

const HOUR = 3_600_000;
const SERVER_ZONE = 8 * HOUR;
/**
 * A step that does not divide a day evenly spreads the messages over different hours.
 */
const BETWEEN_MESSAGES = 7.31 * HOUR;

/**
 * The time is shifted by eight hours and loses its `Z`, so it reads as local time of the server:
 * 18:30 UTC becomes 02:30 on the next day.
 */
const serverDate = (at: number) => new Date(at + SERVER_ZONE).toISOString().replace('Z', '');
const serverTime = (at: number) => serverDate(at).slice(0, 19).replace('T', ' ');

function record(world: World, account: Account, history: History, happening: Happening, at: number) {
  const MessageDate = serverDate(at);
  const time = serverTime(at);
  // The happening must run before its message is added, because the serial is the count of
  // messages so far plus one.
  const [MessageType, extras] = happening({world, account, history, time, serial: history.messages.length + 1});
  history.messages.unshift({MessageType, MessageDate, ExtendedData: JSON.stringify({...extras, Time: time})});
}

/** Far above the numbers of the messages, so that no flow number comes twice. */
const FIRST_DOLLAR_SERIAL = 90_000;

function fileDollarRecords(world: World, owner: Account, history: History) {
  // The copy changes the currency only for these records. `perDollar` then gives 1, so the amounts
  // stay in dollars, while the code and thus the flow numbers remain the owner's.
  const account = {...owner, Currency: DOLLAR_WALLET.Currency};
  const time = serverTime(Date.now());
  IN_DOLLARS.forEach((happening, index) =>
    happening({world, account, history, time, serial: FIRST_DOLLAR_SERIAL + index}),
  );
}

const historiesOf = areaState(() => new Map<string, History>());

export function historyOf(world: World, account: Account): History {
  const known = historiesOf(world).get(account.Code);
  // The stored object itself is returned, so whatever is added to it shows in later calls.
  // Building it anew would also repeat the rewards.
  if (known) return known;
  const history: History = {messages: [], orders: [], transactions: [], notices: []};
  const past = CREDIT_PASTS[account.UserType] ?? CASH_PAST;
  for (const [age, happening] of [...past.entries()].reverse()) {
    // The newest entry is a quarter of an hour old, and each older one lies 7.31 hours further
    // back.
    record(world, account, history, happening, Date.now() - HOUR / 4 - age * BETWEEN_MESSAGES);
  }
  // This runs after the loop, so the dollar records end up on top of the older orders and
  // transactions.
  if (past === CASH_PAST) fileDollarRecords(world, account, history);
  historiesOf(world).set(account.Code, history);
  return history;
}

/** Puts a new message on top of the account's list. */
export function addMessage(world: World, account: Account, MessageType: number, extras: Fields) {
  // `historyOf` builds the past first if need be, so the new message lands above it and takes the
  // next serial.
  record(world, account, historyOf(world, account), plain(MessageType, extras), Date.now());
}
