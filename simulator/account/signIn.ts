/*
 * Signs users in and keeps, per world and user code, the failed tries, the lockout and the known
 * devices. `LoginIn` finds the account and checks the password. It then either answers with a
 * session for a further step, or lets `admitDevice` list the device and start the ordinary
 * session, as registration does too. The password check, the device check and the device handlers
 * share the one record that `signInRecordOf` returns, and change it in place.
 */
import {randomUUID} from 'node:crypto';
import {open, refuse, signedIn, type Area} from '../area';
import {platformTime} from '../clock';
import {areaState, isReadyMade, loginResult, type Account, type World} from '../world';
import {pageOf, type PageQuery} from '../api/paging';
import {signInAnswer, type LoginBody} from '../api/start';

const WRONG_PASSWORDS_ALLOWED = 5;
const LOCK_OUT_MS = 60_000;
const BIND_CONTACT = 1;
const BIND_DEVICE = 3;

/** What a sign-in, a registration and a device binding say about the device. */
export type DeviceBody = LoginBody & {DeviceModel?: string; OSType?: number; OSVersion?: string};

/**
 * The device that a ready-made account has before its first sign-in. Its `Id` is also where the
 * numbering of devices starts.
 */
const OLD_PHONE = {
  Id: 1,
  DeviceId: '0'.repeat(32),
  DeviceName: 'Old phone',
  DeviceModel: 'A20',
  OSType: 1,
  OSVersion: '11',
  CreationDate: '2025/03/14 20:15:09',
};

type SignInRecord = {
  wrongPasswords: number;
  lockedUntil: number;
  /** The latest sign-in first. */
  devices: (typeof OLD_PHONE)[];
};

/**
 * The device counter is shared by a world's accounts, so a number given out for one is not given
 * to another.
 */
const stateOf = areaState(() => ({lastDeviceId: OLD_PHONE.Id, records: new Map<string, SignInRecord>()}));

/**
 * Stores a new record at once, because callers change the returned object and would otherwise lose
 * those changes.
 */
export function signInRecordOf(world: World, account: Account) {
  const {records} = stateOf(world);
  const devices = isReadyMade(account) ? [OLD_PHONE] : [];
  const record = records.get(account.Code) ?? {wrongPasswords: 0, lockedUntil: 0, devices};
  records.set(account.Code, record);
  return record;
}

/** Makes the device one of the account's own, starts a session on it, and gives the answer that says so. */
export function admitDevice(world: World, account: Account, body: DeviceBody) {
  const {DeviceUId: DeviceId = '', DeviceName = '', DeviceModel = '', OSType = 1, OSVersion = ''} = body;
  const record = signInRecordOf(world, account);
  // A known device keeps its number. The counter moves just when there is none, so the first new
  // device in a world gets 2.
  const Id = record.devices.find((known) => known.DeviceId === DeviceId)?.Id ?? ++stateOf(world).lastDeviceId;
  const device = {
    Id,
    DeviceId,
    DeviceName,
    DeviceModel,
    OSType,
    OSVersion,
    CreationDate: platformTime().replaceAll('-', '/'),
  };
  // Taking out the old entry with the same number keeps a returning device from being listed
  // twice, and moves it to the front with its new date.
  record.devices = [device, ...record.devices.filter((known) => known.Id !== Id)];
  return signInAnswer(world, account, body);
}

/** The answer to a sign-in that needs a further step. Its token authorises that, and signs no other device out. */
function unfinishedAnswer(world: World, account: Account, {DeviceUId = '', DeviceName = ''}: DeviceBody) {
  const device = {id: DeviceUId, name: DeviceName};
  // The device is not added to the account's list here, so it still counts as unknown until
  // `admitDevice` runs.
  const session = {token: `login-${randomUUID()}`, account, device, orderTokens: new Set<string>()};
  world.sessions.set(session.token, session);
  return {...loginResult(session), PhoneNo: account.Mobile && `${account.AreaCode}-${account.Mobile}`};
}

/** A refusal carries the number of tries that are left. */
function checkPassword(record: SignInRecord, account: Account, password: string | undefined) {
  // Comes before the comparison, so during a lockout even the right password gets E205.
  if (Date.now() < record.lockedUntil) refuse('E205');
  // Counts the present try as used: a first wrong password leaves 4, and the fifth in a row leaves
  // 0.
  const triesLeft = WRONG_PASSWORDS_ALLOWED - record.wrongPasswords - 1;
  const isRight = password === account.Password;
  // The count also returns to 0 when the lockout begins, so the user has five new tries after its
  // 60 seconds.
  record.wrongPasswords = isRight || triesLeft === 0 ? 0 : record.wrongPasswords + 1;
  if (isRight) return;
  if (triesLeft === 0) record.lockedUntil = Date.now() + LOCK_OUT_MS;
  // Must come last, since `refuse` does not return and the count and lockout have to be stored by
  // then.
  refuse('E105', triesLeft);
}

/**
 * The first reason that applies wins: a step set on the account itself, then a missing contact,
 * then an unknown device if the account checks devices. With a mobile number, `ChecksDevices` on
 * and a new device the result is 3; 0 means that no step is needed.
 */
function bandingType(account: Account, {devices}: SignInRecord, deviceId: string | undefined) {
  if (account.BandingType) return account.BandingType;
  if (!account.Mobile && !account.Email) return BIND_CONTACT;
  return account.ChecksDevices && !devices.some(({DeviceId}) => DeviceId === deviceId) ? BIND_DEVICE : 0;
}

export const signInArea: Area = {
  api: {
    APIUrl: {
      '/Login/LoginIn': open<DeviceBody>(({world, body}) => {
        const account = world.findAccount(body.UserCode ?? '') ?? refuse('E105');
        const record = signInRecordOf(world, account);
        checkPassword(record, account, body.UserPassword);
        // After the password check, so the token for changing the password goes to somebody who
        // knew the current one.
        if (account.MustChangePassword) refuse('S106', unfinishedAnswer(world, account, body));
        const BandingType = bandingType(account, record, body.DeviceUId);
        if (BandingType) return {...unfinishedAnswer(world, account, body), BandingType};
        return admitDevice(world, account, body);
      }),
      '/PlayerInfo/ChangePassWord': signedIn<{OldPassWord?: string; NewPassword: string}>(({account, body}) => {
        if (body.OldPassWord !== account.Password) refuse('E105');
        if (body.NewPassword === account.Password) refuse('E159');
        account.Password = body.NewPassword;
        account.MustChangePassword = false;
      }),
      '/Device/GetPlayerDeviceList': signedIn<PageQuery>(({world, account, body}) =>
        pageOf(signInRecordOf(world, account).devices, body),
      ),
      '/Device/RemovePlayerDevice': signedIn<{Id: number}>(({world, account, body}) => {
        const record = signInRecordOf(world, account);
        // Looks through the caller's own devices, so the number of another account's device ends
        // in E106.
        if (!record.devices.some(({Id}) => Id === body.Id)) refuse('E106');
        record.devices = record.devices.filter(({Id}) => Id !== body.Id);
      }),
    },
  },
};
