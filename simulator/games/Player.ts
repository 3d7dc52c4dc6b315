/*
 * Keeps each user's dealings with the game platforms: the credit that lies inside one, the records
 * of moves and rounds, and the list of favourites. `playerOf` builds a `Player` on first use, and
 * its constructor rebuilds old records from the money history. After that `enter` opens or tops up
 * the seat, `play` changes its credit and `leave` empties it into the wallet. Money moves are
 * booked in the shared `History`, while the records here only tell about them. The seat's ticket
 * is what ties the game's page to its player.
 */
import {randomUUID} from 'node:crypto';
import {TransactionType} from '../../src/components/transactions/transactionTypes';
import {BalanceType, inCents, type History} from '../money/history';
import {historyOf} from '../money/past';
import {refuse} from '../area';
import {platformTime} from '../clock';
import {areaState, isReadyMade, type Account, type World} from '../world';
import {PLATFORMS, type Platform} from './platforms';

/** The user's credit inside a platform. The game's page knows the user by the ticket alone. */
type Seat = {platform: Platform; Currency: string; cash: number; chips: number; ticket?: string; rounds: number};

/**
 * What a caller tells of a record. `recordOf` fills the gaps: no bet, no win, settled, and the
 * present time.
 */
type Line = {GameName: string; TotalBet?: number; TotalWin?: number; OrderStatus?: number; ActionDate?: string};

/**
 * Only `invalidated` alters the sums: such a record keeps its total bet and win, but its actual
 * ones are 0.
 */
const OrderStatus = {settled: 1, corrected: 2, invalidated: 3};

export const GAME_NAME = 'Lucky Reels';
/** What a stake is multiplied by, round after round. The first wins, and in the long run the house does. */
const PAYOUTS = [3, 0, 0, 2, 0, 0, 0, 2];

/** One user's dealings with the game platforms. */
export class Player {
  /**
   * A user sits in one platform at a time, and undefined means in none. `checkNotInGame` goes by
   * this field, so credit must never outlive it.
   */
  seat?: Seat;
  /** Platform codes, the last entered first. */
  favourites: string[];
  /** Newest first. */
  readonly records: ReturnType<Player['recordOf']>[] = [];
  /** Counts the changes of the user's platform list. By platform code, the count at its last change. */
  version = 1;
  /**
   * A platform without an entry has not changed since the player was made, and the platform list
   * then counts it as 1, the first version.
   */
  readonly changedAt = new Map<string, number>();

  constructor(readonly history: History) {
    this.favourites = isReadyMade(history.account) ? ['PG', 'AG', 'SPADE', 'IBC', 'PTH', 'PTS', 'EKO', 'ACE'] : [];
    this.recallPast();
  }

  /**
   * Brings in the named cash and, where the platform takes chips, the wallet's whole chip balance.
   * An open seat is topped up, so the caller must first make sure that it belongs to this platform
   * and currency.
   */
  enter(platform: Platform, Currency: string, cash: number) {
    const chips = platform.takesChips ? this.history.balance(BalanceType.chips, Currency) : 0;
    const seat = (this.seat ??= {platform, Currency, cash: 0, chips: 0, rounds: 0});
    // A new ticket on each entry, so a page opened with the earlier one no longer finds the seat.
    seat.ticket = randomUUID();
    seat.cash = inCents(seat.cash + cash);
    seat.chips = inCents(seat.chips + chips);
    this.move(seat, 'IN', cash, chips);
    this.favourites = [...new Set([platform.PlatformCode, ...this.favourites])];
    return seat.ticket;
  }

  /**
   * Books the seat's whole credit back to the wallet. A single-wallet seat holds nothing itself,
   * so it leaves a record of 0 but no booking.
   */
  leave(seat: Seat) {
    this.seat = undefined;
    this.move(seat, 'OUT', seat.cash, seat.chips);
  }

  /**
   * With a single wallet the stakes come straight from the user's cash, so the balance is read
   * from the history and not from the seat.
   */
  credit(seat: Seat) {
    return seat.platform.isSingleWallet
      ? this.history.balance(BalanceType.cash, seat.Currency)
      : inCents(seat.cash + seat.chips);
  }

  /** Chips are staked first; wins are paid in cash. Gives the win. */
  play(seat: Seat, stake: number) {
    // The count starts at 0 with a new seat, so the first round pays threefold. Eight rounds pay
    // back 3 + 2 + 2 = 7 stakes. The stake must not exceed the credit, for nothing here checks it.
    const win = inCents(stake * (PAYOUTS[seat.rounds++ % PAYOUTS.length] ?? 0));
    if (seat.platform.isSingleWallet) {
      this.book(seat, TransactionType.GameSettlement, win - stake, BalanceType.cash);
    } else {
      // With 3 chips, 10 in cash and a stake of 9 that wins 27, the chips drop to 0 and the cash
      // becomes 10 - 6 + 27 = 31.
      const inChips = Math.min(stake, seat.chips);
      seat.chips = inCents(seat.chips - inChips);
      seat.cash = inCents(seat.cash - (stake - inChips) + win);
    }
    this.note(seat, {GameName: GAME_NAME, TotalBet: stake, TotalWin: win});
    return win;
  }

  /**
   * Sums the bets of the platform's day that contains `at`, by comparing the date part of the
   * times. Moves in and out have no bet, and invalidated rounds count as 0.
   */
  turnover({PlatformId}: Platform, currency: string, at: number) {
    const day = platformTime(at).slice(0, 10);
    const bets = this.records.filter(
      (each) => each.PlatformId === PlatformId && each.Currency === currency && each.ActionDate.startsWith(day),
    );
    return inCents(bets.reduce((sum, {ActualBet}) => sum + ActualBet, 0));
  }

