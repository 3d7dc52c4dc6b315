import {act, fireEvent, screen} from '@testing-library/react-native';
import {popRoute} from '@/core/navigation/navActions';
import {openRoute, press, shows, type, wait} from '@/core/navigation/routeForTests';
import {API_PATHS} from '@/core/network/apiPaths';
import {holdNext, ok, type Reply} from '@/core/network/platformForTests';
import {resultText} from '@/i18n';
import {GamePreScreen} from '@/screens/games/preGame/GamePreScreen';
import {TransferBankInScreen} from '@/screens/payments/topUp/TransferBankInScreen';
import {TransferOutScreen} from '@/screens/payments/withdrawal/TransferOutScreen';
import {SendRedPacketGroupScreen} from '@/screens/redPacket/chat/SendRedPacketScreens';

jest.useFakeTimers();
afterEach(() => wait(10_000));

const {
  API_BANK_IN: TOP_UP,
  API_GAME_LOGIN: LOGIN,
  API_GET_GAME_CURRENCY: OFFER,
  API_ORDER_TOKEN: TOKEN,
  API_RED_BAG_SEND: PACKET,
  API_TRANSFER_RECORD: LIST,
  API_VERIFY_CHECK_RECORDS: CODE_DUE,
  API_WALLET_MAIN_CHANGE: CURRENCY,
  API_WITHDRAW: WITHDRAW,
} = API_PATHS;

const wallet = ok({CashBalance: 900, AccountBalance: 900, IsSettingServicePassWord: true});
const REPLIES = {
  [API_PATHS.API_GET_USER_DATA]: wallet,
  [API_PATHS.API_WALLET_QUERY]: wallet,
  [CODE_DUE]: ok(false),
  [CURRENCY]: ok(),
  [TOKEN]: ok('fresh'),
};
const STALE: Reply = {Status: 'R100'};
const user = {UserId: '1', Currency: 'MYR', IsSettingServicePassWord: true};

const tap = (name: string) => fireEvent.press(screen.getByRole('button', {name}));

/** The keypad hands it over half a second later. */
async function typePin() {
  await wait();
  for (const digit of '24681') await press(digit);
  tap('0');
}

function openWithdrawal(replies: Record<string, Reply> = {}, asksForPin = false) {
  const CARD = {Id: 7, BankName: 'Maybank', BankCard: '51401231', BankAccountName: 'Aisyah'};
  const params = {Currency: 'MYR', RealName: 'Aisyah', BankList: [CARD], SingleVerificationAmount: 100};
  const state = {user, app: {IsVerifyWithdrawalPaymentCode: asksForPin}};
  return openRoute('transferOut', TransferOutScreen, params, {replies: {...REPLIES, ...replies}, state});
}

function openPacket() {
  const chat = {id: 'row', chatId: 'room', chatCode: 'room', groupId: 5, membersNum: 3};
  const state = {user, wallet: {isMainInDoubt: true}};
  return openRoute('sendRedPacketGroup', SendRedPacketGroupScreen, {chat}, {replies: REPLIES, state});
}

function openTopUp() {
  const params = {IsVip: false, Currency: 'MYR', IsBindSuperiorBank: true, SuperiorBankId: 1};
  return openRoute('transferBankIn', TransferBankInScreen, params, {replies: {...REPLIES, [TOP_UP]: STALE}});
}

const openGame = () =>
  openRoute('gamePre', GamePreScreen, {PlatformCode: 'PG', PlatformId: 1, Name: 'PG'}, {state: {user}});

function withdraw(amount: string) {
  type('Withdrawal amount (MYR)', amount);
  tap('Submit');
}

type Press = [
  name: string,
  api: string,
  /** The answer that it waits for. */
  awaited: string | undefined,
  open: () => ReturnType<typeof openRoute>,
  press: () => Promise<void> | void,
];

const PRESSES: Press[] = [
  [
    'a withdrawal whose PIN has just been typed',
    WITHDRAW,
    undefined,
    () => openWithdrawal({}, true),
    () => {
      withdraw('52');
      return typePin();
    },
  ],
  [
    'a withdrawal that waits for the list of earlier ones',
    WITHDRAW,
    LIST,
    () => openWithdrawal({[LIST]: 'offline'}),
    () => withdraw('52'),
  ],
  ['a large withdrawal that may need a code', WITHDRAW, CODE_DUE, openWithdrawal, () => withdraw('152')],
  [
    'a withdrawal that needs a fresh token',
    WITHDRAW,
    TOKEN,
    () => openWithdrawal({[WITHDRAW]: STALE}),
    () => withdraw('52'),
  ],
  [
    'a packet that waits for its currency',
    PACKET,
    CURRENCY,
    openPacket,
    async () => {
      type('Quantity', '2');
      type('Amount (MYR)', '52');
      tap('Send');
      await typePin();
      await wait();
    },
  ],
  [
    'a top-up that needs a fresh token',
    TOP_UP,
    TOKEN,
    openTopUp,
    () => {
      type('Amount (MYR)', '52');
      tap('Next');
    },
  ],
  [
    'credit for a game that waits for its terms',
    LOGIN,
    OFFER,
    openGame,
    () => {
      type(/^Amount/, '52');
      tap('Start Game');
    },
  ],
];

describe.each([
  ['who is back after ten seconds has paid', 10, [true, false]],
  ['who is back after three hours is told that nothing was sent', 3 * 3600, [false, true]],
])('%s', (_, seconds, expected) => {
  test.each(PRESSES)('%s', async (_name, api, awaited, open, pressAll) => {
    const {replies, sentTo} = open();
    // Until the notice of a question that failed has gone.
    await wait(3000);
    Object.assign(replies, {[LIST]: ok(null), [OFFER]: ok({Balance: 2000, AndRoidUrlScheme: {Package: 'reels'}})});
    const answer = awaited && holdNext(awaited);
    await pressAll();
    await wait(0);
    const before = sentTo(api).length;
    // As on Android, where timers stand still while the app is away, and those that are due run at the return.
    jest.setSystemTime(Date.now() + seconds * 1000);
    if (answer) answer();
    // He must have the time to read why, in two or three lines.
    await wait(4000);
    expect([sentTo(api).length > before, shows(resultText('HttpTooLate'))]).toEqual(expected);
  });
});

test('who has left the form meanwhile is told as well', async () => {
  const {store} = openWithdrawal({[WITHDRAW]: STALE});
  await wait(3000);
  const answer = holdNext(TOKEN);
  withdraw('52');
  await wait();
  act(() => void store.dispatch(popRoute()));
  jest.setSystemTime(Date.now() + 3 * 3600 * 1000);
  answer();
  await wait(1000);
  expect(shows(resultText('HttpTooLate'))).toBe(true);
});
