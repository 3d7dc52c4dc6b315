import {act, fireEvent, screen} from '@testing-library/react-native';
import {openRoute, press, type, wait} from '@/core/navigation/routeForTests';
import {API_PATHS} from '@/core/network/apiPaths';
import {holdNext, ok, type Reply} from '@/core/network/platformForTests';
import {Loading} from '@/core/overlay/Loading';
import {Writer} from '@/domain/chat/Writer';
import {CurrencyMenuChip} from '@/domain/payment/CurrencyMenuChip';
import type {Ledger} from '@/domain/payment/ledger';
import {paymentText} from '@/domain/payment/paymentTexts';
import {switchMainCurrency} from '@/domain/wallet/walletCalls';
import {t} from '@/i18n';
import {SendRedPacketGroupScreen, SendRedPacketScreen} from './chat/SendRedPacketScreens';
import {RedSendScreen} from './issue/RedSendScreen';

const SEND = '/RedPacket/SendRedPacket';
const RECORDS = '/RedPacket/GetMyRedPacketRecord';
const ISSUE = '/Generation/AngPao';
const SETTINGS = '/Generation/GetAngPaoSetting';

beforeAll(() => jest.useFakeTimers());
// A toast would hide the next form.
afterEach(() => wait(2000));

async function enterPin() {
  for (const digit of '246810') fireEvent.press(screen.getByRole('button', {name: digit}));
  await wait(1100);
}

type ChatFormOptions = {chatStatus?: number; SingleVerificationAmount?: number; lost?: object};

async function openChatForm(isGroup: boolean, reply: Reply, options: ChatFormOptions = {}) {
  const {chatStatus = 0, SingleVerificationAmount = -1, lost} = options;
  const ledger: Ledger = {told: [], doubts: lost ? [{order: lost, at: Date.now(), latest: Date.now(), seen: 7}] : []};
  const handToChat = jest.spyOn(Writer.prototype, 'redPacket').mockReset();
  const chat = {id: 'row', chatId: 'room', chatCode: 'room', groupId: 5, membersNum: 3, chatStatus};
  const wallet = {CashBalance: 20, AccountBalance: 20, IsSettingServicePassWord: true, SingleVerificationAmount};
  const form = openRoute(
    isGroup ? 'sendRedPacketGroup' : 'sendRedPacket',
    isGroup ? SendRedPacketGroupScreen : SendRedPacketScreen,
    {chat},
    {
      replies: {
        [API_PATHS.API_WALLET_QUERY]: ok(wallet),
        [SEND]: reply,
        [RECORDS]: ok({rows: [{Id: 8, RedPackType: 1, Number: 1, TotalAmount: 5}]}),
      },
      below: ['chatRoom'],
      state: {user: {Currency: 'MYR'}, ledgers: {[API_PATHS.API_RED_BAG_SEND]: ledger}},
    },
  );
  await wait();
  if (isGroup) type('Quantity', '2');
  type('Amount (MYR)', isGroup ? '20' : '99');
  await press('Send');
  return {...form, handToChat};
}

test.each<[boolean, string, string | undefined, string]>([
  [true, 'E147', t('page.Muc_Out_Tip'), 'sendRedPacketGroup'],
  [false, 'E147', t('http.E147'), 'sendRedPacket'],
  [true, 'E217', t('page.Pin_Limit_Tip'), 'tab'],
  [false, 'E217', t('page.Pin_Limit_Tip'), 'sendRedPacket'],
  [true, 'E231', t('page.RedBag_Forbidden_Tip'), 'sendRedPacketGroup'],
  [false, 'E259', t('page.Pin_Set_Alert'), 'sendRedPacket'],
  [false, 'E123', undefined, 'verifyCode'],
])('in a group: %s, the refusal %s says "%s" and ends on %s', async (isGroup, Status, message, route) => {
  const {handToChat, stack, sentTo} = await openChatForm(isGroup, {Status});
  await enterPin();
  if (message) expect(screen.getByText(message)).toBeTruthy();
  if (screen.queryByRole('button', {name: 'OK'})) await press('OK');
  expect([stack().at(-1), handToChat.mock.calls]).toEqual([route, []]);
  expect(sentTo(SEND)).toMatchObject([{TotalAmount: '20.00'}]);
});

test('a member who is muted sends nothing', async () => {
  const {sentTo} = await openChatForm(true, ok(), {chatStatus: 1});
  await enterPin();
  expect([screen.queryAllByText(t('page.Common_Mute')).length, sentTo(SEND)]).toEqual([1, []]);
});

