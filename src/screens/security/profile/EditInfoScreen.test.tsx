import {screen} from '@testing-library/react-native';
import {openRoute, press, type, wait} from '@/core/navigation/routeForTests';
import {API_PATHS} from '@/core/network/apiPaths';
import {ok} from '@/core/network/platformForTests';
import {permissions} from '@/platform/device/permissions';
import {EditInfoScreen} from './EditInfoScreen';

jest.useFakeTimers();
// A toast of the test before would cover the screen.
beforeEach(() => jest.advanceTimersByTime(5000));

test('an album that the user has closed to the app leads to the system settings', async () => {
  jest.spyOn(permissions, 'check').mockResolvedValue('denied');
  const openSettings = jest.spyOn(permissions, 'openSettings').mockResolvedValue(true);
  openRoute('editInfo', EditInfoScreen, {}, {replies: {[API_PATHS.API_GET_ACCOUNT_INFO]: ok({})}});
  await wait();
  await press('Change avatar');
  await press('Choose from album');
  expect(screen.getByText(/photo album permission/)).toBeTruthy();
  await press('OK');
  expect(openSettings).toHaveBeenCalled();
});

test('what the user leaves alone is sent as another device has changed it', async () => {
  const fresh = {NickName: 'Aisyah', SignatureInfo: 'Back on Monday'};
  const replies = {[API_PATHS.API_GET_ACCOUNT_INFO]: ok(fresh), [API_PATHS.API_CHANGE_USER_INFO]: ok()};
  const state = {user: {NickName: 'Aisyah', SignatureInfo: 'On holiday'}};
  const {sentTo} = openRoute('editInfo', EditInfoScreen, {}, {replies, state});
  type('Name', 'Aisyah B');
  await wait();
  expect(screen.getByLabelText('Bio')).toHaveProp('value', 'Back on Monday');
  await press('Done');
  expect(sentTo(API_PATHS.API_CHANGE_USER_INFO)).toEqual([{PlayerName: 'Aisyah B', SignatureInfo: 'Back on Monday'}]);
});

test('a name that was changed without an answer is not refused as changed too often', async () => {
  const account = {NickName: 'Aisyah B', SignatureInfo: null};
  const replies = {[API_PATHS.API_GET_ACCOUNT_INFO]: ok(account), [API_PATHS.API_CHANGE_USER_INFO]: {Status: 'E186'}};
  openRoute('editInfo', EditInfoScreen, {}, {replies, state: {user: {NickName: 'Aisyah', SignatureInfo: ''}}});
  type('Name', 'Aisyah B');
  await press('Done');
  expect(screen.getByText('Changes saved')).toBeTruthy();
});
