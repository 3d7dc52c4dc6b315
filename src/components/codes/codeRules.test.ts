import {claimStartOf, type QueriedAngPao} from './angPaoStatus';
import {isVerified} from './realNameGate';

test.each([0, '0', 4, 8, 10])('of the real-name statuses only 0 is verified: %j', (status) => {
  expect(isVerified({UserIsRealNameStatus: status})).toBe(Number(status) === 0);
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
