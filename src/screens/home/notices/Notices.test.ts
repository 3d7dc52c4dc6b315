import {pushRoute} from '@/core/navigation/navActions';
import {mainStack} from '@/core/navigation/navUtil';
import {holdNext} from '@/core/network/platformForTests';
import {ACTION_TYPES} from '@/core/store/actionTypes';
import {emitDeviceEvent} from '@/core/store/deviceEvents';
import type {UserRecord} from '@/core/store/userRecord';
import {answers, signedInUser, USER_CODE} from '../session/sessionForTests';
import {Notices} from './Notices';
import {NoticeSound} from './noticeSound';

jest.mock('@/core/overlay/Loading', () => ({Loading: {show: jest.fn(), hidden: jest.fn()}}));
jest.mock('@/core/overlay/Toast', () => ({Toast: {showError: jest.fn()}}));
jest.mock('@/core/store/deviceEvents', () => ({
  DEVICE_EVENTS: {ACCOUNT_CHANGED: 'account', FRIENDS_CHANGED: 'friends'},
  emitDeviceEvent: jest.fn(),
}));

async function listening(user?: Partial<UserRecord>) {
  const signedIn = await signedInUser(user);
  const {store, view} = signedIn;
  const refresh = jest.fn();
  const notices = new Notices(store, view, refresh);
  const effects = {
    sound: jest.mocked(NoticeSound.playNoticeVoice),
    alert: view.showAlert,
    info: view.showInfo,
    refresh,
    change: jest.mocked(emitDeviceEvent),
  };

  /** Names what the notice has caused. */
  function receive(PushType: string, UserCode?: string, isAppInFocus = true) {
    Object.values(effects).forEach((effect) => effect.mockClear());
    notices.onReceived({data: {PushType, UserCode}, isAppInFocus});
    return Object.entries(effects)
      .flatMap(([name, effect]) => (effect.mock.calls.length ? name : []))
      .join(' ');
  }
  return {...signedIn, notices, receive};
}

afterEach(() => jest.useRealTimers());

describe('a received notice', () => {
  const ALL = 'sound alert refresh';

  test.each([
    // The types; for the user; for another user; for nobody; when no alert may open.
    ['13', ALL, '', '', 'refresh'],
    ['1 2 3 5', `${ALL} change`, '', '', 'refresh change'],
    ['4', ALL, ALL, ALL, 'refresh'],
    ['10', `${ALL} change`, '', `${ALL} change`, 'refresh change'],
    ['11', ALL, '', ALL, 'refresh'],
    ['6 8', 'sound alert', '', 'sound alert', ''],
    ['100', 'info refresh change', '', '', 'info refresh change'],
    ['102', 'refresh change', '', '', 'refresh change'],
    ['9 constructor', '', '', '', ''],
  ])('of the types %s', async (types, forUser, forAnother, forNobody, withoutAlert) => {
    jest.useFakeTimers({advanceTimers: true});
    const {receive, view} = await listening();
    const later = (...notice: Parameters<typeof receive>) => {
      jest.advanceTimersByTime(60_000);
      return receive(...notice);
    };
    for (const type of types.split(' ')) {
      expect([later(type, USER_CODE), later(type, 'other'), later(type)]).toEqual([forUser, forAnother, forNobody]);
      expect(later(type, USER_CODE, false)).toBe(withoutAlert);
      view.isAlertShown.mockReturnValueOnce(true);
      expect(later(type, USER_CODE)).toBe(withoutAlert);
    }
  });

  test('of the first money in a currency has the wallets read again', async () => {
    const {notices, store} = await listening();
    store.dispatch({type: ACTION_TYPES.APP_GET_USER, payload: {CurrencyList: [{Currency: 'MYR'}]}});
    const dispatch = jest.spyOn(store, 'dispatch').mockImplementation(jest.fn());
    const reads = ['MYR', 'THB'].map((Currency) => {
      notices.onReceived({data: {PushType: '2', UserCode: USER_CODE, Currency}, isAppInFocus: false});
      return dispatch.mock.calls.length;
    });
    expect(reads).toEqual([0, 1]);
  });

  test('about a chat is announced once in ten seconds, and not while a chat is open', async () => {
    const {receive, store} = await listening();
    jest.useFakeTimers();
    const announced = [0, 5000, 4999, 1].map((wait) => {
      jest.advanceTimersByTime(wait);
      return receive('6') !== '';
    });
    expect(announced).toEqual([true, false, false, true]);

    jest.advanceTimersByTime(60_000);
    store.dispatch({type: ACTION_TYPES.CHAT_TO_MUC, payload: {id: 'room', chatId: 'room', chatCode: 'room'}});
    expect(receive('8')).toBe('');
  });

  test('does nothing during a game, a forced logout included, and leads nobody out of it who opens it', async () => {
    const {notices, receive, store, topRoute} = await listening();
    store.dispatch(
      pushRoute('game', {GameUrl: '', PlatformCode: 'PG', game: {PlatformCode: 'PG', PlatformId: 1, Name: 'PG'}}),
    );
    expect([receive('4'), receive('7')]).toEqual(['', '']);
    for (const PushType of ['1', '2', '4']) notices.onOpened({data: {PushType}, isAppInFocus: false});
    await answers();
    expect(topRoute()?.routeName).toBe('game');
  });
});

