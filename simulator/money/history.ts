import {isCreditUser} from '../../src/components/transactions/records';
import {TransactionCategory, TransactionMethod} from '../../src/components/transactions/transactionTypes';
import type {Fields} from '../area';
import {platformDate, platformTime} from '../clock';
import type {Account} from '../world';

export const BalanceType = {cash: 0, chips: 1};

export type Party = Pick<Account, 'Code' | 'UID' | 'NickName' | 'AvatarId'>;

type Message = {MessageType: number; MessageDate: string; ExtendedData: string};
type Notice = {MsgId: number; Title: string; Summary: string; Content: string};

export const OrderStatus = {created: 0, successful: 1, failed: 2, submitted: 3, cancelled: 4, queued: 5, inReview: 7};

export type Order = Fields & {
  Id: number;
  OrderCode: string;
  TransactionType: number;
  TransactionMethod: number;
  PaymentPlatform: string;
  Status: number;
  Currency: string;
  TransferAmount: number;
  /** With the fee. */
  TotalAmount: number;
  ApplyDate: string;
  FailReason?: string;
};

export type Transaction = Fields & {
  /** Grows with time. */
  Id: number;
  PaymentUserId?: string;
  TransactionFlowNumber: string;
  TransactionType: number;
  TransactionDate: string;
  Currency: string;
  BalanceType: number;
  /** The amount with its sign. */
  AddedBalanceText: string;
  /** What the wallet gains or loses, fee included. */
  AddedBalance: number;
};

/** As notices and system messages carry it. */
type Reward = {Reward: number; RewardDateTime: string; BalanceType: number; Currency: string; Amount: number};

/** Of the main wallet's cash, now, unless it says otherwise. */
export type Entry = {
  at?: number;
  Currency?: string;
  BalanceType?: number;
  party?: Party;
  /** Is paid on top of the amount. */
  fee?: number;
  fields?: Fields;
};

export const inCents = (amount: number) => Math.round(amount * 100) / 100;

/** All that has happened to one account, each list newest first. Its balances are the sums of its transactions. */
export class History {
  readonly messages: Message[] = [];
  readonly orders: Order[] = [];
  readonly transactions: Transaction[] = [];
  readonly notices: Notice[] = [];
  readonly rewards: {reward: Reward; IsReceive: boolean}[] = [];

  /** They stay open, however empty they are and whichever becomes the main one. */
  private readonly firstWallets: string[];

  constructor(
    readonly account: Account,
    readonly registeredAt: number,
  ) {
    this.firstWallets = isCreditUser(account.UserType) ? [account.Currency] : [account.Currency, 'USD'];
  }

  /** The main currency comes first. The first money in a further currency opens its wallet. */
  currencies() {
    return [
      ...new Set([this.account.Currency, ...this.firstWallets, ...this.transactions.map(({Currency}) => Currency)]),
    ];
  }

  balance(type: number, currency = this.account.Currency) {
    const own = this.transactions.filter((each) => each.BalanceType === type && each.Currency === currency);
    return inCents(own.reduce((sum, {AddedBalance}) => sum + AddedBalance, 0));
  }

  /** Moves money in or, with a negative amount, out. */
  book(TransactionType: number, amount: number, entry: Entry = {}) {
    const {account} = this;
    const [payer, receiver] = amount < 0 ? [account, entry.party] : [entry.party, account];
    const record: Transaction = {
      Id: this.transactions.length + 1,
      TransactionFlowNumber: this.nextNumber('T', this.transactions),
      TransactionType,
      TransactionDate: platformTime(entry.at),
      Currency: entry.Currency ?? account.Currency,
      BalanceType: entry.BalanceType ?? BalanceType.cash,
      AddedBalance: inCents(amount - (entry.fee ?? 0)),
      AddedBalanceText: amount.toFixed(2),
      ServiceCharge: entry.fee ?? 0,
      Reference: '',
      CreatedBy: '[LINDREL]',
      PaymentUserId: payer?.Code,
      PaymentUID: payer?.UID,
      PaymentNickName: payer?.NickName,
      PaymentAvatarId: payer?.AvatarId,
      ReceiverUserId: receiver?.Code,
      ReceiverUID: receiver?.UID,
      ReceiverNickName: receiver?.NickName,
      ReceiverAvatarId: receiver?.AvatarId,
      ...entry.fields,
    };
    this.transactions.unshift(record);
    return record;
  }

  /** A top-up that names a payment platform is paid online, any other order by bank. It moves no money by itself. */
  fileOrder(TransactionType: number, Status: number, amount: number, entry: Entry & {PaymentPlatform?: string} = {}) {
    const {at, Currency = this.account.Currency, PaymentPlatform = ''} = entry;
    const isOnline = PaymentPlatform && TransactionType !== TransactionCategory.Withdrawal;
    const order: Order = {
      Id: this.orders.length + 1,
      OrderCode: this.nextNumber('O', this.orders),
      TransactionType,
      TransactionMethod: isOnline ? TransactionMethod.Online : TransactionMethod.Bank,
      Status,
      Currency,
      PaymentPlatform,
      TransferAmount: amount,
      TransferAmountText: amount.toFixed(2),
      TotalAmount: amount,
      ServiceCharge: 0,
      IsLock: 0,
      ApplyDate: platformTime(at),
      OperationDate: platformTime(at),
      TransactionVoucher: '',
      ...entry.fields,
    };
    this.orders.unshift(order);
    return order;
  }

  /** Tells in a system message how the order stands, and gives what a notice says of it. */
  reportOrder(order: Order, at?: number) {
    const {OrderCode, TransactionType, TransactionMethod, Status, Currency, TransferAmount: amount} = order;
    const isWithdrawal = TransactionType === TransactionCategory.Withdrawal;
    const bill = {BillType: isWithdrawal ? '2' : '1', TransactionAmout: isWithdrawal ? -amount : amount};
    const extras = {TransactionFlowNumber: OrderCode, TransactionType, TransactionMethod, Status, Currency, ...bill};
    this.addMessage(3, extras, at);
    return {PushType: '3', ...extras};
  }

  /** It is booked when the user claims it. */
  grantReward(Amount: number, type = BalanceType.cash, at?: number) {
    const reward: Reward = {
      Reward: Number(this.nextNumber('', this.rewards)),
      RewardDateTime: platformTime(at),
      BalanceType: type,
      Currency: this.account.Currency,
      Amount,
    };
    this.rewards.unshift({reward, IsReceive: false});
    return reward;
  }

  /** Puts a system message on top of the list. */
  addMessage(MessageType: number, extras: Fields = {}, at = Date.now()) {
    const ExtendedData = JSON.stringify({PushType: String(MessageType), ...extras, Time: platformTime(at)});
    this.messages.unshift({MessageType, MessageDate: platformDate(at), ExtendedData});
  }

  private nextNumber(prefix: string, earlier: unknown[]) {
    return `${prefix}${this.account.Code}${String(earlier.length + 1).padStart(5, '0')}`;
  }
}
