import {clone, createElement, type Element} from 'ltx';
import type {WebSocket} from 'ws';

export const XMPP = 'urn:ietf:params:xml:ns:xmpp';
export const MUC = 'http://jabber.org/protocol/muc';
export const CLIENT = 'jabber:client';
export const FRAMING = `${XMPP}-framing`;
/** Of stream management (XEP-0198), only what a client needs that confirms: nobody can resume a stream here. */
export const CONFIRMATION = 'urn:xmpp:sm:3';
export const STREAMS = 'http://etherx.jabber.org/streams';

type Attributes = Record<string, string | undefined>;

export const attribute = (element: Element | undefined, name: string) => String(element?.attrs[name] ?? '');

export const stanza = (name: string, attributes: Attributes, ...children: Element[]) =>
  createElement(name, {xmlns: CLIENT, ...attributes}, ...children);

/** A copy with other attributes. */
export function readdressed(original: Element, attributes: Attributes) {
  const copy = clone(original);
  Object.assign(copy.attrs, attributes);
  return copy;
}

/** A copy that says since when the server has kept it. */
export function delayed(original: Element, time: Date) {
  const copy = clone(original);
  copy.c('delay', {xmlns: 'urn:xmpp:delay', stamp: time.toISOString()});
  return copy;
}

/** For one that is kept: when it came, unless it says so already. */
export const dated = (original: Element) => (original.getChild('delay') ? original : delayed(original, new Date()));

/** A refused stanza goes back whole, with the reason. */
export function bounced(original: Element, condition: string) {
  const copy = readdressed(original, {type: 'error', from: attribute(original, 'to'), to: attribute(original, 'from')});
  copy.c('error', {type: 'cancel'}).c(condition, {xmlns: `${XMPP}-stanzas`});
  return copy;
}

/** Says why, and closes. */
export function endStream(socket: WebSocket, condition: string) {
  const reason = createElement('error', {xmlns: STREAMS}, createElement(condition, {xmlns: `${XMPP}-streams`}));
  for (const last of [reason, createElement('close', {xmlns: FRAMING})]) socket.send(last.toString());
  socket.close();
}

export function splitAddress(address: string) {
  const [, name = '', domain = '', resource = ''] = /^(?:([^@/]*)@)?([^/]*)(?:\/(.*))?$/.exec(address) ?? [];
  return {name: name.toLowerCase(), domain: domain.toLowerCase(), resource};
}
