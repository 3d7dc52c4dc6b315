import initSqlJs from 'sql.js';
import {reportError} from '@/platform/services/crashReports';
import {keyValue} from '@/platform/storage/keyValue';
import {openSqlite, setSqliteAside} from '@/platform/storage/sqlite';
import {sqlJs} from '@/platform/storage/sqlJs';
import {contacts} from './contacts';
import {setConnection, withDb} from './withDb';
import * as connection from './withDb';

/** A start of the app: the opener is new, the device is the same. */
async function start() {
  jest.resetModules();
  jest.doMock('@/platform/services/crashReports', () => ({reportError}));
  jest.doMock('@/platform/storage/keyValue', () => ({keyValue}));
  jest.doMock('@/platform/storage/sqlite', () => ({openSqlite, setSqliteAside}));
  jest.doMock('./withDb', () => connection);
  setConnection(undefined);
  const {openLocalDb} = jest.requireActual<typeof import('./openLocalDb')>('./openLocalDb');
  await Promise.all([openLocalDb(), openLocalDb()]);
}

const isUsable = () => contacts.initContacts('u', {List: []});

beforeEach(() => jest.clearAllMocks());

test('a sound file is opened once', async () => {
  await start();
  expect([isUsable(), jest.mocked(openSqlite).mock.calls.length]).toEqual([true, 1]);
  expect(setSqliteAside).not.toHaveBeenCalled();
});

test('a file that is no database is set aside, and a new one started', async () => {
  const {Database} = await initSqlJs();
  jest.mocked(openSqlite).mockResolvedValueOnce(sqlJs(new Database(new Uint8Array(4096).fill(7))));
  await start();
  expect([isUsable(), jest.mocked(setSqliteAside).mock.calls.length]).toEqual([true, 1]);
});

test('a locked file is left alone, and the services give their empty values', async () => {
  jest.mocked(openSqlite).mockRejectedValueOnce(new Error('database is locked'));
  await start();
  expect([isUsable(), contacts.getContactsMaxId('u'), contacts.getContacts('u').get()]).toEqual([false, -1, []]);
  expect(setSqliteAside).not.toHaveBeenCalled();
  expect(reportError).toHaveBeenCalledTimes(1);
});

test.each([
  ['database disk image is malformed', 1],
  ['database or disk is full', 0],
])('after "%s" in a service, later starts replace the file %i times', async (message, times) => {
  await start();
  const fail = () => {
    throw new Error(message);
  };
  expect(withDb('empty', fail)).toBe('empty');
  await start();
  await start();
  expect([isUsable(), jest.mocked(setSqliteAside).mock.calls.length]).toEqual([true, times]);
});
