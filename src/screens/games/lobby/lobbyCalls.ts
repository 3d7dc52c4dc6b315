import {DeviceInfo} from '@/core/basics/deviceInfo';
import {RecordCache} from '@/core/database/recordCache';
import {API_PATHS} from '@/core/network/apiPaths';
import {callApi, type Failure, type RequestDescription} from '@/core/network/callApi';
import type {QUIETLY} from '@/core/network/showFailure';
import {Reading} from '@/core/readings/Reading';
import {ACTION_TYPES} from '@/core/store/actionTypes';
import type {AppThunk} from '@/core/store/state';
import type {Sparse, WalletInfo} from '@/core/store/userRecord';
import {isMainCurrency} from '@/domain/wallet/walletCalls';
import {isSameSeat, type GamePlatform, type OpenGame} from '../gamePlatform';
import {readListAnswer, withChanges, withoutHiddenPt, type Banner, type ListAnswer, type NewsItem} from './lobbyRules';

/** The currency that a request is about. The credit area names none, and no kind of device either. */
export type Asked = string | undefined;

type Settings = Pick<RequestDescription, 'loading' | 'done' | 'failOut'> & {quietly?: typeof QUIETLY};

const deviceKind = () => (DeviceInfo.isPad ? 3 : 1);

const latest = new Map<string, object>();

/** An answer that a later question has overtaken is dropped, and so is one about a currency that is not the user's now. */
const read =
  <Answer>(
    api: string,
    currency: Asked,
    fields: object | undefined,
    then: (answer: Answer | null) => void,
    {quietly, failOut, ...settings}: Settings = {},
  ): AppThunk =>
  (dispatch, getState) => {
    const question = {};
    latest.set(api, question);
    const isCurrent = () =>
      latest.get(api) === question && (currency === undefined || isMainCurrency(getState(), currency));
    const hearFailure = (failure: Failure) => isCurrent() && failOut?.(failure);
    // Whoever reads quietly tries again, also when a later question has overtaken this one: that may have failed too.
    const failCatch = (failure: Failure) => {
      hearFailure(failure);
      quietly?.failCatch();
    };
    dispatch(
      callApi<Answer | null>({
        api,
        body: fields && JSON.stringify(fields),
        loading: false,
        ...settings,
        success: (answer) => isCurrent() && then(answer),
        ...(quietly ? {failCatch} : {failOut: hearFailure}),
      }),
    );
  };

const listOf = <Item>(answer: Item[] | null) => (Array.isArray(answer) ? answer : []);
const pictureFields = (Currency: Asked) => (Currency === undefined ? undefined : {Support: deviceKind(), Currency});

export const doGameBannerGet = (currency: Asked, then: (banners: Banner[]) => void) =>
  read<Banner[]>(API_PATHS.API_GAME_BANNERS, currency, pictureFields(currency), (answer) => then(listOf(answer)));

export const doGameNewsGet = (currency: Asked, then: (news: NewsItem[]) => void, done: () => void) =>
  read<NewsItem[]>(API_PATHS.API_GAME_NEWS, currency, pictureFields(currency), (news) => then(listOf(news)), {done});

export const doGameListFavourGet = (Currency: string, then: (favourites: GamePlatform[]) => void, settings: Settings) =>
  read<GamePlatform[]>(
    API_PATHS.API_GET_GAMELIST_FAVOUR,
    Currency,
    {Support: 1, DeviceType: deviceKind(), Currency},
    (answer) => then(withoutHiddenPt(listOf(answer))),
    settings,
  );

type GameStatus = Sparse<{
  GamePlatformCode: string;
  GamePlatformName: string;
  GamePlatformId: number;
  Currency: string;
}>;

function openGameOf(status: GameStatus | null, asked: string): OpenGame | null {
  if (!status?.GamePlatformCode) return null;
  const {GamePlatformCode: PlatformCode, GamePlatformName, GamePlatformId, Currency} = status;
  return {
    PlatformCode,
    PlatformId: GamePlatformId ?? 0,
    Name: GamePlatformName || PlatformCode,
    Currency: Currency || asked,
  };
}

/** Which platform holds the user's credit, in whichever currency. */
export const doGamePlayingGet =
  (currency: string, settings: Pick<Settings, 'quietly' | 'failOut'>): AppThunk =>
  (dispatch, getState) => {
    const before = getState().game.GamePlaying;
    const take = (status: GameStatus | null) => {
      const payload = openGameOf(status, currency);
      // One that knows of no game may be older than the credit in there.
      if (payload || isSameSeat(getState().game.GamePlaying, before ?? {}))
        dispatch({type: ACTION_TYPES.APP_GAME_STATUS, payload});
    };
    dispatch(
      read<GameStatus>(API_PATHS.API_GET_GAME_PLAYING, currency, undefined, take, {
        loading: !settings.quietly,
        ...settings,
      }),
    );
  };

export const lobbyWallet = new Reading<WalletInfo, {Currency: string}>({
  api: API_PATHS.API_WALLET_QUERY,
  // Figures that belong to no currency count as unknown.
  fill:
    (answer, {Currency}) =>
    (dispatch) =>
      dispatch({type: ACTION_TYPES.APP_GET_WALLET_INFO_GAME, payload: answer ? {...answer, Currency} : {Currency: ''}}),
});

/** Shows the platforms of the last visit until the server's come. Which of them was open then says nothing now. */
export const showCachedPlatforms = (): AppThunk => (dispatch, getState) => {
  const payload = RecordCache.getGameList(getState().user.Code).map((each) => ({...each, PlatformStatus: 0}));
  if (payload.length) dispatch({type: ACTION_TYPES.APP_GAME_LIST, payload, isLocal: true});
};

type ListRequest = Settings & {
  currency: Asked;
  /** Only what has changed since the last answer, which must have been about this currency. */
  changesOnly: boolean;
  then: () => void;
};

export const doGameListGet =
  ({currency, changesOnly, then, ...settings}: ListRequest): AppThunk =>
  (dispatch, getState) => {
    const {user, game} = getState();
    const isCredit = currency === undefined;
    const Id = changesOnly && game.GameList.length ? RecordCache.getGameListMaxId(user.Code) : 0;
    const fields = {
      GamePlatformCategory: -1,
      UserCode: user.UserId,
      Support: 1,
      DeviceType: isCredit ? undefined : deviceKind(),
      Id,
      CurrentLoginType: 1,
      Currency: currency,
    };

    function take(answer: ListAnswer) {
      const {MaxId, Data} = readListAnswer(answer);
      if (Data.length) {
        if (Id === 0) RecordCache.clearGameList(user.Code);
        void RecordCache.updateGameList(user.Code, {MaxId, Data});
      }
      const payload = Id === 0 ? Data : withChanges(getState().game.GameList, Data);
      const changesNothing = !Data.length && (isCredit || Id > 0);
      dispatch({type: ACTION_TYPES.APP_GAME_LIST, payload, currency, isLocal: changesNothing});
      then();
    }
    dispatch(read<ListAnswer>(API_PATHS.API_GET_GAMELIST, currency, fields, take, settings));
  };
