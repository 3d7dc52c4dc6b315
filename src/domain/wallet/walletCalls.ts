import type {MenuEntry, PendingFlags} from '@/components/transactions/paymentChannels';
import {API_PATHS} from '@/core/network/apiPaths';
import {callApi, type RequestDescription} from '@/core/network/callApi';
import {callWithOrderToken} from '@/core/network/orderToken';
import {Reading} from '@/core/readings/Reading';
import {ACTION_TYPES} from '@/core/store/actionTypes';
import type {AppThunk, RootState} from '@/core/store/state';
import type {CurrencyWallet, Sparse, WalletInfo} from '@/core/store/userRecord';
import type {WithdrawalInfo} from '@/domain/orders/orderParams';

// Figures must never stand under another currency's code: what is answered for a currency that is not the main one
// by then stays out of the store. `then` still runs.

type Settings = Pick<RequestDescription, 'loading' | 'failCatch' | 'failOut' | 'done' | 'dropped'>;

export const isMainCurrency = ({user}: RootState, currency: string) => user.Currency === currency;

/**
 * For an answer that tells whether a payment PIN is set. Nothing takes one back, so a "no" that comes late is not
 * believed.
 */
export const notePin =
  (answer?: Sparse<{IsSettingServicePassWord: boolean}>): AppThunk =>
  (dispatch, getState) => {
    if (answer?.IsSettingServicePassWord && !getState().user.IsSettingServicePassWord)
      dispatch({type: ACTION_TYPES.PIN_STATUS_UPDATE});
  };

type WalletAbout = {Currency: string};

const storeWallet =
  (wallet: WalletInfo | undefined, {Currency}: WalletAbout): AppThunk =>
  (dispatch, getState) => {
    dispatch(notePin(wallet));
    if (wallet && isMainCurrency(getState(), Currency))
      dispatch({type: ACTION_TYPES.APP_GET_WALLET_INFO, payload: {...wallet, Currency}});
  };

/** The account data of a currency, with its balances. */
export const walletOf = new Reading<WalletInfo, WalletAbout>({
  api: API_PATHS.API_GET_USER_DATA,
  fill: storeWallet,
});

/**
 * The main wallet with the thresholds of a payment. It is asked for by name: the server may not have heard yet which one
 * that is by now.
 */
export const mainWallet = new Reading<WalletInfo, WalletAbout>({
  api: API_PATHS.API_WALLET_QUERY,
  fill: storeWallet,
});

/** The only wallet of a credit user, which has no name. */
export const creditWallet = new Reading<WalletInfo, WalletAbout>({
  api: API_PATHS.API_WALLET_QUERY,
  body: () => undefined,
  fill: storeWallet,
});

type Withdrawing = Pick<RequestDescription<WithdrawalInfo | null>, 'success' | 'failCatch'>;

/** The terms of a withdrawal to a bank, with the user's cards. */
export const doWithDrawInfo = (Currency: string, handling: Withdrawing) =>
  callApi({...handling, api: API_PATHS.API_WITHDRAW_INFO, body: JSON.stringify({Currency})});

export type OrderInfo = Sparse<{Order: PendingFlags; MenuItem: MenuEntry[]}>;

/** The channels that the server offers in a currency, and which of them have an order in progress. */
export const doOrderInfoGet =
  (Currency: string, then: (info: OrderInfo) => void, settings?: Settings): AppThunk =>
  (dispatch, getState) => {
    const request: RequestDescription<OrderInfo | null> = {
      api: API_PATHS.API_ORDER_INFO,
      body: JSON.stringify({Currency}),
      // The overlay lies on the whole screen, and an iPhone has no Back.
      patience: 10_000,
      ...settings,
      success(info) {
        if (info?.Order && isMainCurrency(getState(), Currency)) {
          dispatch({type: ACTION_TYPES.APP_GET_WALLET_INFO, payload: {...info.Order, MenuItem: info.MenuItem}});
        }
        then(info ?? {});
      },
    };
    dispatch(callWithOrderToken(request));
  };

/** On this phone alone. The balances are unknown until those of the new currency have come. */
export const takeMainCurrency =
  (Currency: string): AppThunk =>
  (dispatch, getState) => {
    if (isMainCurrency(getState(), Currency)) return;
    dispatch({type: ACTION_TYPES.APP_GET_WALLET_INFO, payload: {Currency}});
    dispatch({type: ACTION_TYPES.APP_USER_WALLET_MAIN_UPDATE, payload: Currency});
  };

export const hasWallet = ({app}: RootState, currency: string) =>
  app.Currency.some(({Currency}) => Currency === currency);

/** The first money in a currency opens its wallet, and the menus must not wait for the next sign-in to offer it. */
export const takeWallets =
  (wallets: readonly CurrencyWallet[]): AppThunk =>
  (dispatch, getState) => {
    const state = getState();
    const opened = wallets.filter(({Currency}) => !hasWallet(state, Currency)).map(({Currency}) => ({Currency}));
    if (opened.length)
      dispatch({type: ACTION_TYPES.APP_GET_USER, payload: {CurrencyList: [...state.app.Currency, ...opened]}});
  };

/** On the server alone. A failure shows its toast. */
export const setUserWalletMain =
  (Currency: string, then?: () => void): AppThunk =>
  (dispatch, getState) => {
    const doubt = (isMainInDoubt: boolean) =>
      dispatch({type: ACTION_TYPES.APP_GET_WALLET_INFO, payload: {isMainInDoubt}});
    function success() {
      then?.();
      doubt(!isMainCurrency(getState(), Currency));
    }
    doubt(true);
    dispatch(callApi({api: API_PATHS.API_WALLET_MAIN_CHANGE, body: JSON.stringify({Currency}), success}));
  };

/**
 * For a request that names no currency, which the server takes to be in its own main one. After a change that may not
 * have arrived, the step runs only once the server has taken the currency that this phone shows.
 */
export const inMainCurrency =
  (step: () => void): AppThunk =>
  (dispatch, getState) => {
    const {user, wallet} = getState();
    if (wallet.isMainInDoubt) dispatch(setUserWalletMain(user.Currency, step));
    else step();
  };

/** For a currency menu: the phone changes at once, and stays changed should the server refuse. */
export const switchMainCurrency =
  (currency: string): AppThunk =>
  (dispatch, getState) => {
    if (isMainCurrency(getState(), currency)) return;
    dispatch(takeMainCurrency(currency));
    dispatch(setUserWalletMain(currency));
  };
