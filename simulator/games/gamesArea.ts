/*
 * Answers the API calls about game platforms: the lists, the terms of entry, logging in and out,
 * and the records. Most handlers pass through `read` or `readPlatform`, which check the user and
 * currency and find the `Player`. `login` moves cash into a seat and gives the address with its
 * ticket; `/Game/GameLogout` brings the credit back. The lists and the offer show whether the user
 * sits in a platform by the same test that login and logout use.
 */
import {isPlayer, UNNAMED_USER_TYPE} from '../../src/core/config/userTypes';
import {balancesOf} from '../money/balances';
import {inCents} from '../money/history';
import {pulled, type PullQuery} from '../api/paging';
import {smallestUnit} from '../money/payment';
import {ownCurrency} from '../money/wallets';
import {refuse, signedIn, type Area, type SignedInCall} from '../area';
import {HOUR} from '../clock';
import {gameAddress} from './gamePage';
import {PLATFORMS, platformsIn, PlatformState, type Platform} from './platforms';
import {playerOf, type Player} from './Player';

/** The credit area names no currency. */
type GameCall<More = object> = SignedInCall<{UserCode?: string; PlatformCode?: string; Currency?: string} & More>;

const COUNTDOWN_SECONDS = 2;

/**
 * A user code may be left out, but one that is sent must be the caller's own.
 */
function read(call: GameCall) {
  const {world, account, body} = call;
  if (body.UserCode !== undefined && body.UserCode !== account.Code) refuse('E100');
  const Currency = ownCurrency(call, body.Currency);
  return {player: playerOf(world, account), Currency};
}

/**
 * Adds the platform to what `read` gives, and refuses one that is not offered in the currency.
 */
function readPlatform(call: GameCall) {
  const {player, Currency} = read(call);
  const platform =
    platformsIn(Currency).find(({PlatformCode}) => PlatformCode === call.body.PlatformCode) ?? refuse('E136');
  // Set only for a seat in this very platform and currency. A seat elsewhere remains visible as
  // `player.seat`, and `login` relies on that difference.
  const seat = isSeatedIn(player, platform, Currency) ? player.seat : undefined;
  return {player, Currency, platform, seat};
}

/**
 * Compares the objects themselves, which works because every platform comes from the one
 * `PLATFORMS` array. A copy would never match.
 */
const isSeatedIn = ({seat}: Player, platform: Platform, currency: string) =>
  seat?.platform === platform && seat.Currency === currency;

/**
 * Picks the fields one by one, so traits such as `terms` or `app` stay out of the lists.
 * `PlatformStatus` is 1 where the user is seated.
 */
function listed(platform: Platform, player: Player, currency: string) {
  const {PlatformId, PlatformCode, Name, PlatformType, Status, IsHot = false, takesChips} = platform;
  const PlatformStatus = Number(isSeatedIn(player, platform, currency));
  return {PlatformId, PlatformCode, Name, PlatformType, Status, IsHot, PaymentType: takesChips ? 1 : 0, PlatformStatus};
}

/** With a currency the answer names the id above which only changes are sent. The credit area gets the plain list. */
function platformList(call: GameCall<{Id: number}>) {
  // A new player has version 1, so id 0 gets the whole list and `MaxId` 1. After a first entry
  // into AG its count is 2, and a call with id 1 gets AG alone.
  const {player, Currency} = read(call);
  const Data = platformsIn(Currency)
    .filter(({PlatformCode}) => (player.changedAt.get(PlatformCode) ?? 1) > call.body.Id)
    .map((platform) => listed(platform, player, Currency));
  return call.body.Currency ? {MaxId: player.version, Data} : Data;
}

/**
 * Keeps the order of the favourites and drops those not offered in the currency, so 9K appears for
 * MYR only.
 */
function favourites(call: GameCall) {
  const {player, Currency} = read(call);
  return player.favourites
    .flatMap((code) => platformsIn(Currency).filter(({PlatformCode}) => PlatformCode === code))
    .map((platform) => listed(platform, player, Currency));
}

/**
 * An empty object means that the user is in no platform.
 */
function status({world, account}: SignedInCall) {
  const {seat} = playerOf(world, account);
  if (!seat) return {};
  const {PlatformCode, Name, PlatformId} = seat.platform;
  return {GamePlatformCode: PlatformCode, GamePlatformName: Name, GamePlatformId: PlatformId, Currency: seat.Currency};
}

