import {TransactionType} from '@/components/transactions/transactionTypes';
import {later} from '@/core/basics/storiesForTests';
import {API_PATHS} from '@/core/network/apiPaths';
import {decrypt, encrypt} from '../../../simulator/cipher';
import {platformDate, platformTime} from '../../../simulator/clock';
import type {PaymentPath} from './settlePayments';

/** What a user pays for. `payee` is a user, a player, a card or a chat. */
export type Purchase = {user: string; api: string; payee: string; amount: number; currency: string} & {
  /** The number of the form. */
  form?: number;
};

export type Booking = Purchase & {id: number; at: number; date: number; isPacket: boolean; type: number} & {
  /** The user has been shown it as paid. */
  isShown?: boolean;
  /** The user has paid again in the knowledge that this may have gone through. */
  isAccepted?: boolean;
  /** Another phone of the user's has paid it. */
  isElsewhere?: boolean;
  /** Since it was booked, a dialog has spoken to the user on its form, perhaps of its end. */
  isExplained?: boolean;
};

/** What becomes of the next payment. */
export type Mishap =
  | 'never arrives'
  | 'answer is lost'
  | 'answer is late'
  | 'never answered'
  /** The connection breaks, and the browser sends the same again. */
  | 'repeated below'
  | 'refused'
  | 'stale';
export type ListMood = 'reads' | 'refuses' | 'is silent' | 'lags';

/** How a platform keeps its records, which nobody tells the app. */
export type Habits = {
  /** How far the clock that dates the records is ahead of the one that dates its answers. */
  lead: number;
  /** The records tell what a withdrawal cost with its fee. */
  addsFee: boolean;
};

type Body = Partial<Record<string, string | number | number[]>>;
type Sent = {body?: unknown; headers: Partial<Record<string, string>>};

/** Each sign-in of a user has a token of its own. */
export const tokenOf = (user: string, session: number) => `${user}:${session}`;
const userOf = (authorization = '') => authorization.replace(/^Bearer |:.*$/g, '');

const MOVEMENTS: string[] = [API_PATHS.API_TRANSFER_RECORD, API_PATHS.API_CREDIT_ORDER_RECORD_LIST];
const LAG_MS = 23 * 3_600_000;
const LATE_MS = 25_000;

/** The stories tell of no packets that are shared by link, and of no new players. */
type ToldPath = Exclude<PaymentPath, (typeof API_PATHS)['API_ANGPAO_GENERATION' | 'API_CREDIT_CREATE_PLAYER']>;

/** The type of its record, and the fields of its request that name the payee and the sum. */
type Wording = {type: number; payee: string; amount: string};

const {PlayerTransfer, ExternalPlatformTransfer, WALLET_EXCHANGE, CashWithdrawal, AddOrSubtractCredit, SendRedPacket} =
  TransactionType;

const PAYMENTS: Partial<Record<string, Wording>> = {
  [API_PATHS.API_TRANSFER_AMOUNT]: {type: PlayerTransfer, payee: 'UserId', amount: 'Amount'},
  [API_PATHS.API_TRANSFER_AMOUNT_QZ]: {type: ExternalPlatformTransfer, payee: 'QrDesc', amount: 'CashIn'},
  [API_PATHS.API_TRANSFER_EXCHANGE]: {type: WALLET_EXCHANGE, payee: 'TargetCurrency', amount: 'Amount'},
  [API_PATHS.API_WITHDRAW]: {type: CashWithdrawal, payee: 'BankId', amount: 'WithdrawalAmount'},
  [API_PATHS.API_WITHDRAW_USDT]: {type: CashWithdrawal, payee: 'Address', amount: 'WithdrawalAmount'},
  [API_PATHS.API_PLAYER_CREDIT_CHANGE]: {type: AddOrSubtractCredit, payee: 'UserId', amount: 'Amount'},
  [API_PATHS.API_RED_BAG_SEND]: {type: SendRedPacket, payee: 'ReceiveUserId', amount: 'TotalAmount'},
} satisfies Record<ToldPath | typeof API_PATHS.API_WITHDRAW_USDT, Wording>;

