import {act, fireEvent, screen} from '@testing-library/react-native';
import {openRoute, press, wait} from '@/core/navigation/routeForTests';
import {ok} from '@/core/network/platformForTests';
import {selectList} from '@/core/store/listSlice';
import {t} from '@/i18n';
import {RedPacketRecordScreen} from './chat/RedPacketRecordScreen';
import {RUNNING_LIST} from './history/recordRules';
import {RedHistoryDetailScreen} from './history/RedHistoryDetailScreen';

const DETAIL = '/Record/GetAngPaoDetail';
const REFUND = '/Record/ReturnAngPao';
const RUNNING = '/Record/GetInProgress';
const RECEIVED = '/RedPacket/GetMyReceivedRedPacketRecord';
const SENT = '/RedPacket/GetMyRedPacketRecord';

beforeAll(() => jest.useFakeTimers());
// A toast would hide the next screen.
afterEach(() => wait(3000));

test("a year whose totals cannot be read shows no other year's, and its own as soon as they come", async () => {
  const year = ok({Total: 7, TotalAmount: 12, rows: [], total: 0});
  const {replies} = openRoute(
    'redPacketRecord',
    RedPacketRecordScreen,
    {},
    {replies: {[RECEIVED]: year, [SENT]: year}},
  );
  await wait();
  expect(screen.getByText('Received 7')).toBeTruthy();
  Object.assign(replies, {[RECEIVED]: 'offline', [SENT]: 'offline'});
  await press(/^\d{4}Y$/);
  await press('OK');
  await wait(3000);
  expect([screen.queryAllByText('2020Y').length, screen.queryAllByText(/ 7$|12\.00/)]).toEqual([1, []]);
  replies[RECEIVED] = ok({Total: 2, TotalAmount: 5, rows: [], total: 0});
  await wait(5000);
  expect([screen.queryAllByText('Received 2').length, screen.queryAllByText('5.00').length]).toEqual([1, 1]);
});

test("the records open with the platform's year, which begins before a western phone's", async () => {
  jest.setSystemTime(new Date('2026-12-31T16:30:00Z'));
  const {sentTo} = openRoute('redPacketRecord', RedPacketRecordScreen, {}, {replies: {}});
  await wait();
  expect(sentTo(SENT)).toMatchObject([{ActionYear: '2027-01-01'}]);
});

const packet = {Id: 4, Status: 1, IsReturn: true, IsSendUser: true, IsReceiver: false, Url: ''};

test('a refund whose answer was lost is known from the refusal of the next', async () => {
  const {replies} = openRoute('redHistoryDetail', RedHistoryDetailScreen, packet, {
    replies: {[DETAIL]: ok({ReceiveList: []})},
  });
  await wait();
  await press('Ang pao Refund');
  await press('Yes');
  await wait(3000);
  replies[REFUND] = {Status: 'E294'};
  await press('Ang pao Refund');
  await press('Yes');
  expect(screen.queryByText('Ang pao Refund')).toBeNull();
});

test('a refund that comes after the last claim shows the packet as used up', async () => {
  const replies = {[DETAIL]: ok({ReceiveList: []}), [REFUND]: {Status: 'E234'}};
  const {replies: later} = openRoute('redHistoryDetail', RedHistoryDetailScreen, packet, {replies});
  await wait();
  later[DETAIL] = ok({Number: 8, ReceiveNumber: 8, ReceiveList: [{Id: 1, NickName: 'Last one'}]});
  await press('Ang pao Refund');
  await press('Yes');
  expect(screen.queryByText(t('http.E234'))).not.toBeNull();
  expect(screen.queryByText('Ang pao Refund')).toBeNull();
  await wait(3000);
  for (const text of [t('page.RedBag_Status_None'), /8\/8，/, /^Last one/]) expect(screen.getByText(text)).toBeTruthy();
});

test('the packet that moves up where another was taken back joins the list', async () => {
  const rows = [{Id: 3}, {Id: 2}];
  const replies = {[DETAIL]: ok({ReceiveList: []}), [REFUND]: ok(), [RUNNING]: ok({rows, total: 2})};
  const {store, sentTo} = openRoute('redHistoryDetail', RedHistoryDetailScreen, packet, {replies});
  await wait();
  const payload = {id: RUNNING_LIST, rows: [{Id: 4}, {Id: 3}], total: 3};
  act(() => void store.dispatch({type: 'LIST_GET_SUCCESS', payload}));
  await press('Ang pao Refund');
  await press('Yes');
  expect([selectList(store.getState(), RUNNING_LIST), sentTo(RUNNING)]).toMatchObject([
    {rows, total: 2},
    [{Row: 1, PageSize: 2}],
  ]);
});

test('a refund that is accepted after its page was left is told of', async () => {
  const replies = {[DETAIL]: ok({ReceiveList: []}), [REFUND]: ok()};
  const {store, sentTo} = openRoute('redHistoryDetail', RedHistoryDetailScreen, packet, {replies});
  await wait();
  await press('Ang pao Refund');
  fireEvent.press(screen.getByRole('button', {name: 'Yes'}));
  act(() => void store.dispatch({type: 'Navigation/POP'}));
  await wait();
  expect([sentTo(REFUND), screen.queryAllByText(t('http.E294')).length]).toEqual([[{Id: 4}], 1]);
});
