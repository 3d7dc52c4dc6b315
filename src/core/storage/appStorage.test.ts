import {DataCipher} from '@/core/basics/dataCipher';
import {openForTests} from '@/core/database/openForTests';
import {setConnection} from '@/core/database/withDb';
import {appRecord} from '@/platform/appRecord';
import {keyValue} from '@/platform/storage/keyValue';
import {AppStorage, type LoginRecord, type SavedAccount} from './appStorage';
import {newDeviceUuid, newGuid} from './deviceUuid';
import {KeyValueStore} from './keyValueStore';

const saved = (UID: string, Account = `USER${UID}`): SavedAccount => ({
  Account,
  UID,
  Password: 'hunter2',
  AvatarId: 1,
  AvatarImg: '',
  NickName: '李雷',
  IsRemember: true,
});
const login: LoginRecord = {...saved('1'), Token: 'old', LoginTime: '2024-05-06T07:08:09.000Z'};
const uids = async (text = '') => (await AppStorage.getLoginAccounts(text)).map(({UID}) => UID);

afterEach(() => jest.restoreAllMocks());

test.each([
  [{a: [1]}, '{"a":[1]}', {a: [1]}],
  [null, 'null', null],
  ['plain', 'plain', 'plain'],
  ['12', '12', 12],
])('%p is stored as %p and read as %p', async (value, text, read) => {
  await KeyValueStore.multiSet([['key', value]]);
  expect(await KeyValueStore.getValue('key')).toBe(text);
  expect(await KeyValueStore.multiGet(['key', 'none'])).toEqual({key: read, none: null});
});

describe('the login record', () => {
  test('is stored encrypted, like the saved accounts', async () => {
    await AppStorage.setLoginStatus(login);
    await AppStorage.saveLoginAccounts(saved('1'));
    expect(await AppStorage.getLoginStatus()).toEqual(login);
    expect(await keyValue.get('APP_LOGIN')).toBe(await DataCipher.encryptData(JSON.stringify(login)));
    expect(await keyValue.get('APP_LOGIN_ACCOUNT')).toBe(await DataCipher.encryptData(JSON.stringify([saved('1')])));
  });

  test.each([
    ['loses its secrets when the box is ticked afterwards', false, true, {Password: '', Token: ''}],
    ['keeps them when it was remembered already', true, true, {}],
    ['keeps them when the box is cleared', true, false, {}],
  ])('%s', async (_, before, IsRemember, changes) => {
    await AppStorage.setLoginStatus({...login, IsRemember: before});
    await AppStorage.setRemember(IsRemember);
    expect(await AppStorage.getLoginStatus()).toEqual({...login, IsRemember, ...changes});
  });

  test('loses its secrets with its own saved account, and with no other', async () => {
    await AppStorage.setLoginStatus(login);
    await Promise.all([...'12'].map((uid) => AppStorage.saveLoginAccounts(saved(uid))));
    await AppStorage.deleteAccountByUID('2');
    expect(await AppStorage.getLoginStatus()).toEqual(login);
    await AppStorage.deleteAccount('USER1');
    expect(await AppStorage.getLoginStatus()).toEqual({...login, Password: '', Token: ''});
  });

  test('is not created by an update', async () => {
    await AppStorage.changeAccount('1', {IsRemember: true});
    expect(await AppStorage.getLoginStatus()).toBeNull();
  });

  test('loses none of several changes at once, also after one has failed', async () => {
    await AppStorage.setLoginStatus(login);
    jest.spyOn(keyValue, 'set').mockRejectedValueOnce(new Error('disk full'));
    const outcomes = await Promise.allSettled([
      AppStorage.changeAccount('1', {AvatarId: 2}),
      AppStorage.setLoginStatus({...login, Token: 'new'}),
      AppStorage.changeAccount('1', {IsRemember: false}),
      AppStorage.changeAccount('1', {AvatarImg: 'a.png'}),
    ]);
    expect(outcomes.map(({status}) => status)).toEqual(['rejected', 'fulfilled', 'fulfilled', 'fulfilled']);
    expect(await AppStorage.getLoginStatus()).toEqual({...login, Token: 'new', IsRemember: false, AvatarImg: 'a.png'});
  });

  test('rejects when it is damaged, without quoting it', async () => {
    await KeyValueStore.put('APP_LOGIN', await DataCipher.encryptData('hunter2'));
    await expect(AppStorage.getLoginStatus()).rejects.toThrow(/^A stored record cannot be read$/);
    await expect(AppStorage.changeAccount('1', {AvatarId: 2})).rejects.toThrow();
  });
});

