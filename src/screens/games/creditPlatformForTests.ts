import {API_PATHS} from '@/core/network/apiPaths';
import type {RequestDescription, ResponseEnvelope} from '@/core/network/callApi';
import {PLAYING} from './gamePlatform';

const {
  API_GET_ACCOUNT_INFO: ACCOUNT,
  API_GET_GAMELIST: LIST,
  API_GET_GAME_PLAYING: STATUS,
  API_GET_GAME_CURRENCY: OFFER,
  API_WALLET_QUERY: WALLET,
  API_GAME_LOGIN: LOGIN,
  API_GAME_LOGOUT_OTHER: SIGN_OUT,
  API_GAME_LOGOUT: FETCH,
  API_WALLET_MAIN_CHANGE: SWITCH,
} = API_PATHS;

export const PATHS = {ACCOUNT, LIST, STATUS, OFFER, WALLET, LOGIN, SIGN_OUT, FETCH, SWITCH};
/** What may become of a request. `late`: it is carried out when the phone has given up. */
export const FATES = ['refused', 'lost', 'answer lost', 'slow', 'silent', 'late'] as const;

const IN_BROWSER = 'AG';
/** Plays from the wallet, so that no amount goes in. */
const SINGLE_WALLET = 'EVO';
export const CODES = ['PG', IN_BROWSER, SINGLE_WALLET];
const HALF_A_MINUTE_MS = 30_000;
const TIME_OUT_MS = 60_000;
const LATE_MS = 5000;
const ASLEEP_MS = 5 * 60_000;
const HOUR_MS = 60 * 60_000;
const [NO_CONNECTION, TIMED_OUT] = (['HttpConnectError', 'HttpTimeOut'] as const).map((failure) => ({
  kind: 'failure',
  failure,
}));

type Fields = {PlatformCode?: string; Currency?: string; GameCurrencyNumber?: number; Id?: number};
type Start = {code: string; amount: number; wasInside: boolean};

const isRecord = (fields: unknown): fields is Fields => typeof fields === 'object' && fields !== null;

let sessions = 0;

const pause = (ms: number) => new Promise<void>((end) => setTimeout(end, ms));

/** Keeps books of one user's money, and of what he meant to bring into a game. */
export class CreditPlatform {
  readonly wallets: Record<string, number> = {MYR: 1000, USD: 200};
  seat?: {code: string; currency: string; credit: number; isFromHere: boolean};
  readonly faults: string[] = [];
  readonly fates = new Map<string, (typeof FATES)[number]>();
  isOnline = true;
  /** Of the app that was started last. No other is heard or answered. */
  session = 0;
  /** Of the server. A request of the credit area names none. */
  main = 'MYR';
  private starts: Start[] = [];
  private readonly late = new Set<() => void>();
  private movesUntil = 0;

  /** Another app starts, and every timer of the one before has gone. */
  newSession() {
    this.late.forEach((carryOut) => setTimeout(carryOut, LATE_MS));
    return (this.session = ++sessions);
  }

  /** The phone's timers stand still, and the platform goes on. */
  whileAsleep() {
    this.late.forEach((carryOut) => carryOut());
    jest.setSystemTime(Date.now() + ASLEEP_MS);
    this.movesUntil += ASLEEP_MS;
  }

  /** The phone's clock was fast. */
  putClockRight() {
    jest.setSystemTime(Date.now() - HOUR_MS);
    this.movesUntil -= HOUR_MS;
  }

  /** Until everything is carried out, and half a minute more. */
  async settle() {
    this.fates.clear();
    this.isOnline = true;
    this.note();
    do await jest.advanceTimersByTimeAsync(5000);
    while (Date.now() < this.movesUntil + HALF_A_MINUTE_MS);
  }

  start(code: string, amount: number) {
    this.starts.push({code, amount, wasInside: Boolean(this.seat?.isFromHere)});
  }

