/*
 * Opens the credit account page with canned replies and checks which presses lead away from it.
 */
import {openRoute, press, shows, wait} from '@/core/navigation/routeForTests';
import {API_PATHS} from '@/core/network/apiPaths';
import {ok} from '@/core/network/platformForTests';
import {CreditMyTabScreen} from './CreditMyTabScreen';

jest.useFakeTimers();

test('the balances of a credit member do not stand for his account, without which only his settings open', async () => {
  // The currency comes in this reply alone and is absent from the stored user, so the press on the
  // name leaves the stack at `tab`.
  const replies = {[API_PATHS.API_GET_USER_DATA]: ok({CashBalance: 70, Currency: 'MYR'})};
  const {stack} = openRoute('my', CreditMyTabScreen, {}, {replies, state: {user: {UserType: 9, NickName: 'Hafiz'}}});
  await wait(2100);
  expect(shows('70.00')).toBe(true);
  await press('Hafiz');
  expect(stack()).toEqual(['tab']);
  await wait(2100);
  await press('Settings');
  expect(stack()).toEqual(['tab', 'C_Setting']);
});
