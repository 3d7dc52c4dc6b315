import {act, fireEvent, screen} from '@testing-library/react-native';
import {containerHoc} from '@/core/navigation/containerHoc';
import {mainStack} from '@/core/navigation/navUtil';
import {draw, openRoute, press, shows, type, wait} from '@/core/navigation/routeForTests';
import {API_PATHS} from '@/core/network/apiPaths';
import {holdNext, ok, type Reply} from '@/core/network/platformForTests';
import {forgetReadings} from '@/core/readings/Reading';
import {DEVICE_EVENTS, emitDeviceEvent} from '@/core/store/deviceEvents';
import {useAppSelector} from '@/core/store/hooks';
import {amountToSend} from '@/domain/payment/amountToSend';
import {t} from '@/i18n';
import {settings} from '@/platform/appRecord';
import {CreditTransferFastInScreen} from './change/CreditTransferFastInScreen';
import {CreditTransferInOutScreen} from './change/CreditTransferInOutScreen';
import {AddCreditPlayerScreen} from './create/AddCreditPlayerScreen';
import {refreshPlayerLists} from './creditCalls';
import {shownName} from './creditRules';
import {CreditAliasChangeScreen} from './details/CreditAliasChangeScreen';
import {CreditContactDetailScreen} from './details/CreditContactDetailScreen';
import {CreditFriendDetailScreen} from './details/CreditFriendDetailScreen';
import {CreditContactsScreen} from './players/CreditContactsScreen';
import {CreditSearchScreen} from './players/CreditSearchScreen';
import {CreditTransactionContactsScreen} from './players/CreditTransactionContactsScreen';

jest.useFakeTimers();

const player = {
  UserId: '5',
  UID: 'NUR123',
  FullName: 'Nurul',
  Status: 0,
  CashBalance: 90,
  PlayerBalance: 80,
  MemberBalance: 5000,
};
const ALLOWED = {playerStatuses: {isForbidden: {[player.UserId]: false}, turns: 0}};
const member = {user: {UserType: 9, IsSettingServicePassWord: true, AccountBalance: 500.5}};

// A toast would lie over the next test's screen.
afterEach(() => wait(2000));

beforeEach(() => {
  settings.fastTopUpPin = '';
});

test.each([
  ['MYR', '1234.5', '1234.50'],
  ['MYR', '0.', undefined],
  ['MYR', '', undefined],
  ['IDR', '1234.5', '1234'],
  ['IDR', '0.5', undefined],
])('in %s, %j is sent as %j', (currency, typed, sent) => {
  expect(amountToSend(typed, currency)).toBe(sent);
});

test('a player with neither alias nor name is named by his UID', () => {
  expect(shownName({Comment: '', FullName: null, UID: 'NUR123'})).toBe('NUR123');
});

test('players stand under the letter of their alias, and the balance goes to the user', async () => {
  const List = ['中', '', 'Beta', 'alpha'].map((Comment, id) => ({...player, UserId: String(id), Comment}));
  const replies = {GetCreditPlayerList: ok({List, MemberBalance: 12345})};
  const {store} = openRoute('chatContacts', CreditContactsScreen, {}, {replies, state: member});
  await wait();
  const heads = screen.getAllByRole('heading', {name: /^.$/}).map(({children}) => children[0]);
  expect(heads).toEqual(['A', 'B', 'Z', '#']);
  expect([shows('12,345.00'), store.getState().user.AccountBalance]).toEqual([true, 12345]);
});

