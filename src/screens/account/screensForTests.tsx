import {containerHoc} from '@/core/navigation/containerHoc';
import {pushRoute, resetTo} from '@/core/navigation/navActions';
import {currentPath, NavUtil} from '@/core/navigation/navUtil';
import {draw} from '@/core/navigation/routeForTests';
import type {ScreenClass} from '@/core/navigation/routeTable';
import {ok, pretendPlatform, type Reply} from '@/core/network/platformForTests';
import {makeStore} from '@/core/store/storeForTests';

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
