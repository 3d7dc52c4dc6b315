import {parse, type Element} from 'ltx';
import {readTime} from '@/core/chat/chatRow';
import {asText} from '@/core/chat/looseValues';
import {isRoom, isSameName, readAddress, type ChatAddress} from './chatAddress';
import {ownAddress, type ChatUser} from './chatUser';

const SASL = 'urn:ietf:params:xml:ns:xmpp-sasl';
const STREAMS = 'http://etherx.jabber.org/streams';
const CONFIRMATION = 'urn:xmpp:sm:3';

/**
 * When a message was sent, by the platform's clock: the server's `stamp` if it has kept the message, else its arrival,
 * which is right or too early. It was not sent later than `latest`.
 */
export type Sent = {time: number; latest: number; stamp?: number};

export type InvitationFrame = Sent & {kind: 'invitation'; from: ChatAddress; reason: string};
export type MessageFrame = Sent & {kind: 'message'; from: ChatAddress; body: string};
/** An invitation of the user's own that the room has refused. */
export type RefusedInvitationFrame = {kind: 'invitationRefused'; from: ChatAddress; reason: string};
export type InboxFrame = InvitationFrame | MessageFrame | RefusedInvitationFrame;

export type Frame =
  | {kind: 'streamOpened'; id?: string}
  /** Whether the server keeps what the phone has not confirmed. */
  | {kind: 'features'; canConfirm: boolean}
  /** The server counts what it sends from here on, and then asks how much of it has come. */
  | {kind: 'countingStarted' | 'confirmationDue'}
  | {kind: 'streamClosed' | 'loginAccepted' | 'loginRefused' | 'presenceAccepted' | 'presenceRefused'}
  /** The account has connected from elsewhere. The server closes this stream. */
  | {kind: 'replaced'}
  /** The result of a request, or its refusal. */
  | {kind: 'answer'; id: string}
  | {kind: 'ping'; id: string; from?: string}
  /** A message of the user's own that was not taken. Not every server hands its body back. */
  | {kind: 'messageRefused'; from: ChatAddress; body?: string}
  /** The user is in the room, whose history follows; it won't have him; or he is in it no more. */
  | {kind: 'joined' | 'notJoined' | 'left'; room: ChatAddress}
  | InboxFrame;

const attribute = (element: Element | undefined, name: string) => asText(element?.attrs[name]);

const isError = (stanza: Element) => attribute(stanza, 'type') === 'error' || Boolean(stanza.getChild('error'));

function readPresence(presence: Element, user: ChatUser): Frame | undefined {
  const from = readAddress(attribute(presence, 'from') ?? '');
  if (isRoom(from, user.GroupDoMain)) {
    // A room passes on whatever a member puts into his own presence, an error included.
    if (from.resource && !isSameName(from.resource, user.Code)) return undefined;
    if (isError(presence)) return {kind: 'notJoined', room: from};
    if (!from.resource) return undefined;
    return {kind: attribute(presence, 'type') === 'unavailable' ? 'left' : 'joined', room: from};
  }

  const isOwn = !from.name || isSameName(from.bare, ownAddress(user).bare);
  const priority = presence.getChildText('priority');
  if (!isOwn || presence.getChildText('status') !== 'online' || priority === null) return undefined;
  if (isError(presence)) return {kind: 'presenceRefused'};
  return Number(priority) === 1 ? {kind: 'presenceAccepted'} : undefined;
}

/**
 * `arrival` is right or too early: on a phone that has slept, the clock that no user can change is slow until the platform
 * answers. No stamp can be later than `latest`, and one in the future would hide the room's next history.
 */
export type Clock = {arrival: number; latest: number};

/** The server's stamp comes after any that the sender wrote. */
function readSent(message: Element, {arrival, latest}: Clock): Sent {
  const stamp = readTime(attribute(message.getChildren('delay').at(-1), 'stamp'))?.getTime();
  if (stamp === undefined) return {time: arrival, latest, stamp};
  const time = Math.min(stamp, latest);
  return {time, latest: time, stamp};
}

function readMessage(message: Element, user: ChatUser, clock: Clock): Frame | undefined {
  const from = readAddress(attribute(message, 'from') ?? '');
  const isFromRoom = isRoom(from, user.GroupDoMain);
  const body = message.getChildText('body');

  const to = attribute(message, 'to') ?? '';
  if (!from.bare || !to.toLowerCase().includes(user.CurrentAccount.toLowerCase())) return undefined;

  const extensions = (name: string) => message.getChildren('x').flatMap((extension) => extension.getChildren(name));
  // A room forwards anybody's refusal of an invitation under its own name, and a private word under a nickname.
  const isPrivate = from.resource !== '' && attribute(message, 'type') !== 'groupchat';
  if (isFromRoom && (isPrivate || extensions('decline').length)) return undefined;

  const [invite] = extensions('invite');
  if (invite) {
    // With a nickname it is a member's own writing, which the room has only passed on.
    if (!isFromRoom || from.resource) return undefined;
    const reason = invite.getChildText('reason') ?? '';
    if (isError(message)) return {kind: 'invitationRefused', from, reason};
    return {kind: 'invitation', from, reason, ...readSent(message, clock)};
  }
  // A peer's phone has a resource; the server answers for him, and a room for itself, without one.
  if (attribute(message, 'type') === 'error' && !from.resource)
    return {kind: 'messageRefused', from, body: body ?? undefined};
  return body && !isError(message) ? {kind: 'message', from, body, ...readSent(message, clock)} : undefined;
}

/** The server's own answers come from nobody, from itself, or from the user's account. A stranger's confirm nothing. */
function readQuery(iq: Element, user: ChatUser): Frame | undefined {
  const id = attribute(iq, 'id');
  const from = attribute(iq, 'from');
  if (!id) return undefined;
  if (iq.getChild('ping') && attribute(iq, 'type') === 'get') return {kind: 'ping', id, from};
  const own = ownAddress(user);
  const isTrusted = !from || [own.domain, own.bare].some((each) => isSameName(each, readAddress(from).bare));
  return isTrusted && (attribute(iq, 'type') === 'result' || isError(iq)) ? {kind: 'answer', id} : undefined;
}

function parseOrNothing(text: string) {
  try {
    return parse(text);
  } catch {
    return undefined;
  }
}

/** Of all that a server sends, these alone are counted, whatever they hold. */
export const isStanza = (text: string) => /^(<\?xml[^>]*>)?\s*<(message|presence|iq)\b/.test(text);

/**
 * What a frame from the chat server means; nothing when it is of no concern or cannot be read. The outermost element
 * decides, because other users can put any element into a message.
 */
export function readFrame(text: string, user: ChatUser, clock: Clock): Frame | undefined {
  const root = parseOrNothing(text);
  if (root?.is('open')) return {kind: 'streamOpened', id: attribute(root, 'id')};
  if (root?.is('close')) return {kind: 'streamClosed'};
  if (root?.is('features')) return {kind: 'features', canConfirm: Boolean(root.getChild('sm', CONFIRMATION))};
  if (root?.is('enabled', CONFIRMATION)) return {kind: 'countingStarted'};
  if (root?.is('r', CONFIRMATION)) return {kind: 'confirmationDue'};
  if (root?.is('error', STREAMS)) return root.getChild('conflict') && {kind: 'replaced'};
  if (root?.is('success', SASL)) return {kind: 'loginAccepted'};
  if (root?.is('failure', SASL)) return {kind: 'loginRefused'};
  if (root?.is('iq')) return readQuery(root, user);
  if (root?.is('presence')) return readPresence(root, user);
  return root?.is('message') ? readMessage(root, user, clock) : undefined;
}
