import {createElement, type Element} from 'ltx';
import {GROUP_CHAT_DOMAIN, type Account} from '../world';
import type {Group} from './groups';
import {attribute, bounced, delayed, MUC, readdressed, stanza} from './stanzas';

const HISTORY_KEPT = 1000;

/** A connection that has logged in and bound its resource. */
export type Client = {
  account: Account;
  address: string;
  send(stanza: Element): void;
  /** Once the client has asked for what it gets to be counted. */
  count?: {confirmed: number; unconfirmed: Element[]};
};

/** A group's room (XEP-0045). Only the group's members may enter. */
export class Room {
  readonly address: string;
  /** With their nicknames. */
  readonly occupants = new Map<Client, string>();
  private readonly history: {message: Element; time: Date}[] = [];

  constructor(readonly group: Group) {
    this.address = `${group.OpenFrieGroupId}@${GROUP_CHAT_DOMAIN}`.toLowerCase();
  }

  /** Answers with the own presence, the history that was asked for, and last the subject. */
  join(client: Client, nickname: string, presence: Element) {
    if (!this.group.members.has(client.account.Code)) return client.send(bounced(presence, 'registration-required'));
    const isTaken = [...this.occupants].some(([other, own]) => own === nickname && other.account !== client.account);
    if (isTaken) return client.send(bounced(presence, 'conflict'));

    this.occupants.set(client, nickname);
    const to = client.address;
    const itIsYou = createElement('x', {xmlns: `${MUC}#user`}, createElement('status', {code: '110'}));
    client.send(stanza('presence', {from: `${this.address}/${nickname}`, to}, itIsYou));

    const wanted = presence.getChild('x', MUC)?.getChild('history');
    const since = attribute(wanted, 'maxchars') === '0' ? Infinity : Date.parse(attribute(wanted, 'since')) || 0;
    for (const {message, time} of this.history)
      if (time.getTime() >= since) client.send(delayed(readdressed(message, {to}), time));
    client.send(stanza('message', {type: 'groupchat', from: this.address, to}, createElement('subject', {})));
  }

  /** Everybody in the room gets it, its writer too. */
  say(client: Client, written: Element) {
    const nickname = this.occupants.get(client);
    if (nickname === undefined) return client.send(bounced(written, 'not-acceptable'));
    this.spread(readdressed(written, {from: `${this.address}/${nickname}`}));
  }

  /** The room itself speaks, without a nickname. */
  announce(body: string) {
    this.spread(stanza('message', {type: 'groupchat', from: this.address}, createElement('body', {}, body)));
  }

  private spread(message: Element) {
    if (this.history.push({message, time: new Date()}) > HISTORY_KEPT) this.history.shift();
    for (const occupant of this.occupants.keys()) occupant.send(readdressed(message, {to: occupant.address}));
  }

  /** What the invited user is sent. */
  invitation(inviter: Client, invite: Element) {
    const reason = createElement('reason', {}, invite.getChildText('reason') ?? '');
    const passedOn = createElement('invite', {from: inviter.address}, reason);
    const addresses = {from: this.address, to: attribute(invite, 'to')};
    return stanza('message', addresses, createElement('x', {xmlns: `${MUC}#user`}, passedOn));
  }
}
