import {makeStore} from '@/core/store/storeForTests';
import {callApi} from './callApi';
import {checkOutcome} from './checkOutcome';
import {ok, pretendPlatform, type Reply} from './platformForTests';

jest.mock('@/core/overlay/Loading', () => ({Loading: {show: jest.fn(), hidden: jest.fn()}}));
jest.mock('@/core/overlay/Toast', () => ({Toast: {}}));

test.each<[string, Reply, number, string[]]>([
  ['breaks off a second before the platform has finished', 'offline', 1000, ['/change', '/what', 'done']],
  ['is refused since it was made before', {Status: 'E279'}, 0, ['/change', '/what', 'done']],
  ['brings a wrong code', {Status: 'E178'}, 0, ['/change', 'failed']],
])('a change that %s', async (_, reply, finishedAfter, expected) => {
  jest.useFakeTimers();
  const {replies, requests} = pretendPlatform({'/change': reply, '/what': ok(false)});
  const {dispatch} = makeStore();
  const ends: string[] = [];
  const evidence = {api: '/what', isDone: (isMade: boolean) => isMade};
  const note = (end: string) => () => void ends.push(end);
  setTimeout(() => (replies['/what'] = ok(true)), finishedAfter);
  await jest.advanceTimersByTimeAsync(1);
  dispatch(callApi({api: '/change', failCatch: dispatch(checkOutcome(evidence, note('done'), note('failed')))}));
  await jest.advanceTimersByTimeAsync(5000);
  expect([...requests.map(({address}) => address.replace(/.*(?=\/)/, '')), ...ends]).toEqual(expected);
});
