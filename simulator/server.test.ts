/*
 * Drives the simulator from outside, over real HTTP and WebSocket connections, with a tiny area in
 * place of the real ones. One temporary web folder serves all the tests, while each test gets a
 * fresh server and so starts without sessions, noted mistakes or pending controls. Most API tests
 * go through `post`, which boils an answer down to a value that can be compared in one line.
 */
import {once} from 'node:events';
import {mkdirSync, mkdtempSync, rmSync, writeFileSync} from 'node:fs';
import {tmpdir} from 'node:os';
import path from 'node:path';
import {WebSocket} from 'ws';
import {INPUT_PATTERNS} from '../src/core/config/patterns';
import {open, signedIn, type Area} from './area';
import {decrypt, encrypt} from './cipher';
import {startServer, type Simulator} from './server';
import {ACCOUNTS, SYSTEM_ID} from './world';

/**
 * The handlers give back what they were handed: the decrypted body, the UID of the admitted
 * account, the agreed socket protocol. A test can thus tell from the answer what reached them. The
 * page called `a b` is found only if its address is percent-decoded.
 */
const area: Area = {
  api: {
    API_HOST: {'/Home/GetAppVersion': open(({body}) => body)},
    WalletApi: {'/Account/GetUserWallet': signedIn(({account}) => account.UID)},
    OrderUrl: {'/Order/GetUserOrderList': signedIn(({account}) => account.UID)},
  },
  files: {'/pages/': (name) => (name === 'a b' ? {type: 'text/plain', body: 'page'} : undefined)},
  sockets: {'/echo': (socket) => socket.send(socket.protocol)},
};
const VERSION = '/Home/GetAppVersion';
const WALLET = '/api/wallet/Account/GetUserWallet';
const ORDERS = '/api/order/Order/GetUserOrderList';

const folder = mkdtempSync(path.join(tmpdir(), 'simulator-'));
const root = path.join(folder, 'web');
mkdirSync(root);
writeFileSync(path.join(root, 'index.html'), 'app');
writeFileSync(path.join(root, 'app.js'), 'script');
// Lies beside the web root, but its path begins with the same characters as the root's. A check by
// bare prefix, without the separator, would serve it.
writeFileSync(path.join(folder, 'web-secret.txt'), 'secret');

let simulator: Simulator;
beforeEach(async () => (simulator = await startServer({root, areas: [area]})));
afterEach(() => simulator.close());
afterAll(() => rmSync(folder, {recursive: true}));

/** The result code and the data, or the HTTP status. */
async function post(address: string, headers: Record<string, string> = {}, body?: string) {
  const usual = {'Content-Type': 'application/json', AccessCode: 'KESTOV', DeviceOsType: '1', Appversion: '1.0.0'};
  const response = await fetch(simulator.url + address, {method: 'POST', headers: {...usual, ...headers}, body});
  if (!response.ok) return response.status;
  const {Status, Data} = (await response.json()) as {Status: string; Data?: string};
  return Data ? [Status, JSON.parse(decrypt(Data)) as unknown] : Status;
}
const bearer = (token: string, SID = SYSTEM_ID) => ({Authorization: `Bearer ${token}`, SID});

test.each([
  ['the wrong server', '/api/main/Account/GetUserWallet', {}, undefined, 404],
  ['an unknown path', '/api/main/No/Such', {}, undefined, 404],
  ['a brand in lower case', VERSION, {AccessCode: 'kestov'}, undefined, 400],
  ['a device id with dashes', VERSION, {UserDeviceId: 'AB-CD'}, undefined, 400],
  ['a body in the clear', VERSION, {}, '{"a":1}', 400],
])('%s is refused and noted', async (_, address, headers, body, status) => {
  expect(await post(address, headers, body)).toBe(status);
  // The new server has seen one request, so the count also shows that a refusal is noted once and
  // not twice.
  expect(simulator.mistakes).toHaveLength(1);
});