  enter(code: string, currency: string, credit: number, isFromHere: boolean) {
    this.seat = {code, currency, isFromHere, credit: credit + (this.seat?.credit ?? 0)};
    this.pay(currency, -credit);
  }

  leave() {
    if (this.seat) this.pay(this.seat.currency, this.seat.credit);
    this.seat = undefined;
  }

  pay(currency: string, amount: number) {
    this.wallets[currency] = (this.wallets[currency] ?? 0) + amount;
    this.note();
  }

  /** Something changes, or somebody waits for an answer, until then. */
  private note(ms = 0) {
    this.movesUntil = Math.max(this.movesUntil, Date.now() + ms);
  }

  async send({api, body}: RequestDescription, session: number) {
    const fields: unknown = typeof body === 'string' ? JSON.parse(body) : {};
    if (!isRecord(fields)) throw new TypeError('No fields');
    const fate = this.fates.get(api);
    await pause(100);
    if (session !== this.session) return new Promise(() => {});
    if (!this.isOnline || fate === 'lost') return NO_CONNECTION;
    if (fate) this.fates.delete(api);
    if (fate === 'late' || fate === 'silent') this.note(2 * TIME_OUT_MS);
    if (fate === 'late') {
      const carryOut = () => this.late.delete(carryOut) && this.answer(api, fields);
      this.late.add(carryOut);
      setTimeout(carryOut, TIME_OUT_MS + LATE_MS);
    }
    if (fate === 'late' || fate === 'silent') return pause(TIME_OUT_MS).then(() => TIMED_OUT);
    const envelope = fate === 'refused' ? {Status: 'E100'} : this.answer(api, fields);
    await pause(fate === 'slow' ? 20_000 : 100);
    if (session !== this.session) return new Promise(() => {});
    return fate === 'answer lost' || !this.isOnline ? NO_CONNECTION : {kind: 'envelope', envelope};
  }

  private answer(api: string, {PlatformCode: code = '', Currency = this.main, ...fields}: Fields): ResponseEnvelope {
    const {seat} = this;
    const isIn = seat?.code === code && seat.currency === Currency;
    const ok = (Data: unknown = null) => ({Status: 'S100', Data});
    switch (api) {
      case ACCOUNT:
        return ok({Currency: this.main});
      case LIST:
        return ok(
          CODES.map((each, PlatformId) => ({
            PlatformCode: each,
            PlatformId,
            Name: each,
            PlatformStatus: Number(seat?.code === each && seat.currency === Currency),
          })),
        );
      case STATUS:
        return ok(seat && {GamePlatformCode: seat.code, GamePlatformName: seat.code, Currency: seat.currency});
      case OFFER:
        return ok({
          ...{Balance: this.wallets[Currency], Status: isIn ? PLAYING : 0},
          ...{OpenMethod: 1, AndroidBrowse: Number(code === IN_BROWSER), Countdown: 2},
          isSingleWallet: code === SINGLE_WALLET,
        });
      case WALLET:
        return ok({CashBalance: this.wallets[Currency]});
      case SWITCH:
        this.main = Currency;
        return ok();
      case LOGIN:
        return this.logIn(code, Currency, Number(fields.GameCurrencyNumber));
      case FETCH:
        if (isIn) this.leave();
        return ok();
      default:
        return ok();
    }
  }

  private logIn(code: string, currency: string, amount: number) {
    const at = this.starts.findLastIndex((start) => start.code === code && start.amount === amount);
    const [start] = at < 0 ? [] : this.starts.splice(at, 1);
    if (!start) this.faults.push(`${amount} went into ${code} unasked`);
    if (start?.wasInside) this.faults.push(`${amount} went into ${code} on top of what was there`);
    if (!currency) this.faults.push(`${code} was begun in no currency`);
    if (this.seat && this.seat.code !== code) return {Status: 'E216'};
    if (amount > (this.wallets[currency] ?? 0)) return {Status: 'E119'};
    this.enter(code, currency, amount, true);
    return {Status: 'S100', Data: 'https://games.test/play'};
  }
}
