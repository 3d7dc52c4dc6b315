import {toBase64} from '@/core/basics/dataCipher';

const ENTITIES: Record<string, string> = {'&': '&amp;', '<': '&lt;', '>': '&gt;', '"': '&quot;', "'": '&apos;'};

function escape(text: string) {
  return text.replace(/[&<>"']/g, (character) => ENTITIES[character] ?? character);
}

type Attributes = Record<string, string | undefined>;

/** `children` are finished elements; plain text goes through `textElement`. */
function element(name: string, attributes: Attributes, ...children: string[]) {
  const written = Object.entries(attributes).map(([key, value]) =>
    value === undefined ? '' : ` ${key}="${escape(value)}"`,
  );
  const start = name + written.join('');
  return children.length ? `<${start}>${children.join('')}</${name}>` : `<${start}/>`;
}

function textElement(name: string, text: string, attributes: Attributes = {}) {
  return element(name, attributes, escape(text));
}

/** XML has no way to write these two characters, and a server closes the stream on them. JSON has one. */
const jsonElement = (name: string, json: string) =>
  textElement(name, json.replace(/\ufffe/g, '\\ufffe').replace(/\uffff/g, '\\uffff'));

/** Over a WebSocket every frame is a document of its own, so each stanza must name its namespace (RFC 7395). */
function stanza(name: 'iq' | 'presence' | 'message', attributes: Attributes, ...children: string[]) {
  return element(name, {xmlns: 'jabber:client', ...attributes}, ...children);
}

const XMPP = 'urn:ietf:params:xml:ns:xmpp';
const MUC = 'http://jabber.org/protocol/muc';
const CONFIRMATION = 'urn:xmpp:sm:3';

type StreamId = string | undefined;

export const xmppFrames = {
  open: (domain: string) => element('open', {to: domain, xmlns: `${XMPP}-framing`, 'xml:lang': 'zh', version: '1.0'}),

  close: () => element('close', {xmlns: `${XMPP}-framing`}),

  auth: (account: string, password: string) =>
    textElement('auth', toBase64(new TextEncoder().encode(`\0${account}\0${password}`)), {
      xmlns: `${XMPP}-sasl`,
      mechanism: 'PLAIN',
    }),

  bind: (id: StreamId, resource: string) =>
    stanza('iq', {id, type: 'set'}, element('bind', {xmlns: `${XMPP}-bind`}, textElement('resource', resource))),

  session: (id: StreamId) => stanza('iq', {id, type: 'set'}, element('session', {xmlns: `${XMPP}-session`})),

  online: (id: StreamId) => stanza('presence', {id}, textElement('status', 'online'), textElement('priority', '1')),

  offline: () => stanza('presence', {type: 'unavailable'}),

  count: () => element('enable', {xmlns: CONFIRMATION}),

  confirm: (count: number) => element('a', {xmlns: CONFIRMATION, h: String(count)}),

  ping: (id: StreamId) => stanza('iq', {id, type: 'get'}, element('ping', {xmlns: 'urn:xmpp:ping'})),

  pong: (id: StreamId, to: string | undefined) => stanza('iq', {id, to, type: 'result'}),

  message: (id: StreamId, from: string, to: string, body: string, isGroup: boolean) =>
    stanza(
      'message',
      {type: isGroup ? 'groupchat' : 'chat', id, from, to},
      textElement('subject', 'message'),
      jsonElement('body', body),
    ),

  /** Without `since` the room sends no history. */
  join: (id: StreamId, from: string, nick: string, room: string, since?: Date) =>
    stanza(
      'presence',
      {from, id, to: `${room}/${nick}`},
      element('x', {xmlns: MUC}, element('history', since ? {since: since.toISOString()} : {maxchars: '0'})),
    ),

  leave: (from: string, nick: string, room: string) =>
    stanza('presence', {from, to: `${room}/${nick}`, type: 'unavailable'}),

  invite: (room: string, member: string, reason: string) =>
    stanza(
      'message',
      {to: room},
      element('x', {xmlns: `${MUC}#user`}, element('invite', {to: member}, jsonElement('reason', reason))),
    ),
};
