import {claimStartOf, type QueriedAngPao} from './angPaoStatus';
import {realNameGate, realNameScreen} from './realNameGate';

test('the real-name gate lets only the verified through, and shows an application that exists', () => {
  const type = 'REAL_NAME_AUTH_BANK';
  const gate = (UserIsRealNameStatus: number) => realNameGate({UserIsRealNameStatus, RealName: 'Ann'}, type);

  expect(gate(0)).toBe(undefined);
  expect(gate(8)).toEqual({routeName: 'realNameExamine', params: {UserIsRealNameStatus: 8, RealName: 'Ann'}});
  for (const status of [4, 5, 10]) expect(gate(status)).toEqual({routeName: 'realNameMethod', params: {type}});
  expect(realNameScreen({UserIsRealNameStatus: 0}, type).routeName).toBe('realNameExamine');
});

test.each<[QueriedAngPao, number, object]>([
  [{Status: 1}, 1, {}],
  [{Status: 1, IsExpire: true}, 3, {}],
  [{Status: 2, UserReceiveInfo: null}, 3, {}],
  [{Status: 2, IsExpire: true, UserReceiveInfo: {ReceiveAmount: 25}}, 10, {Status: 101, ReceiveAmount: 25}],
  [{Status: 1, UserReceiveInfo: {ReceiveAmount: '0.00'}}, 3, {Status: 102, ReceiveAmount: '0.00'}],
])('the red packet %j opens its claim screen in state %p', (packet, type, changes) => {
  expect(claimStartOf(packet)).toEqual({type, angPaoInfo: {...packet, ...changes}});
});