function offer(call: GameCall) {
  const {player, Currency, platform, seat} = readPlatform(call);
  // A platform that is not open still answers a user who is seated there.
  if (platform.Status !== PlatformState.open && !seat) refuse('E174');
  // These are the wallet's balances; the credit inside the seat is not part of them.
  const {CashBalance, RewardBalance} = balancesOf(player.history, Currency);
  const {app, opensIn, terms, ViewingMethod = 2, Maximize = false, ConversionFormula = '1=1'} = platform;
  const URL = `${call.origin}/games/download`;
  return {
    Balance: CashBalance,
    RewardBalance,
    IsReward: Boolean(platform.takesChips),
    Status: Number(Boolean(seat)),
    PlatformStatus: Number(Boolean(seat)),
    isSingleWallet: Boolean(platform.isSingleWallet),
    ConversionFormula,
    RewardPercentage: platform.IsHot ? '1.2%' : '0.8%',
    OriginalRewardPercentage: platform.IsHot ? 0.008 : 0,
    TodayBet: {BetAmount: player.turnover(platform, Currency, Date.now())},
    YesterDayBet: {BetAmount: player.turnover(platform, Currency, Date.now() - 24 * HOUR)},
    IsShowTips: Boolean(terms),
    TipsContent: terms,
    OpenMethod: opensIn === 'app' ? 2 : 1,
    IosBrowse: Number(opensIn === 'browser'),
    AndroidBrowse: Number(opensIn === 'browser'),
    ViewingMethod,
    Maximize,
    Countdown: COUNTDOWN_SECONDS,
    ...(app && {IOSUrlScheme: {Scheme: `${app}://`, URL}, AndRoidUrlScheme: {Package: app, URL}}),
  };
}

/** As much of the amount as the platform takes. Credit knows no rule of hundreds. */
function acceptable(amount: number, {isWhole}: Platform, currency: string | undefined) {
  // With a named currency whose smallest unit is 1, the part below a full hundred is cut off: 1250
  // becomes 1200. Otherwise 12.75 becomes 12 where only whole amounts are taken.
  if (currency && smallestUnit(currency) === 1) return amount - (amount % 100);
  return isWhole ? Math.floor(amount) : inCents(amount);
}

/**
 * Every check comes before `enter`, because that call books money and replaces the ticket.
 */
function login(call: GameCall<{GameCurrencyNumber: unknown}>) {
  const {account, body, origin} = call;
  const {player, Currency, platform, seat} = readPlatform(call);
  if (!isPlayer(account.UserType) && account.UserType !== UNNAMED_USER_TYPE) refuse('E216');
  if (platform.Status !== PlatformState.open) refuse('E174');
  // A seat in another platform or currency must be left first. One in this platform is topped up.
  if (player.seat && !seat) refuse('E216');

  const amount = Number(body.GameCurrencyNumber);
  // A single wallet moves nothing and must send the text '0'. Elsewhere a real number is needed:
  // the text '50' differs from 50, and NaN does not even equal itself, so both are refused.
  const isWellFormed = platform.isSingleWallet ? body.GameCurrencyNumber === '0' : body.GameCurrencyNumber === amount;
  if (!isWellFormed || amount < 0) refuse('E100');
  if (amount > balancesOf(player.history, Currency).CashBalance) refuse('E119');
  const taken = acceptable(amount, platform, body.Currency);
  // The refusal carries the amount that would do, such as 12 for 12.75, so that the client can
  // offer it.
  if (taken !== amount) refuse('E184', taken);

  const ticket = player.enter(platform, Currency, amount);
  const address = gameAddress(origin, ticket);
  if (platform.opensIn !== 'app') return address;
  // A link that no app claims opens in the browser.
  const Scheme = platform.app ? `${platform.app}://play?ticket=${ticket}` : address;
  // Both systems get the same link, under the field that each one reads.
  return {IOSUrlScheme: {Scheme}, AndRoidUrlScheme: {Scheme}};
}

/** The game platforms of other companies, and the credit that moves in and out of them. */
export const gamesArea: Area = {
  api: {
    GameAPIUrl: {
      '/Game/GetGamePlatformList': signedIn(platformList),
      '/Game/GetUserAllGamePlatform': signedIn(({world, account}) =>
        PLATFORMS.map((platform) => listed(platform, playerOf(world, account), account.Currency)),
      ),
      '/Game/GetUserOftenPlatform': signedIn(favourites),
      '/Game/GetUserGameStatus': signedIn(status),
      '/Game/GetPlayerGameCurrency': signedIn(offer),
      '/Game/GameLogin': signedIn(login),
      '/Game/GameLogoutUser': signedIn((call: GameCall) => {
        const {seat} = readPlatform(call);
        // Ends the page's session but not the stay: the credit remains in the seat until
        // `/Game/GameLogout`, or until a new login issues another ticket.
        if (seat) seat.ticket = undefined;
      }),
      '/Game/GameLogout': signedIn((call: GameCall) => {
        const {player, seat} = readPlatform(call);
        // Without a seat here nothing is booked and the call still succeeds, so it can be
        // repeated.
        if (seat) player.leave(seat);
      }),
      '/Game/GetPlayerHistoryRecord': signedIn<PullQuery & {PlatformId: number}>(({world, account, body}) =>
        pulled(
          playerOf(world, account).records.filter(({PlatformId}) => PlatformId === body.PlatformId),
          body,
        ),
      ),
    },
  },
};
