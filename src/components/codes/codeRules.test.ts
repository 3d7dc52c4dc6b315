import {claimStartOf, type QueriedAngPao} from './angPaoStatus';
import {isVerified, realNameScreen} from './realNameGate';

test('only status 0 is verified, and an application that exists is shown', () => {
  const type = 'REAL_NAME_AUTH_BANK';
  const screenOf = (UserIsRealNameStatus: number) => realNameScreen({UserIsRealNameStatus, RealName: 'Ann'}, type);

  for (const status of [0, '0', 4, 8, 10])
    expect(isVerified({UserIsRealNameStatus: status})).toBe(Number(status) === 0);
  expect(screenOf(8)).toEqual({routeName: 'realNameExamine', params: {UserIsRealNameStatus: 8, RealName: 'Ann'}});
  for (const status of [4, 5, 10]) expect(screenOf(status)).toEqual({routeName: 'realNameMethod', params: {type}});
  expect(screenOf(0).routeName).toBe('realNameExamine');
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
