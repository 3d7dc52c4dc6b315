import type {TopUpLimits} from '@/domain/orders/orderParams';
import {checkTransfer} from './topUpRules';

test.each<[string, TopUpLimits, boolean]>([
  ['10', {}, true],
  ['100', {RecharMinAmount: 100, RecharMaxAmount: 100, RechargetCount: 1}, true],
  ['500', {RecharMinAmount: -1, RecharMaxAmount: -1, RechargetCount: null}, true],
  ['', {}, false],
  ['0.00', {}, false],
  ['.', {}, false],
  ['100', {RechargetCount: 0}, false],
  ['50', {RecharMinAmount: 100, RecharMaxAmount: -1}, false],
  ['1,000.01', {RecharMaxAmount: 1000}, false],
  ['1', {RecharMaxAmount: 0}, false],
])('a top-up of "%s" under %j: %s', (amount, limits, isAllowed) => {
  expect(checkTransfer(amount, 'MYR', limits)).toBe(isAllowed);
});