describe('the saved accounts', () => {
  test('are the five newest, each UID once', async () => {
    await Promise.all([...'1234564'].map((uid) => AppStorage.saveLoginAccounts(saved(uid))));
    expect(await uids()).toEqual([...'46532']);
  });

  test('are found by any part of their name, and deleted by the exact one', async () => {
    await KeyValueStore.put('APP_LOGIN_ACCOUNT', [saved('a', 'XABX'), saved('b', 'ZZ'), saved('c', ''), saved('d')]);
    expect([await uids('ab'), await uids()]).toEqual([['a'], ['a', 'b', 'd']]);
    expect(await AppStorage.deleteAccountByUID('A')).toHaveLength(3);
    await AppStorage.deleteAccountByUID('a');
    expect(await AppStorage.deleteAccount('ZZ')).toEqual([saved('d')]);
    expect(await keyValue.get('APP_LOGIN_ACCOUNT')).not.toContain('hunter2');
  });

  test('are still found by typing once they have another name', async () => {
    await AppStorage.saveLoginAccounts(saved('ali7', 'ALI@EXAMPLE.COM'));
    await AppStorage.changeAccount('ali7', {Account: 'ali7'});
    expect(await uids('li7')).toEqual(['ali7']);
  });

  test('lose a refused password under whichever name it is stored, and no other', async () => {
    const passwords = async () => (await AppStorage.getLoginAccounts()).map(({Password}) => Password);
    await AppStorage.saveLoginAccounts(saved('ali7', 'ALI@EXAMPLE.COM'));
    await AppStorage.saveLoginAccounts(saved('siti8'));
    await AppStorage.setLoginStatus({...login, UID: 'ali7', Account: 'ali7'});
    await AppStorage.forgetRefused({Account: 'ali@example.com', Password: 'mistyped'});
    expect(await AppStorage.getLoginStatus()).toMatchObject({Password: 'hunter2'});
    await AppStorage.forgetRefused({Account: 'ali@example.com', Password: 'hunter2'});
    expect(await AppStorage.getLoginStatus()).toMatchObject({Password: '', Token: ''});
    expect(await passwords()).toEqual(['hunter2', '']);
    await AppStorage.forgetRefused({Account: 'siti@example.com', Password: 'hunter2'});
    expect(await passwords()).toEqual(['', '']);
  });

  test('keep a password that was refused under the mistyped name of another', async () => {
    await AppStorage.saveLoginAccounts(saved('8ali7', 'ALI@EXAMPLE.COM'));
    for (const Account of ['ali7', 'aly@example.com']) await AppStorage.forgetRefused({Account, Password: 'hunter2'});
    expect(await AppStorage.getLoginAccounts()).toMatchObject([{Password: 'hunter2'}]);
  });

  test('start anew when they are damaged, but not when the storage fails', async () => {
    await expect(AppStorage.deleteAccount('ZZ')).rejects.toThrow();
    await keyValue.set('APP_LOGIN_ACCOUNT', 'AAAA');
    await AppStorage.saveLoginAccounts(saved('1'));
    jest.spyOn(keyValue, 'get').mockRejectedValueOnce(new Error('busy'));
    await expect(AppStorage.saveLoginAccounts(saved('2'))).rejects.toThrow('busy');
    expect(await uids()).toEqual(['1']);
  });
});

describe('the device UUID', () => {
  const digits = '12345678901234567890123456789012';

  test('outlasts the loss of the database or of the storage, and is never replaced', async () => {
    await openForTests();
    await AppStorage.setAppUUID(digits);
    await AppStorage.setAppUUID('ABC');
    await keyValue.remove('APP_UUID');
    expect(await AppStorage.getAppUUID()).toBe(digits);
    await AppStorage.setAppUUID(digits);

    setConnection(undefined);
    expect(await AppStorage.getAppUUID()).toBe(digits);
    await openForTests();
    expect(await AppStorage.getAppUUID()).toBe(digits);
  });

  test('counts as missing only when both places have said so', async () => {
    const db = await openForTests();
    expect(await AppStorage.hasNoAppUUID()).toBe(true);
    jest.spyOn(db, 'count').mockImplementationOnce(() => JSON.parse('{') as number);
    expect(await AppStorage.hasNoAppUUID()).toBe(false);
    await keyValue.set('APP_UUID', digits);
    expect(await AppStorage.hasNoAppUUID()).toBe(false);
    await keyValue.remove('APP_UUID');
    await AppStorage.setAppUUID(digits);
    expect(await AppStorage.hasNoAppUUID()).toBe(false);
  });

  test('is a GUID in upper case without dashes', () => {
    expect(newGuid()).toMatch(/^[\da-f]{8}-[\da-f]{4}-4[\da-f]{3}-[89ab][\da-f]{3}-[\da-f]{12}$/);
    expect(newDeviceUuid()).toMatch(/^[\dA-F]{32}$/);
    expect(newDeviceUuid()).not.toBe(newDeviceUuid());
  });
});

test('settings have their defaults, and read back as they were stored', async () => {
  const read = () =>
    Promise.all([
      AppStorage.getAppIconKey(),
      AppStorage.getAppHomeButtom(),
      AppStorage.getAppGuidValue(),
      AppStorage.getFullScreen(7),
    ]);
  expect(await read()).toEqual([appRecord.name, null, true, null]);
  await Promise.all([
    AppStorage.setAppIconKey('2'),
    AppStorage.setAppHomeButton({x: 1, y: -2}),
    AppStorage.setAppGuidValue(),
    AppStorage.setFullScreen(7, {wide: true}),
    AppStorage.setFullScreen(7, {bar: false}),
  ]);
  expect(await read()).toEqual(['2', {x: 1, y: -2}, false, {wide: true, bar: false}]);
});
