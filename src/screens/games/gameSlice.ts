import {current} from '@reduxjs/toolkit';
import {shallowEqual} from 'react-redux';
import {isAbsent} from '@/components/money/amount';
import {ACTION_TYPES} from '@/core/store/actionTypes';
import {presentFields} from '@/core/store/presentFields';
import {sliceReducer} from '@/core/store/sliceReducer';
import type {Amount, Sparse} from '@/core/store/userRecord';
import {isSameSeat, PLAYING, PT, type GamePlatform, type OpenGame} from './gamePlatform';

type GameState = {
  /** The open platform first, the rest as the server lists them. */
  GameList: GamePlatform[];
  /** The platform that holds the user's credit, as far as anything has told: both lobbies lead back to it. */
  GamePlaying: OpenGame | null;
  /** When a login was last left without an answer, or may have been. */
  LoginLostAt?: number;
  /** Absent until it has been read, like `RewardBalance`. */
  CashBalance?: Amount;
  RewardBalance?: Amount;
  /** Of the two balances. Empty while they are in doubt. */
  Currency: string;
  FirstName: string;
  PlatformId: number;
  Type: boolean;
  SelectGame: boolean;
  IsShowTips: boolean;
  TipsContent: string;
  TipsGameLogoUrl: string;
};

type PlatformWallet = Sparse<{
  PlatformCode: string;
  Status: number;
  PlatformStatus: number;
  Balance: Amount;
  RewardBalance: Amount;
  Currency: string;
}>;

declare module '@/core/store/state' {
  interface RootState {
    game: GameState;
  }
}

declare module '@/core/store/actions' {
  interface ActionShapes {
    /** With `isLocal` the records only fill a list that is empty. */
    APP_GAME_LIST: {payload?: readonly GamePlatform[] | null; currency?: string; isLocal?: boolean};
    /** The code of the platform that the user has entered, perhaps, or null when they have left it. */
    APP_GAME_PLAYING: {payload: string | null; currency?: string};
    /** What the server says of all currencies. Null when it knows of no open game. */
    APP_GAME_STATUS: {payload: OpenGame | null};
    /** When that was. */
    APP_GAME_LOGIN_LOST: {payload: number};
    APP_WALLET_REFRESH_GAME: {payload: PlatformWallet};
    APP_GET_WALLET_INFO_GAME: {payload: Sparse<GameState>};
    APP_REFRESH_GAMENAME: {payload: boolean};
  }
}

const NO_GAMES: GameState = {
  GameList: [],
  GamePlaying: null,
  Currency: '',
  FirstName: '',
  PlatformId: 0,
  Type: true,
  SelectGame: false,
  IsShowTips: false,
  TipsContent: '',
  TipsGameLogoUrl: '',
};

const platformOf = (record: GamePlatform): GamePlatform => ({
  PlatformCode: record.PlatformCode,
  PlatformId: record.PlatformId,
  Name: record.Name || record.PlatformCode,
  LogoUrl: record.LogoUrl,
  BigLogoUrl: record.BigLogoUrl,
  PlatformStatus: record.PlatformStatus,
  Status: record.Status,
  PlatformType: record.PlatformType,
  PlatformCategory: record.PlatformCategory,
  PaymentType: record.PaymentType,
  IsGame: record.IsGame,
  IsHot: record.IsHot,
  Sort: record.Sort,
  id: record.id,
});

const isOpen = ({PlatformStatus}: GamePlatform) => PlatformStatus === PLAYING;

function inDisplayOrder(list: readonly GamePlatform[], playing: GamePlatform | null) {
  const isInFront = (platform: GamePlatform) =>
    isOpen(platform) || (platform.PlatformCode === PT.tile && playing?.PlatformCode === PT.hidden);
  return [...list.filter(isInFront), ...list.filter((platform) => !isInFront(platform))];
}

/** A list says nothing of a game that is open in another currency. */
function playingAfter(list: readonly GamePlatform[], before: OpenGame | null, Currency?: string): OpenGame | null {
  const open = list.filter(isOpen).at(-1);
  if (open) return Currency === undefined ? {...open} : {...open, Currency};
  const isListed = before?.Currency === Currency && list.some((each) => each.PlatformCode === before?.PlatformCode);
  return isListed ? null : before;
}

/** Most answers change little or nothing. What stays the same object is not drawn again. */
function keepingUnchanged(before: GamePlatform[], list: GamePlatform[]) {
  const known = new Map(before.map((platform) => [platform.PlatformCode, platform]));
  const kept = list.map((platform) => {
    const old = known.get(platform.PlatformCode);
    return old && shallowEqual(old, platform) ? old : platform;
  });
  return shallowEqual(before, kept) ? before : kept;
}

/** Credit in a platform that the list lacks must not get out of sight. */
function enter(state: GameState, code: string, Currency?: string) {
  const listed = state.GameList.find(({PlatformCode}) => PlatformCode === code);
  if (listed) listed.PlatformStatus = PLAYING;
  state.GamePlaying = {...(listed ?? {PlatformCode: code, PlatformId: 0, Name: code}), Currency};
}

/** A balance that the answer leaves out stays as it was, unless that is of another currency. */
function takeWallet(state: GameState, wallet: Sparse<GameState>) {
  if (wallet.Currency && wallet.Currency !== state.Currency) {
    delete state.CashBalance;
    delete state.RewardBalance;
  }
  Object.assign(state, presentFields(wallet));
}

export const gameReducer = sliceReducer(NO_GAMES, {
  [ACTION_TYPES.APP_GAME_LIST](state, {payload, currency, isLocal}) {
    const before = current(state);
    if (isLocal && before.GameList.length) return;
    const list = (payload ?? []).map(platformOf);
    const playing = playingAfter(list, before.GamePlaying, currency);
    state.GamePlaying = playing;
    state.GameList = keepingUnchanged(before.GameList, inDisplayOrder(list, playing));
  },
  [ACTION_TYPES.APP_GAME_PLAYING](state, {payload: code, currency}) {
    if (code === null) {
      state.GamePlaying = null;
      for (const platform of state.GameList) if (isOpen(platform)) platform.PlatformStatus = 0;
    } else {
      enter(state, code, currency);
    }
    state.GameList = inDisplayOrder(state.GameList, state.GamePlaying);
  },
  [ACTION_TYPES.APP_GAME_STATUS](state, {payload}) {
    state.GamePlaying = payload;
  },
  [ACTION_TYPES.APP_GAME_LOGIN_LOST](state, {payload}) {
    state.LoginLostAt = payload;
  },
  [ACTION_TYPES.APP_WALLET_REFRESH_GAME](state, {payload}) {
    const {PlatformCode, Status, PlatformStatus, Balance, RewardBalance, Currency} = payload;
    if (PlatformCode && Status === PLAYING) {
      enter(state, PlatformCode, Currency ?? undefined);
    } else if (!isAbsent(Status) && isSameSeat(state.GamePlaying, {PlatformCode, Currency})) {
      state.GamePlaying = null;
      for (const platform of state.GameList) {
        if (platform.PlatformCode === PlatformCode) Object.assign(platform, {Status, PlatformStatus});
      }
    }
    takeWallet(state, {CashBalance: Balance, RewardBalance, Currency});
  },
  [ACTION_TYPES.APP_GET_WALLET_INFO_GAME](state, {payload: {GameList, GamePlaying, ...wallet}}) {
    takeWallet(state, wallet);
  },
  [ACTION_TYPES.APP_REFRESH_GAMENAME](state, {payload}) {
    state.SelectGame = payload;
  },
  [ACTION_TYPES.APP_LOGOUT]: () => NO_GAMES,
});
