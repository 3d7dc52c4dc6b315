import {act, screen} from '@testing-library/react-native';
import {AngpaoTag} from '@/components/redPacket/redPacketUtil';
import {openRoute, press, wait} from '@/core/navigation/routeForTests';
import {ok, type Reply} from '@/core/start/platformForTests';
import type {ScanMode} from '@/domain/friends/friendParams';
import {t, type TextKey} from '@/i18n';
import {QrCamera} from '@/platform/media/qr/QrCamera';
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
  const state = {user: {UID: 'SELF', RegisterDate}, app: {RealNameAuthDetail: BY_DATE_ONLY}};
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
  [8, 'realNameExamine'],
  [4, 'realNameMethod'],
])('a recent account of the real-name status %j that scans to pay gets to %s', async (UserIsRealNameStatus, target) => {
  const replies = {...decoded({}), GetUserRealNameInfo: ok({UserIsRealNameStatus}), GetUserAvailability: ok({})};
  const {stack} = await scan(USER, {isTransfer: true}, replies, '2024-01-01T00:00:00');
  if (target !== 'transfer') await press('OK');
  expect(stack()).toEqual(['tab', target]);
});