  /**
   * An amount of 0 is not booked, but the cash line is recorded even then. The raised version
   * makes the platform list send this platform again.
   */
  private move(seat: Seat, way: 'IN' | 'OUT', cash: number, chips: number) {
    const [type, sign] =
      way === 'IN' ? [TransactionType.PlatformTransferIn, -1] : [TransactionType.PlatformTransferOut, 1];
    if (cash) this.book(seat, type, sign * cash, BalanceType.cash);
    if (chips) this.book(seat, type, sign * chips, BalanceType.chips);
    this.note(seat, {GameName: `[CASH ${way}]`, TotalWin: cash});
    if (chips) this.note(seat, {GameName: `[CHIPS ${way}]`, TotalWin: chips});
    this.changedAt.set(seat.platform.PlatformCode, ++this.version);
  }

  private book({platform, Currency}: Seat, type: number, amount: number, balance: number) {
    const fields = {PlatformCode: platform.PlatformCode, PlatformName: platform.Name};
    this.history.book(type, amount, {Currency, BalanceType: balance, fields});
  }

  /**
   * Newest goes first, and the id is taken from the length before the insertion, so ids run 1, 2,
   * 3 from the oldest.
   */
  private note(seat: Pick<Seat, 'platform' | 'Currency'>, line: Line) {
    this.records.unshift(this.recordOf(seat, line, this.records.length + 1));
  }

  private recordOf({platform, Currency}: Pick<Seat, 'platform' | 'Currency'>, line: Line, Id: number) {
    const {
      GameName,
      TotalBet = 0,
      TotalWin = 0,
      OrderStatus: status = OrderStatus.settled,
      ActionDate = platformTime(),
    } = line;
    const counts = status !== OrderStatus.invalidated;
    return {
      Id,
      ActionDate,
      GameName,
      PlatformId: platform.PlatformId,
      PlatformName: platform.Name,
      Currency,
      TotalBet,
      ActualBet: counts ? TotalBet : 0,
      TotalWin,
      ActualWin: counts ? TotalWin : 0,
      OrderStatus: status,
      CreatedBy: platform.isSingleWallet ? 'SingleWallet' : 'System',
      RefId: `${platform.PlatformCode}${this.history.account.Code}${String(Id).padStart(6, '0')}`,
    };
  }

  /** Tells the rounds that lay between each of the history's moves into a platform and the move out of it. */
  private recallPast() {
    let broughtIn = 0;
    for (const {
      TransactionType: type,
      PlatformCode,
      Currency,
      TransactionDate,
      AddedBalanceText,
    } of this.history.transactions.toReversed()) {
      // Transactions that name no known platform have nothing to do with games. The history is
      // read in reverse because `note` puts each record on top.
      const platform = PLATFORMS.find((each) => each.PlatformCode === PlatformCode);
      if (!platform) continue;
      const amount = Math.abs(Number(AddedBalanceText));
      const note = (line: Line, minutesBefore = 0) => {
        const ActionDate = platformTime(
          Date.parse(`${TransactionDate.replace(' ', 'T')}+08:00`) - minutesBefore * 60_000,
        );
        this.note({platform, Currency}, {...line, ActionDate});
      };
      if (type === TransactionType.PlatformTransferIn) {
        broughtIn = amount;
        note({GameName: '[CASH IN]', TotalWin: amount});
      } else if (type === TransactionType.PlatformTransferOut) {
        // The twelve rounds lie three minutes apart: the first 36 minutes before the move out, the
        // last 3. Nothing is booked, as the history already holds both moves.
        const rounds = roundsBetween(broughtIn, amount);
        rounds.forEach((round, index) => note(round, 3 * (rounds.length - index)));
        note({GameName: '[CASH OUT]', TotalWin: amount});
      }
    }
  }
}

const PAST_GAMES = [GAME_NAME, 'Golden Lantern', 'Jade Garden'];

/** Rounds that turn the one amount into the other. */
function roundsBetween(before: number, after: number): Line[] {
  // For 100 in and 130 out the stake is 25. The payouts below add up to 9 over nine rounds, so
  // these cancel out, as do the invalidated and the corrected round. The last one bets 100 and
  // wins 130, which makes the whole difference.
  const stake = inCents(before / 4);
  const even = [0, 2, 0, 0, 3, 1, 2, 0, 1].map((payout, index) => ({
    GameName: PAST_GAMES[index % PAST_GAMES.length] ?? GAME_NAME,
    TotalBet: stake,
    TotalWin: inCents(stake * payout),
  }));
  return [
    ...even,
    {GameName: GAME_NAME, TotalBet: stake, OrderStatus: OrderStatus.invalidated},
    {GameName: GAME_NAME, TotalBet: stake, TotalWin: stake, OrderStatus: OrderStatus.corrected},
    {GameName: GAME_NAME, TotalBet: before, TotalWin: after},
  ];
}

/** By user code. */
export const playersOf = areaState(() => new Map<string, Player>());

/**
 * Later calls give the same object, so the seat, records and version last as long as the world's
 * map.
 */
export function playerOf(world: World, account: Account): Player {
  const player = playersOf(world).get(account.Code) ?? new Player(historyOf(world, account));
  playersOf(world).set(account.Code, player);
  return player;
}

/** No money leaves a wallet while its owner has credit in a platform. */
export function checkNotInGame({world, account}: {world: World; account: Account}): void {
  // Looks in the map directly, so asking does not create a player. Someone who is not in it has no
  // seat.
  if (playersOf(world).get(account.Code)?.seat) refuse('E286');
}
