import {act, fireEvent, render, screen} from '@testing-library/react-native';
import type {ReactNode} from 'react';
import {Provider} from 'react-redux';
import {API_PATHS} from '@/core/network/apiPaths';
import {ok, pretendPlatform, type Reply} from '@/core/network/platformForTests';
import {OverlayHost} from '@/core/overlay/OverlayHost';
import type {AppStore} from '@/core/store/state';
import {makeStore} from '@/core/store/storeForTests';
import {containerHoc} from './containerHoc';
import {currentPath, mainStack} from './navUtil';
import type {PageName} from './pages';
import type {ParamsOf} from './params';
import type {ScreenClass} from './routeTable';

/** Needs fake timers. By default it outlasts the filter for double taps. */
export const wait = (ms = 600) => act(() => jest.advanceTimersByTimeAsync(ms));

export async function press(name: string | RegExp) {
  fireEvent.press(screen.getByRole('button', {name}));
  await wait();
}

export const type = (label: string | RegExp, text: string) => fireEvent.changeText(screen.getByLabelText(label), text);

export const shows = (text: string) => screen.queryByText(text) !== null;

export const draw = (store: AppStore, children: ReactNode) =>
  render(
    <Provider store={store}>
      <OverlayHost>{children}</OverlayHost>
    </Provider>,
  );

/** Where a payment looks for the one before it. */
const NO_PAYMENTS = {
  [API_PATHS.API_TRANSFER_RECORD]: ok(null),
  [API_PATHS.API_CREDIT_ORDER_RECORD_LIST]: ok(null),
  [API_PATHS.API_RED_BAG_MY_SEND_RECORD]: ok(null),
  [API_PATHS.API_ANGPAO_RECORD_PROINGRESS]: ok(null),
};

type Setting = {
  /** By the end of the address. A request without one meets a broken connection. */
  replies?: Record<string, Reply>;
  state?: Parameters<typeof makeStore>[0];
  /** The routes under this one, lowest first. */
  below?: PageName[];
};

/** Draws one screen on top of the stack of a signed-in user. It stays drawn when the stack changes. */
export function openRoute<Name extends PageName>(
  routeName: Name,
  screenClass: ScreenClass,
  params: ParamsOf<Name>,
  {replies = {}, state, below = []}: Setting = {},
) {
  const platform = pretendPlatform({...NO_PAYMENTS, ...replies});
  const store = makeStore({...state, user: {Token: 'first', Code: '1', ...state?.user}});
  store.dispatch({type: 'Navigation/RESET', routeName: 'tab'});
  for (const name of below) store.dispatch({type: 'Navigation/PUSH', routeName: name});
  store.dispatch({type: 'Navigation/PUSH', routeName, params});
  const Screen = containerHoc(screenClass);
  const top = () => currentPath(store.getState().nav).at(-1);
  const route = top();
  draw(store, route && <Screen route={route} />);
  return {
    store,
    replies: platform.replies,
    top,
    stack: () => mainStack(store.getState().nav).map((each) => each.routeName),
    /** The bodies of the requests to a path, oldest first. */
    sentTo: (path: string) => platform.requests.filter(({address}) => address.endsWith(path)).map(({body}) => body),
  };
}