test('a packet that another chat still waits for goes there, and the form pays for its own', async () => {
  const order = {
    chat: {id: 'other', chatId: 'other', chatCode: 'other'},
    greeting: 'Hi',
    kind: 1,
    count: '1',
    total: '5',
  };
  const {stack, sentTo, handToChat} = await openChatForm(true, ok({RedPacketId: 9}), {lost: order});
  expect([stack().at(-1), handToChat.mock.calls]).toMatchObject(['sendRedPacketGroup', [[{name: 'Hi', id: '8'}]]]);
  expect(screen.getByText(paymentText('earlier'))).toBeOnTheScreen();
  await wait(2000);
  await enterPin();
  expect([stack().at(-1), handToChat.mock.calls[1]]).toMatchObject(['chatRoom', [{id: '9'}]]);
  expect(sentTo(SEND)).toMatchObject([{TotalAmount: '20.00'}]);
});

test('a packet whose answer was lost closes the form of its chat once it is found, also behind what the form says', async () => {
  const {replies, stack, handToChat} = await openChatForm(true, 'offline');
  await enterPin();
  expect(screen.getByText(paymentText('mayBePaid'))).toBeOnTheScreen();
  replies[RECORDS] = ok({rows: [{Id: 9, RedPackType: 2, Number: 2, TotalAmount: 20}]});
  await wait(5000);
  expect([stack().at(-1), handToChat.mock.calls]).toMatchObject(['chatRoom', [[{id: '9'}]]]);
});

test('who has left the form hears that its packet went through, for the next form may lie over the chat', async () => {
  const {store, handToChat} = await openChatForm(false, ok({RedPacketId: 9}));
  const request = globalThis.fetch;
  globalThis.fetch = (...args) => {
    if (typeof args[0] === 'string' && args[0].endsWith(SEND)) store.dispatch({type: 'Navigation/POP'});
    return request(...args);
  };
  await enterPin();
  expect(handToChat).toHaveBeenCalledTimes(1);
  expect(screen.getByText(paymentText('earlier'))).toBeOnTheScreen();
});

test('a packet is not paid in a currency that only this phone takes for the main one', async () => {
  const {store, replies, sentTo} = await openChatForm(true, ok());
  const CHANGE = API_PATHS.API_WALLET_MAIN_CHANGE;
  act(() => store.dispatch(switchMainCurrency('IDR')));
  await wait(3000);
  // The server, which still takes the old currency for the main one, must not show that one's balance for this.
  expect(sentTo(API_PATHS.API_WALLET_QUERY).at(-1)).toEqual({Currency: 'IDR'});
  await enterPin();
  expect(sentTo(SEND)).toEqual([]);

  replies[CHANGE] = ok();
  await wait(2000);
  await press('Send');
  await enterPin();
  expect([sentTo(CHANGE), sentTo(SEND)]).toMatchObject([Array(3).fill({Currency: 'IDR'}), [{TotalAmount: '20'}]]);
});

test('a code goes with the next attempt, also after the field was entered and left, and the packet reaches its chat', async () => {
  const receipt = ok({RedPacketId: 7, ExpirationDate: 'soon'});
  const {store, top, stack, sentTo, handToChat} = await openChatForm(true, receipt, {SingleVerificationAmount: 19.99});
  const codePage = top()?.params as {callback: (proof: object) => void};
  codePage.callback({CheckMode: 2, CheckCode: '111222', SendId: 'AbCd'});
  act(() => void store.dispatch({type: 'Navigation/POP'}));
  for (const event of ['focus', 'blur']) fireEvent(screen.getByLabelText('Amount (MYR)'), event);
  await press('Send');
  await enterPin();
  expect(sentTo(SEND)).toMatchObject([{CheckMode: 2, CheckCode: '111222'}]);
  expect([stack().at(-1), handToChat.mock.calls]).toEqual(['chatRoom', [[{name: '', id: '7', expireTime: 'soon'}]]]);
});

test.each<[Reply, string | undefined, string, number]>([
  [{Status: 'E119'}, t('page.AngPao_Send_Fail_Tip'), 'redSend', 3],
  [{Status: 'E259'}, t('page.Pin_Set_Alert'), 'redSend', 2],
  [{Status: 'E286'}, t('http.E286_03'), 'redSend', 2],
  [{Status: 'E293'}, undefined, 'redSend', 2],
  [{Status: 'E123'}, undefined, 'verifyCode', 2],
  ['offline', t('http.HttpConnectError'), 'redSend', 3],
])(
  'an issue that meets %j says "%s", ends on %s and has read the settings %i times',
  async (reply, message, route, reads) => {
    const setting = {CashBalance: 50, IsSettingServicePassWord: true, Setting: {ReceiveNumLimit: 9}};
    const replies = {[SETTINGS]: ok(setting), [ISSUE]: reply, '/OTP/GetUserCheckingRecords': ok(true)};
    const {stack, sentTo} = openRoute('redSend', RedSendScreen, {}, {replies, state: {user: {Currency: 'MYR'}}});
    await wait();
    type('Quantity', '2');
    type('lump sum', '50');
    await press('Send Ang pao');
    await enterPin();
    if (message) expect(screen.getByText(message)).toBeTruthy();
    expect([stack().at(-1), sentTo(SETTINGS).length, sentTo(ISSUE).length]).toEqual([route, reads, 1]);
    expect(screen.getByLabelText('lump sum', {includeHiddenElements: true})).toHaveDisplayValue(
      reply === 'offline' ? '' : /^50/,
    );
  },
);