/** What a withdrawal costs besides. */
export const feeOf = (amount: number) => (amount === 8 ? 0.5 : 0);

/** A platform that books payments and answers as its network and its moods let it. */
export class Books {
  readonly bookings: Booking[] = [];
  isOnline = true;
  latency = 50;
  mood: ListMood = 'reads';
  /** When a list was last asked for that could not tell of every payment. */
  silentAt = -Infinity;
  mishap?: Mishap;
  /** How far the phone's clock is ahead. */
  lead = 0;
  mainCurrency = 'MYR';
  private readonly underWay = new Set<() => void>();
  private lives = 0;

  /** `arrive` hears of each payment before it is booked. */
  constructor(
    private readonly arrive: (purchase: Purchase) => void,
    private readonly habits: Habits = {lead: 0, addsFee: false},
  ) {}

  get now() {
    return Date.now() - this.lead;
  }

  readonly fetch = (address: unknown, request: Sent) =>
    new Promise<Response>((resolve, reject) => {
      const {lives} = this;
      const unlessDead =
        <Outcome>(take: (outcome: Outcome) => void) =>
        (outcome: Outcome) =>
          lives === this.lives && take(outcome);
      this.exchange(address, request).then(unlessDead(resolve), unlessDead(reject));
    });

  /** What the app has sent arrives all the same. No answer reaches it. */
  noteDeath() {
    this.lives++;
    this.deliver();
  }

  /** What is on its way to the platform arrives now. */
  deliver() {
    this.underWay.forEach((arrive) => arrive());
  }

  private async exchange(address: unknown, {body, headers}: Sent): Promise<Response> {
    const user = userOf(headers.Authorization);
    const path = /\/\w+\/\w+$/.exec(String(address))?.[0] ?? '';
    const fields = typeof body === 'string' && body ? (JSON.parse(decrypt(body)) as Body) : {};
    await this.travel(this.underWay);
    const payment = PAYMENTS[path];
    const answer = payment ? await this.pay(user, path, fields, payment) : await this.answer(user, path, fields);
    const header = new Date(this.now).toUTCString();
    await this.travel();
    const Data = answer.Data === undefined ? undefined : encrypt(JSON.stringify(answer.Data));
    return new Response(JSON.stringify({Status: answer.Status ?? 'S100', Data}), {headers: {Date: header}});
  }

  book(purchase: Purchase) {
    const id = this.bookings.length + 1;
    const type = PAYMENTS[purchase.api]?.type ?? 0;
    const isPacket = purchase.api === API_PATHS.API_RED_BAG_SEND;
    const booking = {...purchase, id, at: this.now, date: this.now + this.habits.lead, type, isPacket};
    this.bookings.unshift(booking);
    return booking;
  }

  private async travel(company = new Set<() => void>()) {
    await new Promise<void>((resolve) => {
      const arrive = () => {
        company.delete(arrive);
        resolve();
      };
      company.add(arrive);
      later(arrive, this.latency);
    });
    if (!this.isOnline) throw new Error('No network');
  }

  private async pay(
    user: string,
    api: string,
    body: Body,
    {type, payee, amount}: Wording,
  ): Promise<{Status?: string; Data?: unknown}> {
    const {mishap} = this;
    this.mishap = undefined;
    if (mishap === 'never arrives') throw new Error('Lost on its way');
    if (mishap === 'refused') return {Status: 'E231'};
    if (mishap === 'stale') return {Status: 'R100'};
    const isWithdrawal = type === CashWithdrawal;
    const purchase = {
      user,
      // Money that leaves a wallet stands on one list, whichever way it takes.
      api: isWithdrawal ? API_PATHS.API_WITHDRAW : api,
      payee: String(body[payee]),
      // It is listed where the money has come to.
      currency: String(body.TargetCurrency ?? body.Currency ?? this.mainCurrency),
      amount: Number(body[amount]),
    };
    this.arrive(purchase);
    const {id, at, isPacket} = this.book(purchase);
    if (mishap === 'answer is lost') throw new Error('Lost on its way back');
    if (mishap === 'repeated below') return {Status: 'E100'};
    if (mishap === 'never answered') return new Promise(() => {});
    if (mishap === 'answer is late') await new Promise<void>((resolve) => later(resolve, LATE_MS));
    if (isWithdrawal) return {};
    if (isPacket) return {Data: {RedPacketId: id, ExpirationDate: platformDate(at)}};
    return {Data: {FlowNumber: `T${id}`}};
  }

