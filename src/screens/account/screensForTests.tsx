import {act, fireEvent, render, screen} from '@testing-library/react-native';
import type {ReactNode} from 'react';
import {Provider} from 'react-redux';
import {containerHoc} from '@/core/navigation/containerHoc';
import {pushRoute, resetTo} from '@/core/navigation/navActions';
import {currentPath, NavUtil} from '@/core/navigation/navUtil';
import type {ScreenClass} from '@/core/navigation/routeTable';
import {OverlayHost} from '@/core/overlay/OverlayHost';
import {ok, pretendPlatform, type Reply} from '@/core/start/platformForTests';
import type {AppStore} from '@/core/store/state';
import {makeStore} from '@/core/store/storeForTests';

/** Needs fake timers. By default it outlasts the filter for double taps. */
export const wait = (ms = 600) => act(() => jest.advanceTimersByTimeAsync(ms));

export async function press(name: string) {
  fireEvent.press(screen.getByRole('button', {name}));
  await wait();
}

export const type = (label: string, text: string) => fireEvent.changeText(screen.getByLabelText(label), text);

export const draw = (store: AppStore, children: ReactNode) =>
  render(
    <Provider store={store}>
      <OverlayHost>{children}</OverlayHost>
    </Provider>,
  );

/** Draws the screen in the place of a card above the sign-in screen. Every request gets the same reply. */
export function openScreen(screenClass: ScreenClass, params: object, reply: Reply = ok()) {
  const {requests} = pretendPlatform({'': reply});
  const store = makeStore({user: {Token: 'first', Code: '1'}});
  store.dispatch(resetTo('login'));
  store.dispatch(pushRoute('passwordForget'));
  const Screen = containerHoc(screenClass);
  const route = currentPath(store.getState().nav).at(-1);
  draw(store, route && <Screen route={{...route, params}} />);
  return {
    store,
    topRoute: () => NavUtil.getCurrentNav(store.getState().nav),
    sent: () => requests.map(({address, body}) => [address.replace(/.*(?=(\/\w+){2}$)/, ''), body]),
  };
}