describe.each([
  ['onReceived', true],
  ['onOpened', false],
] as const)('a forced logout through %s', (handler, isAppInFocus) => {
  test.each([
    [USER_CODE, 'login', 1],
    [undefined, 'login', 1],
    ['former user', 'games', 0],
  ])('for the user code %s', async (UserCode, route, logouts) => {
    const {store, notices, topRoute, bodiesTo} = await listening({AngPaoCode: 'ABC123'});
    const notice = {data: {PushType: '7', UserCode}, isAppInFocus};
    [notice, notice].forEach(notices[handler]);
    await answers();
    expect(topRoute()?.routeName).toBe(route);
    expect(bodiesTo('/Login/PlayerLogout')).toHaveLength(logouts);
    // The red packet behind the link that he has pressed waits for the next sign-in.
    expect(store.getState().user.AngPaoCode).toBe('ABC123');
  });
});

test.each([
  [11, 22, 'transferRecord'],
  [11, 1, 'orderRecord'],
  [15, 1, 'C_TransferRecord'],
])(
  'user type %i sees what a notice of the bill type %i tells above his form, once',
  async (UserType, BillType, target) => {
    const {notices, view, store} = await listening({UserType});
    const data = {PushType: '2', BillType, UserCode: USER_CODE};
    store.dispatch(pushRoute('redSend'));
    notices.onReceived({data, isAppInFocus: true});
    view.showAlert.mock.lastCall?.[0].confirmAction?.();
    notices.onOpened({data: {...data, Currency: 'THB'}, isAppInFocus: false});
    await answers();
    const routes = mainStack(store.getState().nav);
    expect(routes.map(({routeName}) => routeName)).toEqual(['tab', 'redSend', target]);
    expect(routes.at(-1)?.params).toMatchObject({notice: {Currency: 'THB'}});
  },
);

test('notices of several kinds leave one page to go back from', async () => {
  const {notices, view, store} = await listening({UserType: 11});
  store.dispatch(pushRoute('redSend'));
  for (const BillType of [1, 22, 1]) {
    notices.onReceived({data: {PushType: '2', BillType, UserCode: USER_CODE}, isAppInFocus: true});
    view.showAlert.mock.lastCall?.[0].confirmAction?.();
    store.dispatch(pushRoute('transferRecordDetail', {}));
  }
  const names = mainStack(store.getState().nav).map(({routeName}) => routeName);
  expect(names.filter((name) => name.endsWith('Record'))).toEqual(['orderRecord']);
});

describe('an opened notice', () => {
  test.each([
    [10, 1, 'orderRecord'],
    [11, '18', 'orderRecord'],
    [10, 22, 'transferRecord'],
    [10, undefined, 'transferRecord'],
    [9, 1, 'transferRecord'],
    [15, 2, 'transferRecord'],
  ])('takes user type %i with the bill type %j to %s', async (UserType, BillType, target) => {
    const {notices, topRoute} = await listening({UserType});
    notices.onOpened({data: {PushType: '2', BillType}, isAppInFocus: false});
    await answers();
    expect(topRoute()?.routeName).toBe(target);
  });

  test.each([
    ['1', 'friendNew'],
    ['3', 'transferRecord'],
    ['4 10 11 13 6 8', 'home'],
    ['5', 'chatContacts'],
    ['100 102 12', 'setting'],
  ])('of the types %s ends on %s', async (types, target) => {
    const {notices, store, topRoute} = await listening();
    for (const PushType of types.split(' ')) {
      store.dispatch(pushRoute('setting'));
      notices.onOpened({data: {PushType}, isAppInFocus: false});
      await answers();
      expect(topRoute()?.routeName).toBe(target);
    }
  });

  test.each([
    ['from the tray', false, USER_CODE, 0],
    ['while the app is in front', true, USER_CODE, 3],
    ['for another user', false, 'other', 3],
  ])('%s leaves so many notices unread', async (_, isAppInFocus, UserCode, unread) => {
    const {notices, store} = await listening();
    store.dispatch({type: ACTION_TYPES.APP_CHANGE_PUSH_ACTION, payload: {noticeNum: 3}});
    notices.onOpened({data: {PushType: '4', UserCode}, isAppInFocus});
    expect(store.getState().app.noticeNum).toBe(unread);
  });
});

test('a tapped notice leads on after three seconds at the latest', async () => {
  const {notices, topRoute} = await listening();
  jest.useFakeTimers();
  holdNext('/message/GetOfflinePushMessage');
  notices.onOpened({data: {PushType: '2', BillType: 1}, isAppInFocus: false});
  await jest.advanceTimersByTimeAsync(3000);
  expect(topRoute()?.routeName).toBe('orderRecord');
});

test('a notice whose pending count comes late leads nobody away from a screen that he has opened meanwhile', async () => {
  const {notices, store, topRoute} = await listening();
  notices.onOpened({data: {PushType: '2', BillType: 1}, isAppInFocus: false});
  store.dispatch(pushRoute('redSend'));
  await answers();
  expect(topRoute()?.routeName).toBe('redSend');
});
