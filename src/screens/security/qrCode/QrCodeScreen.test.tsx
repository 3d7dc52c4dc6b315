import {screen} from '@testing-library/react-native';
import {openRoute, press, wait} from '@/core/navigation/routeForTests';
import {API_PATHS} from '@/core/network/apiPaths';
import {ok} from '@/core/network/platformForTests';
import {QrCodeScreen} from './QrCodeScreen';

jest.useFakeTimers();

test("the user's own code is offered again when it could not be read", async () => {
  const {replies} = openRoute('qrcode', QrCodeScreen, {});
  await wait(2100);
  replies[API_PATHS.API_USER_PROMOTE] = ok({PromoteUrl: 'https://a.test/1'});
  await press('Click to retry');
  expect(screen.getByRole('button', {name: 'Save to album'})).toBeTruthy();
});