test('each token opens only its own server, until the account signs in elsewhere', async () => {
  const {token, orderTokens} = simulator.world.signIn(ACCOUNTS.player);
  // Signing in gives no order token by itself, so the test puts one into the session's set.
  orderTokens.add('order');
  const admitted = ['S100', ACCOUNTS.player.UID];
  expect([await post(WALLET, bearer(token)), await post(ORDERS, bearer('order'))]).toEqual([admitted, admitted]);
  expect([await post(WALLET), await post(WALLET, bearer('order'))]).toEqual(['E103', 'E103']);
  // The order server turns away the login token, and also its own token when that comes with
  // another `SID`.
  expect([await post(ORDERS, bearer(token)), await post(ORDERS, bearer('order', '1'))]).toEqual(['R100', 'R100']);

  // A different device id keeps the earlier session and marks it as replaced, which is how the old
  // token can learn the name `Tablet`. With the same id the session would be deleted.
  simulator.world.signIn(ACCOUNTS.player, {id: 'other', name: 'Tablet'});
  expect(await post(WALLET, bearer(token))).toEqual(['E145', {Message: 'Tablet'}]);
  expect(await post(ORDERS, bearer('order'))).toBe('R100');
});

test('the controls serve one request each, in turn', async () => {
  simulator.failNext(VERSION, 'E105', 2);
  simulator.answerNext(VERSION, 'other');
  simulator.changeNext(VERSION, (usual) => ({...usual, b: 2}));
  simulator.garbleNext(VERSION, '', 502);
  const answers = [];
  // Four controls and five requests: the last one shows that the controls are used up and the
  // usual answer is back.
  for (let i = 0; i < 5; i++) answers.push(await post(VERSION, {}, encrypt('{"a":1}')));
  expect(answers).toEqual([['E105', 2], ['S100', 'other'], ['S100', {a: 1, b: 2}], 502, ['S100', {a: 1}]]);
  // The requests are recorded with their decrypted bodies, even those whose answer was replaced or
  // garbled.
  expect(simulator.requestsTo(VERSION).map(({body}) => body)).toEqual(Array(5).fill({a: 1}));
});

test('a request hangs until it is released', async () => {
  const release = simulator.hangNext(VERSION);
  const ended = jest.fn();
  const held = post(VERSION).then(ended);
  // The held request was sent without waiting, so it may not have arrived yet. Each pass makes a
  // full round trip until the server has recorded it; the further one below gives an answer that
  // came too early time to show up.
  do await post(WALLET);
  while (!simulator.requestsTo(VERSION).length);
  await post(WALLET);
  expect(ended).not.toHaveBeenCalled();
  release();
  await held;
  expect(ended).toHaveBeenCalledWith(['S100', {}]);
});

test.each([
  ['/', 200, 'app'],
  ['/open?apcode=1', 200, 'app'],
  ['/pages/a%20b', 200, 'page'],
  ['/pages/other', 404, 'Not found'],
  ['/missing.png', 404, 'Not found'],
  ['/..%2Fweb-secret.txt', 404, 'Not found'],
  ['/a%00.js', 404, 'Not found'],
  ['/%E0%A4%A', 400, 'Bad address'],
])('GET %s gives %p', async (address, status, text) => {
  // An address without a file ending gets the app's page, while a missing file with one is a 404.
  // `fetch` does not resolve `..%2F` itself, so the server really sees it. A zero byte makes the
  // file lookup fail, and a broken percent sequence is answered with 400.
  const response = await fetch(simulator.url + address);
  expect([response.status, await response.text()]).toEqual([status, text]);
});

test('the script is sent compressed', async () => {
  // `fetch` unpacks the body but leaves the header, so both the compression and the content can be
  // checked.
  const response = await fetch(`${simulator.url}/app.js`);
  expect([response.headers.get('content-encoding'), await response.text()]).toEqual(['gzip', 'script']);
});

test('a socket reaches its area, and does not keep the simulator from closing', async () => {
  const socket = new WebSocket(`${simulator.url.replace('http', 'ws')}/echo`, 'xmpp');
  expect(String(await once(socket, 'message').then(([message]: unknown[]) => message))).toBe('xmpp');
  // The client never hangs up, so this ends only if closing the simulator also closes the socket.
  // `afterEach` then closes it again, which has to be harmless.
  await Promise.all([once(socket, 'close'), simulator.close()]);
});

test.each(Object.values(ACCOUNTS))("$UID passes the app's own input rules", ({UID, Password, Email}) => {
  const {uidCheck1, uidCheck2, uidCheck3, passwordCheck, emailCheck} = INPUT_PATTERNS;
  for (const rule of [uidCheck1, uidCheck2, uidCheck3, /^.{6,15}$/]) expect(UID).toMatch(rule);
  for (const rule of [passwordCheck, /^.{6,15}$/]) expect(Password).toMatch(rule);
  // The account without contacts must have an empty address, and all others a valid one.
  expect(Email).toMatch(UID === ACCOUNTS.withoutContact.UID ? /^$/ : emailCheck);
});
