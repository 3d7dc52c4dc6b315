import {act, screen} from '@testing-library/react-native';
import {openRoute, press, type, wait} from '@/core/navigation/routeForTests';
import {API_PATHS} from '@/core/network/apiPaths';
import {ok} from '@/core/network/platformForTests';
import {AboutScreen} from './about/AboutScreen';
import {NicknameScreen} from './profile/NicknameScreen';
import {PromoQrScreen} from './qrCode/PromoQrScreen';

jest.useFakeTimers();
beforeEach(() => jest.advanceTimersByTime(5000));

const {API_VERSION_CHECK, API_VERSION_PASSWORD, API_CHANGE_USER_INFO, API_GET_PROMO_QR_CODE} = API_PATHS;

test('a version is offered only for the right password', async () => {
  const {replies, sentTo} = openRoute('aboutMe', AboutScreen, {});
  replies[API_VERSION_CHECK] = ok({IsUpdate: 1, AppVersion: '9.0.0'});
  replies[API_VERSION_PASSWORD] = {Status: 'E291'};
  const about: unknown = screen.UNSAFE_getByType(AboutScreen).instance;
  act(() => void (about instanceof AboutScreen && about.handleVersionCheck()));
  await wait();

  for (const digit of '1111') await press(digit);
  expect(screen.getByText('Incorrect password')).toBeTruthy();
  const address = 'https://files.test/app.apk';
  replies[API_VERSION_PASSWORD] = ok({Config: {AndroidDownloadUrl: address, IosDownloadUrl: address}});
  for (const digit of '2468') await press(digit);
  await wait(1000);
  expect(sentTo(API_VERSION_PASSWORD).at(-1)).toMatchObject({VerifyAppversion: '9.0.0', PassWord: '2468'});
  expect(screen.getByRole('button', {name: 'Download'})).toBeTruthy();
});

test('the nickname screen sends only a fit name', async () => {
  const {sentTo, store} = openRoute('nickname', NicknameScreen, {}, {replies: {[API_CHANGE_USER_INFO]: ok()}});
  for (const name of ['Ali B', 'AliB']) {
    type('Nickname', name);
    await press('OK');
  }
  expect(sentTo(API_CHANGE_USER_INFO)).toEqual([{PlayerName: 'AliB', OperationType: 1}]);
  expect(store.getState().user.NickName).toBe('AliB');
});

test('the promotion code is asked for at once, and kept', async () => {
  const replies = {[API_GET_PROMO_QR_CODE]: ok({Url: 'https://qr.test/1'})};
  const {sentTo, store} = openRoute('promoqr', PromoQrScreen, {}, {replies});
  await wait();
  expect(sentTo(API_GET_PROMO_QR_CODE)).toEqual([{GenerateType: 1}]);
  expect(store.getState().user.PromoQRCode).toBe('https://qr.test/1');
});
