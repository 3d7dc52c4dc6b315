import {screen} from '@testing-library/react-native';
import {openRoute, press, wait} from '@/core/navigation/routeForTests';
import {API_PATHS} from '@/core/network/apiPaths';
import {ok} from '@/core/start/platformForTests';
import {permissions} from '@/platform/device/permissions';
import {EditInfoScreen} from './EditInfoScreen';

jest.useFakeTimers();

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
