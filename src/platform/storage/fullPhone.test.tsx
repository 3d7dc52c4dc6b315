import {mkdtempSync, rmSync} from 'node:fs';
import {tmpdir} from 'node:os';
import path from 'node:path';
import {pretendedFileSystem} from '../../../tools/checks/phone/fileSystem';
import {pretendedSqlite} from '../../../tools/checks/phone/sqlite';

const mockNative: Record<string, object> = {};
jest.mock('expo-modules-core', () => {
  const actual = jest.requireActual<typeof import('expo-modules-core')>('expo-modules-core');
  return {...actual, requireNativeModule: (name: string) => mockNative[name] ?? actual.requireNativeModule(name)};
});

jest.mock('expo/devtools', () => ({getDevToolsPluginClientAsync: async () => null}));

const USUAL_BYTES = 100_000_000;
const room = {bytes: USUAL_BYTES};
const folder = mkdtempSync(path.join(tmpdir(), 'full-phone-'));
const tellFull = jest.fn();

/** The phone's own halves of the twins, on a pretended phone. */
let phone: typeof import('./files') & typeof import('./sqlite');

beforeAll(async () => {
  mockNative.FileSystem = pretendedFileSystem(folder, room);
  mockNative.ExpoSQLite = (await pretendedSqlite(room)).module;
  const {files} = jest.requireActual<typeof import('./files')>('./files');
  jest.doMock('./files', () => ({files}));
  phone = {files, ...jest.requireActual<typeof import('./sqlite')>('./sqlite')};
});
beforeEach(() => {
  room.bytes = USUAL_BYTES;
  tellFull.mockClear();
  phone.files.holdRoom(tellFull);
});
afterAll(() => rmSync(folder, {recursive: true}));

test('a transaction that finds no room gets that of the reserve, and the user is told once', async () => {
  const sqlite = await phone.openSqlite('local.db');
  sqlite.prepare('CREATE TABLE Payment (number)').run();
  const store = (number: number) =>
    sqlite.transaction(() => void sqlite.prepare('INSERT INTO Payment VALUES (?)').run([number]));
  room.bytes = 0;
  store(1);
  room.bytes = 0;
  expect(() => store(2)).toThrow('database or disk is full');
  expect(sqlite.prepare('SELECT number FROM Payment').rows()).toEqual([[1]]);
  expect(tellFull).toHaveBeenCalledTimes(1);
});

test.each([0, 1000])('a phone with %d bytes when the app starts says so, and opens its database', async (bytes) => {
  room.bytes = bytes;
  phone.files.holdRoom(tellFull);
  expect(tellFull).not.toHaveBeenCalled();
  await phone.openSqlite('local.db');
  expect(tellFull).toHaveBeenCalledTimes(1);
});

test('a phone that has no room for the reserve says so at once', async () => {
  phone.files.makeRoom();
  room.bytes = 100_000;
  phone.files.holdRoom(tellFull);
  await phone.files.open();
  expect([tellFull.mock.calls.length, room.bytes]).toEqual([2, 100_000]);
});

test('a file that finds no room for its end leaves nothing, and takes no room from the reserve', async () => {
  room.bytes = 5;
  await expect(phone.files.write('pack/a.png', new Uint8Array(8))).rejects.toThrow();
  await expect(phone.files.writeBase64('chat/a.m4a', btoa('recorded'))).rejects.toThrow();
  expect([room.bytes, await phone.files.list('pack'), await phone.files.list('chat')]).toEqual([5, [], []]);
  expect([phone.files.makeRoom(), phone.files.makeRoom()]).toEqual([true, false]);
});
