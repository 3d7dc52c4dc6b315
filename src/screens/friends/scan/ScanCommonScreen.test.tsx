import {act, screen} from '@testing-library/react-native';
import {AngpaoTag} from '@/components/redPacket/redPacketUtil';
import {openRoute, press, shows, wait} from '@/core/navigation/routeForTests';
import {ok, type Reply} from '@/core/network/platformForTests';
import type {ScanMode} from '@/domain/friends/friendParams';
import {t, type TextKey} from '@/i18n';
import {onAppStateChange} from '@/platform/device/appState';
import {links} from '@/platform/device/links';
import {pickPhotos} from '@/platform/media/pickPhotos';
import type {Picture} from '@/platform/media/pictures.types';
import {QrCamera} from '@/platform/media/qr/QrCamera';
import {QRreader} from '@/platform/media/qr/readQrPicture';
import {ScanCommonScreen} from './ScanCommonScreen';

jest.useFakeTimers();

const USER = 'https://a.test/Register/Index?token';
const GROUP = 'https://a.test/Download/Index?token';
const PACKET = `https://a.test/p/LUCKY888?${AngpaoTag}`;

const BY_DATE_ONLY = {
  AddBankAccount: false,
  Withdraw: false,
  UsdtWithdraw: false,
  OfflineTopup: false,
  QrOfflineTopup: false,
  OnlineTopup: false,
  QrOnlineTopup: false,
  ExChange: false,
  Transfer: false,
  AddFriends: false,
  RegitserDate: '2024-01-01 00:00:00',
};

const decoded = (fields: object) => ({QrCodeDecryption: ok({UserId: '2', UID: 'OTHER', ...fields})});
const user = (fields: object) => ({...decoded({QrType: '1'}), SearchSinglePlayer: ok({UserId: '2', ...fields})});
const group = (ChatGroupStatus: number) => ({
  ...decoded({QrType: 5, GroupId: 9}),
  GetChatGroupInfo: ok({GroupId: 9, GroupOpenFireId: 'room9', ChatGroupStatus}),
  GetGroupMemberCount: ok({MemberCount: 3}),
});

// A toast would lie over the next test's screen.
afterEach(() => wait(2000));

async function read(text: string) {
  act(() => jest.mocked(QrCamera).mock.lastCall?.[0].onRead(text));
  await wait();
}

async function scan(
  text: string,
  mode: ScanMode,
  replies: Record<string, Reply>,
  RegisterDate = '2020-01-01T00:00:00',
) {
  const state = {user: {UID: 'SELF', Currency: 'MYR', RegisterDate}, app: {RealNameAuthDetail: BY_DATE_ONLY}};
  const route = openRoute('scanCommon', ScanCommonScreen, mode, {replies, state});
  await wait();
  await read(text);
  return route;
}

test.each<[string, string, ScanMode, Record<string, Reply>]>([
  ['redReceiveCode', PACKET, {}, {QueryAngPao: ok({Status: 1})}],
  ['redReceiveCode', PACKET, {isAngPao: true}, {QueryAngPao: {Status: 'E297'}}],
  ['friendAdd', USER, {}, user({Status: 0, IsTransferRealName: true})],
  ['friendDetail', USER, {isFriend: true}, user({Status: 2, IsTransferRealName: true})],
  ['transfer', USER, {isTransfer: true}, {...decoded({QrType: 5}), GetUserAvailability: ok({UserId: '2'})}],
  ['transferQz', USER, {}, {...decoded({QrType: 1000}), GetPlatformUserInfo: ok({Name: 'Kiosk'})}],
  ['mucApply', GROUP, {}, group(-1)],
  ['mucApply', GROUP, {}, group(2)],
  ['chatRoom', GROUP, {}, group(0)],
])('it gives way to %s for %s in the mode %j', async (target, text, mode, replies) => {
  expect((await scan(text, mode, replies)).stack()).toEqual(['tab', target]);
});