describe('a change of credit', () => {
  const BALANCES = {GetCreditInfo: ok({PlayerBalance: 80, MemberBalance: 5000})};

  async function pay() {
    await press('Submit');
    for (const digit of '246810') fireEvent.press(screen.getByRole('button', {name: digit}));
    await wait();
  }

  test.each([
    ['E231', t('page.Wallet_Out_Forbidden_Tip01'), 'OK'],
    ['E217', t('page.Pin_Limit_Tip'), 'OK'],
    ['E259', t('page.Pin_Set_Alert'), 'Cancel'],
  ])('is held to the ceiling, and after %s is tried again under a new number', async (Status, alert, button) => {
    const setting = {replies: {...BALANCES, PlayerCreditChange: {Status}}, state: member};
    const form = openRoute('C_TransferInOut', CreditTransferInOutScreen, {...player, type: 1}, setting);
    await wait();
    type('Amount', '100');
    await pay();
    expect(shows(alert)).toBe(true);
    await press(button);
    await wait();
    form.replies.PlayerCreditChange = ok({FlowNumber: 'T1'});
    await pay();
    const [first, second] = form.sentTo('PlayerCreditChange');
    expect([first, second]).toMatchObject(Array(2).fill({ServicePassWord: '246810', UserId: '5', Amount: '-80.00'}));
    expect(second).not.toEqual(first);
    expect(form.top()?.params).toEqual({FlowNumber: 'T1', FullName: 'Nurul', type: 1, Amount: '80.00'});
  });

  test('in rupiah is shown and sent without cents', async () => {
    const replies = {...BALANCES, PlayerCreditChange: ok({})};
    const setting = {replies, state: {user: {...member.user, Currency: 'IDR'}}};
    const {sentTo} = openRoute('C_TransferInOut', CreditTransferInOutScreen, {...player, type: 0}, setting);
    await wait();
    expect([shows('5,000'), shows('5,000.00')]).toEqual([true, false]);
    type('Amount', '100');
    await pay();
    expect(sentTo('PlayerCreditChange')).toMatchObject([{Amount: '100'}]);
  });

  test('whose answer was lost says so, also when the balances cannot be read', async () => {
    const setting = {replies: {GetCreditInfo: {Status: 'E100'}}, state: member};
    openRoute('C_TransferInOut', CreditTransferInOutScreen, {...player, type: 0}, setting);
    await wait();
    type('Amount', '5');
    await pay();
    expect(shows(t('http.HttpConnectError'))).toBe(true);
  });

  test('whose answer was lost leaves no balance that was asked for before it', async () => {
    const READING = API_PATHS.API_GET_CREDIT_INFO;
    const setting = {replies: {[READING]: ok({MemberBalance: 4000})}, state: member};
    const {replies} = openRoute('C_TransferInOut', CreditTransferInOutScreen, {...player, type: 0}, setting);
    await wait();
    const answer = holdNext(READING);
    await act(async () => emitDeviceEvent(DEVICE_EVENTS.ACCOUNT_CHANGED));
    replies[READING] = 'offline';
    type('Amount', '5');
    await pay();
    answer();
    await wait();
    expect(screen.queryByText('4,000.00', {includeHiddenElements: true})).toBeNull();
  });

  test.each([
    ['135790', '5', [{ServicePassWord: '135790', Amount: '50.00'}], false],
    ['', '5', [], true],
    ['135790', '', [], false],
  ])('in one step, with the built-in PIN %j for the player %j, sends %j', async (pin, UserId, sent, asksForPin) => {
    settings.fastTopUpPin = pin;
    const {store, sentTo} = openRoute('C_TransferFastIn', CreditTransferFastInScreen, {}, {state: member});
    act(() => void store.dispatch({type: 'APP_SET_PLAYER_INFO', payload: {...player, UserId}}));
    await wait();
    type('Top up', '50');
    await press('Submit');
    expect(sentTo('PlayerCreditChange')).toMatchObject(sent);
    expect(shows(t('page.Pin_Password'))).toBe(asksForPin);
  });

  test('that the balance does not cover leaves the old limit on no page', async () => {
    const replies = {...BALANCES, PlayerCreditChange: {Status: 'E119'}};
    const form = openRoute(
      'C_TransferInOut',
      CreditTransferInOutScreen,
      {...player, type: 1},
      {replies, state: member},
    );
    await wait();
    type('Amount', '50');
    form.replies.GetCreditInfo = ok({PlayerBalance: 12});
    await pay();
    await wait(3000);
    expect([shows('80.00'), shows('12.00')]).toEqual([false, true]);
    expect(screen.getByLabelText('Amount')).toHaveDisplayValue('50');
  });
});

