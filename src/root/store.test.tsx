import {XmppClient} from '@/core/chat/xmppClient';
import {setLocale} from '@/core/language/i18nSlice';
import {resetTo} from '@/core/navigation/navActions';
import {overlay} from '@/core/overlay/overlay';
import type {AppAction} from '@/core/store/actions';
import {EventHub} from '@/core/store/eventHub';
import {configureStore} from './store';

const login: AppAction = {type: 'APP_LOGIN', payload: {Token: 't', BandingType: 0, UserType: 11, Code: '1', UID: 'A'}};

/** Every slice has left its first state. */
function storeInUse() {
  const store = configureStore();
  const actions: AppAction[] = [
    login,
    {type: 'APP_GET_USER', payload: {Url: 'wss://chat.test', Currency: 'IDR'}},
    {type: 'APP_CHANGE_PUSH_ACTION', payload: {noticeNum: 3}},
    {type: 'HTTP_REQUEST_BEGIN', payload: {id: 'id', timestamp: 1, api: '/a'}},
    {type: 'LIST_GET_SUCCESS', payload: {id: 'bankList', rows: [1]}},
    {type: 'CHAT_CONNECT_STATUS', payload: true},
    {type: 'APP_THEME_CHANGE', payload: 'agent'},
    setLocale('th'),
    resetTo('tab'),
  ];
  for (const action of actions) store.dispatch(action);
  return store;
}

function queueNotice() {
  const ended = jest.fn();
  XmppClient.sendMessage('notice', 'me', 'room', true, true, ended);
  return ended;
}

test.each([
  ['APP_LOGOUT', ['list', 'user', 'xmpp'], ['net', 'i18n', 'nav', 'theme']],
  ['APP_CONFIG_MAINTAIN', ['user'], ['net', 'i18n', 'nav', 'list', 'xmpp', 'theme']],
  ['APP_CONFIG_LOGIN_EXPIRED', ['user'], ['app', 'net', 'i18n', 'nav', 'list', 'xmpp', 'theme']],
] as const)('%s resets %p, keeps %p and leaves the chat', (type, reset, kept) => {
  const fresh = configureStore().getState();
  const store = storeInUse();
  const before = store.getState();
  const close = jest.fn();
  XmppClient.socket = {close} as Partial<WebSocket> as WebSocket;
  const ended = queueNotice();

  store.dispatch({type});

  for (const slice of reset) expect(store.getState()[slice]).toEqual(fresh[slice]);
  for (const slice of kept) expect(store.getState()[slice]).toBe(before[slice]);
  expect(XmppClient.host).toBeUndefined();
  expect(close).toHaveBeenCalled();
  expect(ended.mock.calls).toEqual([['unsent']]);
});

test("the next account does not send the last one's queued messages", () => {
  const store = storeInUse();
  const ended = queueNotice();
  store.dispatch(login);
  expect(ended.mock.calls).toEqual([['unsent']]);
});

test("a message card outlasts a change of screen, but not the user's session", () => {
  const store = storeInUse();
  overlay.show('alert', 'Your withdrawal was refused');
  store.dispatch(resetTo('wallet'));
  expect(overlay.getEntries()).toHaveLength(1);
  store.dispatch({type: 'APP_NEED_AUTH', payload: {routeName: 'login'}});
  expect(overlay.getEntries()).toEqual([]);
});

test('an account without them erases neither the chat host nor the currency of amounts', () => {
  const store = storeInUse();
  store.dispatch({type: 'APP_GET_USER', payload: {Url: null, Currency: null}});
  expect([XmppClient.host, EventHub.currency]).toEqual(['wss://chat.test', 'IDR']);
  store.dispatch({type: 'APP_USER_WALLET_MAIN_UPDATE', payload: 'MYR'});
  expect(EventHub.currency).toBe('MYR');
  store.dispatch({type: 'APP_LOGOUT'});
  expect(EventHub.currency).toBe('');
});

test('subscribers hear of each action at once, and of no function', () => {
  const store = configureStore();
  const seen: boolean[] = [];
  store.subscribe(() => seen.push(store.getState().app.showMoney));
  store.dispatch((dispatch) => {
    dispatch({type: 'APP_MONEY_SHOW'});
    dispatch({type: 'APP_MONEY_SHOW'});
  });
  expect(seen).toEqual([true, false]);
});