test('an issue knows its balance only when it has been read, reads it again on return, and "All" leaves the fee', async () => {
  const balance = (CashBalance: number) =>
    ok({CashBalance, Setting: {ReceiveNumLimit: 9}, ServiceCharge: {ChargePercentage: 0.01, MaxCharge: 50}});
  const setting = {replies: {[SETTINGS]: 'offline' as Reply}, state: {user: {Currency: 'MYR'}}};
  const {replies, store} = openRoute('redSend', RedSendScreen, {}, setting);
  await wait(3000);
  type('Quantity', '2');
  type('lump sum', '50');
  expect(screen.getByText('Balance：MYR --')).toBeTruthy();
  expect(screen.getByLabelText('lump sum')).toHaveDisplayValue('50');
  expect(screen.queryByText(/exceed/)).toBeNull();

  replies[SETTINGS] = balance(20);
  await press('Send Ang pao');
  expect(screen.getByText('Balance：MYR 20.00')).toBeTruthy();
  type('Quantity', '3');
  expect(screen.getByLabelText('lump sum')).toHaveDisplayValue('50');
  expect(screen.getByText('Insufficient balance')).toBeTruthy();
  expect(screen.getByRole('button', {name: 'Send Ang pao'})).toBeDisabled();
  type('lump sum', '20');
  await press('Send Ang pao');
  expect(screen.getByText(t('page.PayBalanceInsufficiency'))).toBeTruthy();
  await press('OK');
  replies[SETTINGS] = balance(52.62);
  act(() => void store.dispatch({type: 'Navigation/PUSH', routeName: 'redHistory'}));
  act(() => void store.dispatch({type: 'Navigation/POP'}));
  await wait();
  const [all] = screen.getAllByRole('button', {name: 'All'}); // the other one chooses who may claim
  fireEvent.press(all!);
  expect(screen.getByLabelText('lump sum')).toHaveDisplayValue('52.10');
});

test('a form that was emptied after a payment gives the next packet no greeting that it does not show', async () => {
  const setting = {CashBalance: 500, IsSettingServicePassWord: true, Setting: {ReceiveNumLimit: 9}, Blessings: 'Luck'};
  const replies = {[SETTINGS]: ok(setting), [ISSUE]: ok({Code: 'GIFT'})};
  const {store, sentTo} = openRoute('redSend', RedSendScreen, {}, {replies, state: {user: {Currency: 'MYR'}}});
  await wait();
  type('Greeting', 'Hi');
  for (const isCovered of [true, false]) {
    type('Quantity', '2');
    type('lump sum', '50');
    await press('Send Ang pao');
    for (const digit of '246810') fireEvent.press(screen.getByRole('button', {name: digit}));
    if (isCovered) act(() => void store.dispatch({type: 'Navigation/PUSH', routeName: 'chatRoom'}));
    await wait(1100);
    if (isCovered) act(() => void store.dispatch({type: 'Navigation/BACK', key: 'redSend'}));
    // Until the notice of the payment has gone.
    await wait(2000);
  }
  expect(sentTo(ISSUE)).toMatchObject([{BlessingWords: 'Hi'}, {BlessingWords: 'Luck'}]);
});

test('the keypad of an issue keeps its fee, although the settings of another currency come meanwhile', async () => {
  const charging = (MinCharge: number) =>
    ok({
      CashBalance: 9000,
      IsSettingServicePassWord: true,
      Setting: {ReceiveNumLimit: 9},
      ServiceCharge: {ChargePercentage: 0.01, MinCharge, MaxCharge: 5000},
    });
  const setting = {replies: {[SETTINGS]: charging(1)}, state: {user: {Currency: 'MYR'}}};
  const {replies} = openRoute('redSend', RedSendScreen, {}, setting);
  await wait();
  type('Quantity', '2');
  type('lump sum', '50');
  await press('Send Ang pao');
  replies[SETTINGS] = charging(3000);
  fireEvent(screen.UNSAFE_getByType(CurrencyMenuChip), 'select', 'IDR');
  await wait();
  expect(screen.getByText('51.00')).toBeTruthy();
});

test('another kind of packet leaves a currency that is being changed its way', async () => {
  const replies = {[SETTINGS]: ok({CashBalance: 50})};
  openRoute('redSend', RedSendScreen, {}, {replies, state: {user: {Currency: 'MYR'}}});
  await wait(2000);
  const answer = holdNext(SETTINGS);
  fireEvent(screen.UNSAFE_getByType(CurrencyMenuChip), 'select', 'IDR');
  await wait();
  // As the end of any other request does.
  act(() => void Loading.hidden());
  fireEvent.press(screen.getByText('Regular'));
  answer();
  await wait();
  expect(screen.getByText(/^Balance：IDR 50/)).toBeOnTheScreen();
});