  private async answer(user: string, path: string, body: Body): Promise<{Status?: string; Data?: unknown}> {
    const isPackets = path === API_PATHS.API_RED_BAG_MY_SEND_RECORD;
    const isList = isPackets || MOVEMENTS.includes(path);
    if (isList && this.mood !== 'reads') this.silentAt = this.now;
    if (isList && this.mood === 'refuses') return {Status: 'E100'};
    if (isList && this.mood === 'is silent') return new Promise(() => {});
    if (isPackets) return {Data: this.packets(user, body)};
    if (isList) return {Data: this.movements(user, body)};
    if (path === API_PATHS.API_TRANSFER_CHARGE) {
      return {Data: {UserId: body.UserId, IsSettingServicePassWord: true, AccountBalance: 9000}};
    }
    if (path === API_PATHS.API_TRANSFER_CURRENCY_RATE) {
      const rate = {MinFaceValue: 1, ExchangeRate: 0.5, SourceCurrencyBalance: 9000, TargetCurrencyBalance: 9000};
      return {Data: {...rate, IsSettingServicePassWord: true}};
    }
    if (path === API_PATHS.API_ORDER_TOKEN) return {Data: user};
    if (path === API_PATHS.API_WALLET_MAIN_CHANGE) this.mainCurrency = String(body.Currency);
    if (path === API_PATHS.API_GET_CREDIT_INFO) return {Data: {MemberBalance: 9000, PlayerBalance: 9000}};
    if (path === API_PATHS.API_WALLET_QUERY || path === API_PATHS.API_GET_USER_DATA)
      return {Data: {CashBalance: 9000, AccountBalance: 9000, IsSettingServicePassWord: true}};
    return {Data: null};
  }

  private listed(user: string, isListed: (booking: Booking) => boolean) {
    const newest = this.mood === 'lags' ? this.now - LAG_MS : Infinity;
    return this.bookings.filter((booking) => booking.user === user && booking.at <= newest && isListed(booking));
  }

  private movements(user: string, {TransactionType: types, ActionDate, Currency, Id, PullType, PageSize}: Body) {
    const found = this.listed(
      user,
      ({type, date, id, currency}) =>
        [types].flat().includes(type) &&
        platformTime(date).startsWith(String(ActionDate)) &&
        (!Currency || Currency === currency) &&
        (PullType === 1 ? id > Number(Id) : id < Number(Id)),
    );
    const costOf = ({type, amount}: Booking) =>
      this.habits.addsFee && type === TransactionType.CashWithdrawal ? amount + feeOf(amount) : amount;
    const rows = found.slice(0, Number(PageSize)).map((booking) => ({
      Id: booking.id,
      TransactionFlowNumber: `T${booking.id}`,
      TransactionDate: platformTime(booking.date),
      // Credit that is taken back comes from the player.
      [booking.amount > 0 ? 'ReceiverUserId' : 'PaymentUserId']: booking.payee,
      SourceCurrency: 'MYR',
      Reference: `${booking.amount.toFixed(2)}|1`,
      AddedBalanceText: (-costOf(booking)).toFixed(2),
    }));
    return {rows, total: found.length};
  }

  private packets(user: string, {ActionYear, Row, PageSize}: Body) {
    const isOfYear = ({date, isPacket, currency}: Booking) =>
      isPacket && this.mainCurrency === currency && platformDate(date).startsWith(String(ActionYear).slice(0, 4));
    const [page, size] = [Number(Row), Number(PageSize)];
    const rows = this.listed(user, isOfYear)
      .slice((page - 1) * size, page * size)
      .map(({id, date, amount}) => ({
        Id: id,
        RedPackType: 1,
        Number: 1,
        TotalAmount: amount,
        CreationDate: platformDate(date),
      }));
    return {rows};
  }
}
