import {act, fireEvent, screen} from '@testing-library/react-native';
import {openRoute, type, wait} from '@/core/navigation/routeForTests';
import {ok, type Reply} from '@/core/network/platformForTests';
import type {ClaimStart} from '@/domain/redPacket/redPacketParams';
import {t} from '@/i18n';
import {RedReceiveCodeScreen} from './RedReceiveCodeScreen';

const RECEIVE = '/Receive/AngPao';
const CLOSED = {type: 1, code: 'LUCKY888', angPaoInfo: {}} as const;
const SHARE = {Currency: 'MYR', ReceiveAmount: 5};

const begin = (start: Partial<ClaimStart>, reply: Reply = ok(SHARE)) =>
  openRoute('redReceiveCode', RedReceiveCodeScreen, start, {replies: {[RECEIVE]: reply}});
const tap = (name: string) => fireEvent.press(screen.getByRole('button', {name}));

beforeAll(() => jest.useFakeTimers());
// A toast would hide the next packet.
afterEach(() => wait(2000));

test('a packet opens no sooner than 1500 ms after the press, and presses meanwhile claim nothing', async () => {
  const {sentTo} = begin({});
  type(t('page.Red_Code_Input'), 'LUCKY888 ');
  tap('Claim Ang Pao');
  await wait(1499);
  tap('Claim Ang Pao');
  expect(screen.queryByText('5.00')).toBeNull();
  await wait(1);
  expect(screen.getByText('5.00')).toBeTruthy();
  expect(sentTo(RECEIVE)).toEqual([{Code: 'LUCKY888'}]);
});

test('a code that was handed in survives a refusal, and the packet can be tried again', async () => {
  const {sentTo} = begin(CLOSED, {Status: 'E291'});
  tap('Open');
  expect(screen.queryByRole('button', {name: 'Open'})).toBeNull();
  await wait(3000);
  tap('Open');
  await wait();
  expect(sentTo(RECEIVE)).toEqual([{Code: 'LUCKY888'}, {Code: 'LUCKY888'}]);
});

test.each([
  [101, 1],
  [102, 0],
])('a packet that opens with the status %i brings %i alerts', async (Status, alerts) => {
  begin({angPaoInfo: {Status}});
  await wait(500);
  expect(screen.queryAllByText(t('http.E292'))).toHaveLength(alerts);
});

test.each([
  ['before the answer', undefined],
  ['while the coin still turns', 700],
])('a user who leaves %s is shown their share all the same', async (_when, ms) => {
  const {store, stack, top} = begin(CLOSED);
  tap('Open');
  if (ms) await wait(ms);
  act(() => void store.dispatch({type: 'Navigation/POP'}));
  await wait(1500);
  expect([stack(), top()?.params]).toEqual([['tab', 'redReceiveCode'], {type: 10, angPaoInfo: SHARE}]);
});

test('a user who has left is told why there was no share', async () => {
  const {store, stack} = begin(CLOSED, {Status: 'E233'});
  tap('Open');
  act(() => void store.dispatch({type: 'Navigation/POP'}));
  await wait();
  expect([stack(), screen.queryAllByText('Ang pao has expired').length]).toEqual([['tab'], 1]);
});