test.each<[string, string, Reply, string, number]>([
  ['abc_12', '', ok(), 'UID must contain letters + numbers', 0],
  ['abcd12', 'my hvp', ok(), 'Please enter the correct nickname', 0],
  ['abcd12', '', {Status: 'E148'}, 'UID already exists', 1],
  ['admin1', '', {Status: 'E264', data: 'admin'}, 'UID contains sensitive words "admin", please use another UID', 1],
])('the new player %j, %j with the reply %j is refused', async (uid, alias, CreatePlayer, message, requests) => {
  const {sentTo} = openRoute('C_AddCreditPlayer', AddCreditPlayerScreen, {}, {replies: {CreatePlayer}, state: member});
  await wait(1100);
  type('UID', uid);
  type('Alias', alias);
  await press('Submit');
  expect(shows(message)).toBe(true);
  expect(sentTo('CreatePlayer')).toMatchObject(Array(requests).fill({RegId: uid, FullName: uid, Amount: '0.00'}));
});

test('a player without an alias is named on the form; a failed ban and an early reset change nothing', async () => {
  const replies = {
    ChangePlayerPassWord: {Status: 'E204'},
    SetCreditPlayerStatus: {Status: 'E100'},
    GetCreditInfo: ok({PlayerBalance: 70}),
  };
  const {top} = openRoute('C_FriendDetail', CreditFriendDetailScreen, player, {replies, state: ALLOWED});
  await wait();
  const ban = screen.getByLabelText('Disable player');
  fireEvent(ban, 'valueChange', true);
  expect(ban).toHaveProp('value', true);
  await wait(2100);
  expect(ban).toHaveProp('value', false);
  await press('Reset Password');
  await press('OK');
  expect(shows(t('page.C_ResetPassword_TIME_LIMIT'))).toBe(true);
  await press('OK');
  await press('Withdraw');
  expect(top()?.params).toMatchObject({type: 1, FullName: 'Nurul', PlayerBalance: 70});
});

describe('whether a player is forbidden', () => {
  const LIST = 'GetCreditPlayerList';
  const TURN = 'SetCreditPlayerStatus';
  const listed = (Status: number) => ok({List: [{...player, Status}], MemberBalance: 1});
  const ban = () => screen.queryByRole('switch', {name: 'Disable player'});

  test.each([
    ['the contacts', false],
    ['a search', true],
  ])('is still known to %s when the list cannot be read again', async (_, isSearch) => {
    const replies = {[LIST]: listed(0), GetCreditInfo: ok({PlayerBalance: 80}), [TURN]: ok()};
    const setting = {replies, state: {...member, ...ALLOWED}};
    const route = isSearch
      ? openRoute('C_CreditSearch', CreditSearchScreen, {contactsArr: [{header: 'N', items: [player]}]}, setting)
      : openRoute('chatContacts', CreditContactsScreen, {}, setting);
    const Details = containerHoc(CreditFriendDetailScreen);
    const OpenDetails = () =>
      mainStack(useAppSelector(({nav}) => nav))
        .filter(({routeName}) => routeName === 'C_FriendDetail')
        .map((each) => <Details key={each.key} route={each} />);
    const List = containerHoc(isSearch ? CreditSearchScreen : CreditContactsScreen);
    const opener = route.top();
    draw(
      route.store,
      <>
        {opener && <List route={opener} />}
        <OpenDetails />
      </>,
    );
    await wait();
    if (isSearch) {
      type('Search', 'nur');
      await wait();
      await press(/^Search：/);
    }
    await press(/^Nurul/);
    route.replies[LIST] = 'offline';
    fireEvent(screen.getByLabelText('Disable player'), 'valueChange', true);
    await wait(2100);
    // As the phone's back key does, which hands nothing back.
    act(() => void route.store.dispatch({type: 'Navigation/POP'}));
    await press(/Nurul/);
    expect(ban()).toHaveProp('value', true);
  });

  test('is read after a lost answer, before it can be turned over again', async () => {
    const GetCreditInfo = ok({PlayerBalance: 80, PlayerReward: 0});
    const replies: Record<string, Reply> = {[TURN]: 'offline', [LIST]: 'offline', GetCreditInfo};
    const route = openRoute('C_FriendDetail', CreditFriendDetailScreen, player, {replies, state: ALLOWED});
    await wait();
    fireEvent(screen.getByLabelText('Disable player'), 'valueChange', true);
    await wait(2100);
    expect([ban(), shows('--')]).toEqual([null, true]);
    route.replies[LIST] = listed(1);
    await press(/^Disable player/);
    expect([route.sentTo(TURN).length, ban()?.props.value]).toEqual([1, true]);
  });
});

