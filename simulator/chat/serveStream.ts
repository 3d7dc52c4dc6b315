/*
 * Takes one WebSocket through an XMPP stream: open, login, a second open, bind, and then stanzas
 * for server.route. `isOpen`, `account` and `client` hold how far the client has come, and the
 * message handler tests them in that order, ending the stream on a frame that comes out of turn.
 * Once the client enables confirmations, what is sent through sendCounted is also kept in
 * `count.unconfirmed` until the client acknowledges it.
 */
import {randomUUID} from 'node:crypto';
import {createElement, parse, type Element} from 'ltx';
import type {WebSocket} from 'ws';
import {CHAT_DOMAIN, type Account, type World} from '../world';
import {chatServerOf} from './ChatServer';
import type {Client} from './Room';
import {
  attribute,
  CLIENT,
  CONFIRMATION,
  dated,
  endStream,
  FRAMING,
  splitAddress,
  stanza,
  STREAMS,
  XMPP,
} from './stanzas';

const SASL = `${XMPP}-sasl`;

function parseOrNothing(text: string) {
  try {
    return parse(text);
  } catch {
    return undefined;
  }
}

/** One client's stream (RFC 7395): opening, login, a second opening, binding, and from then on stanzas. */
export function serveStream(socket: WebSocket, world: World) {
  const server = chatServerOf(world);
  if (server.refusesConnections || socket.protocol !== 'xmpp') return socket.terminate();
  server.sockets.set(socket, undefined);

  let isOpen = false;
  let account: Account | undefined;
  let client: Client | undefined;
  const send = (element: Element) => socket.send(element.toString());

  const fail = (condition: string) => endStream(socket, condition);

  /** From here on the server keeps what comes for the user. */
  function close(frame: Element) {
    send(frame);
    socket.close();
    server.forget(socket);
  }

  function open(frame: Element) {
    if (attribute(frame, 'to') !== CHAT_DOMAIN) return fail('host-unknown');
    isOpen = true;
    send(createElement('open', {xmlns: FRAMING, from: CHAT_DOMAIN, id: randomUUID(), version: '1.0'}));
    // The first opening offers the login; the one after it, with the account known, offers
    // binding.
    const offers = account
      ? [createElement('bind', {xmlns: `${XMPP}-bind`})]
      : [createElement('mechanisms', {xmlns: SASL}, createElement('mechanism', {}, 'PLAIN'))];
    if (account && server.takesConfirmations) offers.push(createElement('sm', {xmlns: CONFIRMATION}));
    send(createElement('features', {xmlns: STREAMS}, ...offers));
  }

  function logIn(frame: Element) {
    // PLAIN packs three parts with NUL between them: an identity to act as, which is skipped here,
    // the name and the password.
    const [, name, password] = Buffer.from(frame.getText(), 'base64').toString().split('\0');
    // Unless whole addresses are asked for, only the part before the @ counts, in lower case: for
    // "Ann@host" the client must send "ann".
    const nameOf = (address: string) => (server.loginName === 'address' ? address : splitAddress(address).name);
    account = world.accounts.find((each) => nameOf(each.CurrentAccount) === name && each.Default === password);
    // The stream stays open, so the client can try again.
    if (!account) return send(createElement('failure', {xmlns: SASL}, createElement('not-authorized', {})));
    // The client has to open anew after the login; until then only `open` and `close` are
    // accepted.
    isOpen = false;
    send(createElement('success', {xmlns: SASL}));
  }

  function bind(frame: Element, owner: Account) {
    const request = frame.getChild('bind', `${XMPP}-bind`);
    if (!request) return fail('not-authorized');
    const address = `${owner.CurrentAccount.toLowerCase()}/${request.getChildText('resource') ?? randomUUID()}`;
    client = {account: owner, address, send: sendCounted};
    server.bind(socket, client);
    const bound = createElement('bind', {xmlns: `${XMPP}-bind`}, createElement('jid', {}, address));
    send(stanza('iq', {type: 'result', id: attribute(frame, 'id')}, bound));
  }

  function sendCounted(stanza: Element) {
    send(stanza);
    if (!client?.count) return;
    // Only the kept copy of a message gets the time; what has just gone out is unchanged.
    client.count.unconfirmed.push(stanza.is('message') ? dated(stanza) : stanza);
    send(createElement('r', {xmlns: CONFIRMATION}));
  }

  function takeConfirmation(frame: Element, from: Client) {
    if (frame.is('enable') && !from.count) {
      from.count = {confirmed: 0, unconfirmed: []};
      return send(createElement('enabled', {xmlns: CONFIRMATION}));
    }
    const {count} = from;
    // `h` is the total since counting began, not an increment: with 5 confirmed, h=7 means 2 more,
    // and the two oldest kept stanzas go.
    const news = Number(attribute(frame, 'h')) - (count?.confirmed ?? 0);
    // Written as a negated range so that NaN, from an `h` that is no number, fails as well. A
    // total that shrinks or exceeds what was sent ends the stream.
    if (!count || !frame.is('a') || !(news >= 0 && news <= count.unconfirmed.length))
      return fail('undefined-condition');
    count.unconfirmed.splice(0, news);
    count.confirmed += news;
  }

  socket.on('close', () => server.disconnect(socket));
  socket.on('message', (data: Buffer) => {
    // Frames can still arrive after the server has let go of the socket; they are ignored.
    if (!server.sockets.has(socket)) return;
    const frame = parseOrNothing(data.toString());
    if (!frame) return fail('not-well-formed');
    if (frame.is('close', FRAMING)) return close(frame);
    if (frame.is('open', FRAMING)) return open(frame);
    if (!isOpen) return fail('not-authorized');
    if (!account) return frame.is('auth', SASL) ? logIn(frame) : fail('not-authorized');
    // Has to come before the namespace check, which would end the stream over a confirmation.
    if (client && frame.getNS() === CONFIRMATION) return takeConfirmation(frame, client);
    if (frame.getNS() !== CLIENT) return fail('invalid-namespace');
    return client ? server.route(client, frame) : bind(frame, account);
  });
}
