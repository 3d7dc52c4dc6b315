import type {Opener} from '@/core/navigation/opener';
import {API_PATHS} from '@/core/network/apiPaths';
import {callApi, type Failure, type FailureReceiver, type RequestDescription} from '@/core/network/callApi';
import {Reading} from '@/core/readings/Reading';
import {ACTION_TYPES} from '@/core/store/actionTypes';
import type {AppThunk} from '@/core/store/state';
import type {AccountRecord} from '@/core/store/userRecord';
import type {RecordedPlatform} from '@/domain/games/gameParams';
import {isMainCurrency} from '@/domain/wallet/walletCalls';

// The user record ignores null fields, so a field that is nulled here keeps its stored value.

const OF_ANOTHER_WALLET = {Currency: null, AccountBalance: null, CashBalance: null, RewardBalance: null};

export const doUserInfoGet =
  (
    then?: (account: AccountRecord) => void,
    failCatch?: FailureReceiver,
    settings?: Pick<RequestDescription, 'loading' | 'patience' | 'failOut'>,
  ): AppThunk =>
  (dispatch, getState) => {
    const {Currency} = getState().user;
    dispatch(
      callApi<AccountRecord | null>({
        api: API_PATHS.API_GET_ACCOUNT_INFO,
        loading: false,
        ...settings,
        success(account) {
          // Before the first reading there is no main currency.
          const isStillMain = !Currency || getState().user.Currency === Currency;
          const payload = {...account, UserIsRealNameStatus: null, ...(!isStillMain && OF_ANOTHER_WALLET)};
          dispatch({type: ACTION_TYPES.APP_GET_USER, payload});
          then?.(account ?? {});
        },
        failCatch,
      }),
    );
  };

/**
 * For a screen that shows or goes by the account's own fields, and for every form that moves money: the main currency
 * comes with them. Right after the sign-in they may not have come yet, and their empty values mean nothing. `dropped`
 * runs when the screen does not open.
 */
export function withAccount(screen: Opener, open: () => void, dropped = () => {}) {
  const {dispatch} = screen.props;
  const isKnown = dispatch((_, getState) => Boolean(getState().user.Currency));
  if (isKnown) return open();
  const handling = {loading: true, patience: 10_000, failOut: dropped};
  dispatch(doUserInfoGet(() => (screen.isOnTop() ? open() : dropped()), undefined, handling));
}

/** For a part of the account. A known currency would say that the account itself has been read. */
const storePart =
  (part: AccountRecord | undefined): AppThunk =>
  (dispatch) =>
    part && dispatch({type: ACTION_TYPES.APP_GET_USER, payload: {...part, Currency: null}});

/** The balances of the main wallet and the total of all. */
export const accountSummary = new Reading<AccountRecord, {Currency: string}>({
  api: API_PATHS.API_GET_USER_SUMMARY,
  fill: (summary, about) => (dispatch, getState) => {
    if (isMainCurrency(getState(), about.Currency)) dispatch(storePart(summary));
  },
});

/** The balances of a credit user, who has one wallet. */
export const creditAccount = new Reading<AccountRecord>({
  api: API_PATHS.API_GET_USER_DATA,
  fill: storePart,
});

const NO_OPERATIONS = {NewPlayerCount: 0, ActivePlayerCount: 0, FightAmount: 0};

/** The platform keeps none of an account that has had no operations. */
export const operatingReport = new Reading<AccountRecord>({
  api: API_PATHS.API_USER_REPORT,
  whenEmpty: {},
  fill: (answer) => storePart(answer && {...answer, UserReport: answer.UserReport ?? NO_OPERATIONS}),
});

/** The brands whose users this user may deal with. */
export const doAccessCodesGet =
  (failCatch: (failure: Failure) => void): AppThunk =>
  (dispatch) =>
    dispatch(
      callApi<string[] | null>({
        api: API_PATHS.API_ACCESS_CODE_ARRAY,
        loading: false,
        success: (codes) => {
          // Some answers are a record. Nobody knows what it allows, so it allows what an unread list does.
          const payload = Array.isArray(codes) ? codes : null;
          dispatch({type: ACTION_TYPES.APP_ACCESSCODE_ARRAY_CHANGE, payload});
        },
        failCatch,
      }),
    );

/** Every game platform that the user may have records on. The credit area asks another path for them. */
export const doGamePlatformList =
  (then: (platforms: RecordedPlatform[]) => void, api: string = API_PATHS.API_GAME_PLATFORM_ALL): AppThunk =>
  (dispatch, getState) =>
    dispatch(
      callApi<RecordedPlatform[] | null>({
        api,
        body: JSON.stringify({
          GamePlatformCategory: -1,
          UserCode: getState().user.UserId,
          Support: 1,
          Id: 0,
          CurrentLoginType: 1,
        }),
        success: (platforms) => then(Array.isArray(platforms) ? platforms : []),
      }),
    );
