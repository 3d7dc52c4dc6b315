import {parse} from 'ltx';
import {DataCipher} from '@/core/basics/dataCipher';
import {groupRow} from '@/core/chat/chatFixtures';
import type {ChatMessage} from '@/core/chat/chatMessage';
import type {ChatRow} from '@/core/chat/chatRow';
import {ChatStore} from '@/core/chat/chatStore';
import {ensureAccount} from '@/core/database/account';
import type {LocalDb} from '@/core/database/localDb';
import {openForTests} from '@/core/database/openForTests';
import {message as messages} from '@/core/database/schema';
import {API_PATHS} from '@/core/network/apiPaths';
import {compareClocks} from '@/core/network/platformClock';
import {DEVICE_EVENTS, onDeviceEvent} from '@/core/store/deviceEvents';
import type {AppStore} from '@/core/store/state';
import {makeStore} from '@/core/store/storeForTests';
import {isInFront, onAppStateChange} from '@/platform/device/appState';
import {reportError} from '@/platform/services/crashReports';
import {ChatConnection} from './ChatConnection';
import {frames, ROOM, USER} from './frameFixtures';
import {INVITATIONS_END} from './RoomEntry';

// Gives each test of the file that imports it a signed-in user, a database, and a platform and sockets that it drives.

class TestSocket {
  readyState = 0;
  sent: string[] = [];
  onopen?: () => void;
  onclose?: () => void;
  onmessage?: (event: {data: string}) => void;
  constructor() {
    sockets.push(this);
  }
  send(frame: string) {
    if (!frame.includes(INVITATIONS_END)) this.sent.push(frame);
    else setTimeout(() => this.onmessage?.({data: frames.answer(INVITATIONS_END)}), backlogMs);
  }
  close() {
    this.readyState = 3;
    setTimeout(() => this.onclose?.());
  }
}

export const CHAT_ACCOUNT = {...USER, Default: 'secret', Url: 'wss://chat.test/ws'};
export const MEMBER = `${ROOM}/U12`;
export const secondGroup = groupRow({id: 'u1second', chatId: 'Second'});

export let sockets: TestSocket[];
export let db: LocalDb;
export let store: AppStore;
export let connection: ChatConnection;
/** By path. A path without an answer is out of reach. */
export let answers: Record<string, unknown>;
/** The result code of every answer. */
let status: string;
/** How far the phone's clock is ahead of the platform's. */
let clockLead: number;
/** How long what has waited for the user takes to come. */
let backlogMs: number;
export const announced = jest.fn();
onDeviceEvent(DEVICE_EVENTS.CHAT_ONLINE, announced);

export const setStatus = (code: string) => (status = code);
export const setClockLead = (lead: number) => (clockLead = lead);
export const setBacklog = (ms: number) => (backlogMs = ms);
export const pass = (ms: number) => jest.advanceTimersByTimeAsync(ms);
export const socket = () => sockets.at(-1)!;
export const xmpp = () => store.getState().xmpp;
export function setActive(isActive: boolean) {
  jest.mocked(isInFront).mockReturnValue(isActive);
  jest.mocked(onAppStateChange).mock.lastCall?.[0](isActive);
}
export const said = (from: string, message: ChatMessage, more = '') =>
  frames.message(from, JSON.stringify(message), more);
export const listGroups = (...rooms: (string | {OpenFrieGroupId: string})[]) =>
  (answers[API_PATHS.API_MUC_LIST] = rooms.map((room) => (typeof room === 'string' ? {OpenFrieGroupId: room} : room)));
export const invited = (id: string, more: object = {}, delay = '') =>
  frames.invitation(`${id}@rooms.chat.test`, JSON.stringify({id, groupId: 7, ...more}), delay);
export const stored = () => db.all(messages);

/** The errors that were reported since the last look. */
export const takeReports = () => jest.mocked(reportError).mock.calls.splice(0).map(String);

/** What the app has sent since the last look. */
export const takeSent = () =>
  socket()
    .sent.splice(0)
    .map((frame) => parse(frame));
export const takeNames = () => takeSent().map((frame) => frame.name);
export const takeLogins = () => takeSent().map((frame) => atob(frame.getText()).split('\0')[1]);
export const takeJoins = () =>
  takeSent().map((frame): unknown[] => [
    frame.attrs.to,
    frame.attrs.type ?? frame.getChild('x')?.getChild('history')?.attrs,
  ]);

export async function receive(...texts: string[]) {
  for (const data of texts) socket().onmessage?.({data});
  await pass(200);
}

export async function openSocket() {
  socket().readyState = 1;
  socket().onopen?.();
  await pass(200);
  takeSent();
}

export async function start(...rows: ChatRow[]) {
  for (const row of rows) ChatStore.saveChatList('U1', row);
  connection.start();
  await pass(0);
}

export async function logIn() {
  await openSocket();
  for (const frame of [frames.open, frames.success, frames.open, frames.answer('s1')]) await receive(frame);
  takeSent();
  await receive(frames.presence());
}

export async function goOnline(...rows: ChatRow[]) {
  await start(...rows);
  await logIn();
  await receive(frames.joined());
  takeSent();
}

beforeEach(async () => {
  jest.useRealTimers();
  db = await openForTests();
  ensureAccount(db, 'U1');
  // The Date header tells whole seconds, so the outcome must not hang on the millisecond at which a test starts.
  jest.useFakeTimers({now: new Date('2025-06-15T12:00:00.250Z'), doNotFake: ['nextTick', 'queueMicrotask']});
  jest.clearAllMocks();
  jest.mocked(isInFront).mockReturnValue(true);
  Object.assign(globalThis, {WebSocket: TestSocket});
  sockets = [];
  answers = {};
  clockLead = backlogMs = 0;
  status = 'S100';
  compareClocks(new Date().toUTCString(), Date.now());
  jest.spyOn(globalThis, 'fetch').mockImplementation(async (url) => {
    const path = Object.keys(answers).find((each) => typeof url === 'string' && url.endsWith(each));
    if (!path) throw new TypeError('Network request failed');
    const Data = await DataCipher.encryptData(JSON.stringify(await answers[path]));
    const headers = {Date: new Date(Date.now() - clockLead).toUTCString()};
    return new Response(JSON.stringify({Status: status, Data}), {headers});
  });
  store = makeStore({user: {Token: 'token'}});
  store.dispatch({type: 'APP_GET_USER', payload: CHAT_ACCOUNT});
  connection = new ChatConnection(store);
});

afterEach(() => {
  connection.stop();
  store.dispatch({type: 'APP_LOGOUT'});
  expect(takeReports()).toEqual([]);
});