test.each<[TextKey, string, ScanMode, Record<string, Reply>]>([
  ['http.E100', USER, {isFriend: true}, decoded({QrType: 1000})],
  ['http.E100', USER, {}, decoded({QrType: 5})],
  ['http.E100', USER, {isTransfer: true}, decoded({UID: null})],
  ['http.E100', GROUP, {}, {...group(0), GetChatGroupInfo: {Status: 'E106'}}],
  ['http.E100', USER, {}, {QrCodeDecryption: ok(null)}],
  ['http.Scan_Self_Tip', USER, {isTransfer: true}, decoded({UID: 'SELF'})],
  ['http.Scan_Self_Tip', USER, {isTransfer: true}, decoded({UserId: '1'})],
  ['http.HttpConnectError', USER, {}, {}],
  ['http.HttpConnectError', USER, {}, decoded({QrType: 0})],
  ['http.HttpConnectError', GROUP, {}, {...group(1), GetGroupMemberCount: 'offline'}],
])('it says %s for %s in the mode %j, pauses and goes on', async (message, text, mode, replies) => {
  const {stack, sentTo} = await scan(text, mode, replies);
  expect(screen.getByText(t(message))).toBeTruthy();
  await read(text);
  expect(sentTo('QrCodeDecryption')).toEqual([{Decryption: 'token'}]);
  await wait(1000);
  await read(text);
  expect(sentTo('QrCodeDecryption')).toHaveLength(2);
  expect(stack()).toEqual(['tab', 'scanCommon']);
});

test.each<[string, ScanMode, Record<string, Reply>]>([
  ['friendDetail', {}, user({Status: 2, IsTransferRealName: true})],
  ['scanCommon', {isTransfer: true}, {...decoded({}), GetUserAvailability: ok({IsTransferRealName: true})}],
])('the warning about an unverified user is followed by %s', async (target, mode, replies) => {
  const {stack} = await scan(USER, mode, replies);
  expect(screen.getByText(t('page.Real_Name_Tip_User'))).toBeTruthy();
  await press('OK');
  expect(stack()).toEqual(['tab', target]);
});

test.each([
  ['0', 'transfer'],
  ['1', 'realNameExamine'],
  [8, 'realNameExamine'],
  [4, 'realNameMethod'],
])('a recent account of the real-name status %j that scans to pay gets to %s', async (UserIsRealNameStatus, target) => {
  const replies = {...decoded({}), GetUserRealNameInfo: ok({UserIsRealNameStatus}), GetUserAvailability: ok({})};
  const {stack} = await scan(USER, {isTransfer: true}, replies, '2024-01-01T00:00:00');
  if (target !== 'transfer') await press('OK');
  expect(stack()).toEqual(['tab', target]);
});

test.each<[string, boolean]>([
  ['https://a.test/menu', true],
  ['https://a.test/blocked', false],
])('the web address %s is opened once, however long it is in sight; it opens: %j', async (address, opens) => {
  const open = jest.mocked(links.open).mockClear();
  if (!opens) open.mockRejectedValueOnce(new Error('Blocked'));
  await scan(address, {}, {});
  expect(shows(t('http.E100'))).toBe(!opens);
  // Two codes side by side are read in turn.
  for (let times = 0; times < 5; times++) {
    for (const text of [address, 'https://a.test/other']) {
      await read(text);
      await wait(500);
    }
  }
  expect(open).toHaveBeenCalledTimes(2);

  // The user comes back from the address, whose code is still before the camera.
  await wait(60_000);
  act(() => jest.mocked(onAppStateChange).mock.calls.forEach(([listener]) => listener(true)));
  await wait(1000);
  await read(address);
  expect(open).toHaveBeenCalledTimes(2);
  await wait(3000);
  await read(address);
  expect(open).toHaveBeenCalledTimes(3);
});

test('an earlier failure does not let the camera in while a picture is being looked up', async () => {
  let choose = (_: Picture[]) => {};
  jest.mocked(pickPhotos).mockReturnValueOnce(new Promise((resolve) => (choose = resolve)));
  jest.mocked(QRreader).mockResolvedValueOnce(USER);
  await scan('', {isTransfer: true}, {});
  await press('Album');
  await read(USER);
  const send = jest.mocked(globalThis.fetch).mockReturnValueOnce(new Promise(() => {}));
  choose([{path: 'code.png', name: 'code.png', width: 1, height: 1}]);
  await wait(3000);
  await read(USER);
  expect(send).toHaveBeenCalledTimes(2);
});
