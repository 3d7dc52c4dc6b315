import {ok, pretendPlatform} from '@/core/start/platformForTests';
import {makeStore} from '@/core/store/storeForTests';
import type {ClaimStart} from '@/domain/redPacket/redPacketParams';
import {Claim} from './Claim';

const RECEIVE = '/Receive/AngPao';

function begin(start: Partial<ClaimStart>) {
  const store = makeStore();
  const show = jest.fn();
  const screen = {
    props: {dispatch: store.dispatch, theme: 'normal' as const},
    alert: {show},
    after: (ms: number, step: () => void) => void setTimeout(step, ms),
    readState: () => store.getState(),
    isOnTop: () => true,
    navPush() {},
  };
  return {show, claim: new Claim(screen, {start, realNameFlow: 'REAL_NAME_AUTH_ANGPAO_RECEIVE', onChange() {}})};
}

beforeEach(() => jest.useFakeTimers());

test('a packet opens no sooner than 1500 ms after the press, and presses meanwhile claim nothing', async () => {
  const {requests} = pretendPlatform({[RECEIVE]: ok({ReceiveAmount: 5})});
  const {claim} = begin({});
  claim.type('LUCKY888');
  claim.open();
  claim.open();
  await jest.advanceTimersByTimeAsync(1499);
  claim.open();
  expect(claim.view.type).toBe(0);
  await jest.advanceTimersByTimeAsync(1);
  expect(claim.view).toMatchObject({type: 10, angPaoInfo: {ReceiveAmount: 5}});
  expect(requests.map(({body}) => body)).toEqual([{Code: 'LUCKY888'}]);
});

test('a code that was handed in survives a refusal, and the packet can be tried again', async () => {
  pretendPlatform({[RECEIVE]: {Status: 'E291'}});
  const {claim} = begin({type: 1, code: 'LUCKY888', angPaoInfo: {}});
  claim.open();
  expect(claim.view.type).toBe(2);
  await jest.advanceTimersByTimeAsync(10);
  expect([claim.view.type, claim.code]).toEqual([1, 'LUCKY888']);
});

test.each([
  [101, 1],
  [102, 0],
])('a packet that opens with the status %i brings %i alerts', async (Status, alerts) => {
  const {claim, show} = begin({angPaoInfo: {Status}});
  claim.mentionEarlierClaim();
  await jest.advanceTimersByTimeAsync(500);
  expect(show).toHaveBeenCalledTimes(alerts);
});
