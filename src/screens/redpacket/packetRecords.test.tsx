import {act, fireEvent, screen} from '@testing-library/react-native';
import {openRoute, press, wait} from '@/core/navigation/routeForTests';
import {ok} from '@/core/start/platformForTests';
import {t} from '@/i18n';
import {RedPacketRecordScreen} from './chat/RedPacketRecordScreen';
import {RedHistoryDetailScreen} from './history/RedHistoryDetailScreen';

const DETAIL = '/Record/GetAngPaoDetail';
const REFUND = '/Record/ReturnAngPao';
const RECEIVED = '/RedPacket/GetMyReceivedRedPacketRecord';
const SENT = '/RedPacket/GetMyRedPacketRecord';

beforeAll(() => jest.useFakeTimers());
// A toast would hide the next screen.
afterEach(() => wait(3000));

test("a year whose totals cannot be read does not show another year's", async () => {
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