test('a found player whose details were open shows his credit of now, and the alias that he was given', async () => {
  const contactsArr = [{header: 'N', items: [{...player, CashBalance: 80}]}];
  const setting = {replies: {GetCreditInfo: ok({PlayerBalance: 80, PlayerReward: 0})}, state: member};
  const {replies, store, top} = openRoute('C_CreditSearch', CreditSearchScreen, {contactsArr}, setting);
  type('Search', 'nur');
  await wait();
  await press(/^Search：/);
  await press(/^Nurul/);
  replies.GetCreditInfo = 'offline';
  const {callback} = top()?.params as {callback: (result: object) => void};
  act(() => {
    store.dispatch(forgetReadings());
    callback({UID: player.UID, Comment: 'Nur'});
    store.dispatch({type: 'Navigation/POP'});
  });
  await wait();
  expect([shows('Nur'), screen.getAllByText('--').length]).toEqual([true, 2]);
  replies.GetCreditInfo = ok({PlayerBalance: 55, PlayerReward: 0});
  await wait(3000);
  expect(screen.getByText(/^55/)).toBeOnTheScreen();
});

test.each(['by itself', 'at a press'])('a list of players that could not be read comes %s', async (way) => {
  const {replies} = openRoute('chatContacts', CreditContactsScreen, {}, {state: member});
  await wait(2000);
  expect([shows('--'), shows('0.00')]).toEqual([true, false]);
  replies.GetCreditPlayerList = ok({List: [player], MemberBalance: 12});
  if (way === 'at a press') await press('Click to retry');
  else await wait(5000);
  expect([shows('12.00'), shows('Nurul')]).toEqual([true, true]);
});

test('a member without players sees his own credit, although no list comes with it', async () => {
  const replies = {GetCreditPlayerList: ok({List: null, MemberBalance: 12})};
  openRoute('chatContacts', CreditContactsScreen, {}, {replies, state: member});
  await wait(2000);
  expect([shows('12.00'), shows(t('page.List_NO_DATA')), shows('Click to retry')]).toEqual([true, true, false]);
});

test('under another screen a list of players fails silently, and is read again once it shows', async () => {
  const LIST = 'GetCreditPlayerList';
  const replies = {[LIST]: ok({List: [player], MemberBalance: 12})};
  const route = openRoute(
    'C_P_TransactionContacts',
    CreditTransactionContactsScreen,
    {type: 0},
    {replies, state: member},
  );
  await wait();
  act(() => void route.store.dispatch({type: 'Navigation/PUSH', routeName: 'C_TransferInOut'}));
  route.replies[LIST] = 'offline';
  act(refreshPlayerLists);
  await wait();
  expect([route.sentTo(LIST).length, shows(t('http.HttpConnectError'))]).toEqual([2, false]);
  route.replies[LIST] = ok({List: [player], MemberBalance: 7});
  act(() => void route.store.dispatch({type: 'Navigation/POP'}));
  await wait();
  expect(shows('7.00')).toBe(true);
});

test.each([' ', 'my HvC'])('the alias %j is not sent', async (alias) => {
  const {sentTo} = openRoute('C_P_AliasChange', CreditAliasChangeScreen, {...player, Name: 'Nur'});
  await wait();
  type('Alias', alias);
  await press('OK');
  expect(sentTo('ModifyFriendNickName')).toEqual([]);
});

test.each([
  [{fromPage: 'chatRoom', isMuc: false}, 'mucDetail'],
  [{fromPage: 'mucDetail', isMuc: true}, 'chatRoom'],
  [{fromPage: 'chatRoom', isMuc: true}, 'C_ContactDetail'],
] as const)("the chat row of a contact's card, opened with %j, leads to %s", async (params, target) => {
  const {top} = openRoute('C_ContactDetail', CreditContactDetailScreen, params, {below: ['chatRoom', 'mucDetail']});
  await wait();
  await press('Chat');
  expect(top()?.routeName).toBe(target);
});
