import {randomUUID} from 'node:crypto';
import {createElement, type Element} from 'ltx';
import type {WebSocket} from 'ws';
import {areaState, CHAT_DOMAIN, GROUP_CHAT_DOMAIN, type Account, type World} from '../world';
import {admit, groupsOf, type Group} from './groups';
import {Room, type Client} from './Room';
import {attribute, bounced, dated, endStream, MUC, readdressed, splitAddress, stanza} from './stanzas';

type User = Pick<Account, 'Code'>;

/** Passes stanzas between the clients that have logged in, and keeps messages for those who are away. */
class ChatServer {
  /** A test sets this to have every new socket closed at once. */
  refusesConnections = false;
  /** Whether it offers to keep what a client has not confirmed. */
  takesConfirmations = true;
  /** The platform's server knows a user by his whole address, a standard one by the part before "@". */
  loginName: 'address' | 'name' = 'address';
  /** Every open socket, with its client once that is bound. */
  readonly sockets = new Map<WebSocket, Client | undefined>();

  /** The clients that have sent their presence. */
  private readonly available = new Set<Client>();
  private readonly kept = new Map<Account, Element[]>();
  private readonly rooms = new Map<Group, Room>();

  constructor(private readonly world: World) {}

  /** Cuts the user's connections, as a lost network does. */
  drop({Code}: User) {
    for (const [socket, client] of this.sockets) if (client?.account.Code === Code) this.disconnect(socket);
  }

  disconnect(socket: WebSocket) {
    socket.terminate();
    this.forget(socket);
  }

  forget(socket: WebSocket) {
    const client = this.sockets.get(socket);
    this.sockets.delete(socket);
    if (!client) return;
    this.retire(client);
    // What a room has said stands in its history.
    for (const stanza of client.count?.unconfirmed ?? [])
      if (stanza.is('message') && attribute(stanza, 'type') !== 'groupchat') this.deliver(client.account, stanza);
  }

  /** A newer connection with the same address takes the place of the older one. */
  bind(socket: WebSocket, client: Client) {
    for (const [other, older] of this.sockets) {
      if (older?.address !== client.address) continue;
      endStream(other, 'conflict');
      this.forget(other);
    }
    this.sockets.set(socket, client);
  }

  /** The sender is who has logged in, whatever the stanza says. */
  route(client: Client, written: Element) {
    const sent = readdressed(written, {from: client.address});
    const to = splitAddress(attribute(sent, 'to'));
    if (sent.is('iq')) return this.answer(client, sent);
    if (to.domain === GROUP_CHAT_DOMAIN) return this.routeToRoom(client, sent, to.name, to.resource);
    if (sent.is('presence')) return to.domain ? undefined : this.announce(client, sent);
    const receiver = this.accountAt(attribute(sent, 'to'));
    if (receiver) this.deliver(receiver, sent);
    else client.send(bounced(sent, 'service-unavailable'));
  }

  /** The platform tells a room what a user has done outside it. */
  tellRoom(group: Group, {CurrentAccount, Code, NickName, AvatarImg, AvatarId}: Account, fields: object) {
    const sender = {userId: CurrentAccount, userCode: Code, displayName: NickName, avatarPath: AvatarImg || AvatarId};
    const notice = {id: randomUUID(), msgType: 'system', fromUser: JSON.stringify(sender), ...fields};
    this.roomNamed(group.OpenFrieGroupId.toLowerCase())?.announce(JSON.stringify(notice));
  }

  private answer(client: Client, request: Element) {
    const isKnown = request.getChild('session') ?? request.getChild('ping');
    const result = stanza('iq', {type: 'result', id: attribute(request, 'id'), to: client.address});
    client.send(isKnown ? result : bounced(request, 'service-unavailable'));
  }

  /** From here on it keeps what comes for the user. */
  private retire(client: Client) {
    this.available.delete(client);
    for (const {occupants} of this.rooms.values()) occupants.delete(client);
  }

  private announce(client: Client, presence: Element) {
    if (attribute(presence, 'type') === 'unavailable') return this.retire(client);
    this.available.add(client);
    client.send(presence);
    for (const message of this.kept.get(client.account) ?? []) client.send(message);
    this.kept.delete(client.account);
  }

  private routeToRoom(client: Client, sent: Element, name: string, nickname: string) {
    const room = this.roomNamed(name);
    if (!room) return client.send(bounced(sent, 'item-not-found'));
    if (sent.is('presence')) {
      if (attribute(sent, 'type') === 'unavailable') room.occupants.delete(client);
      else room.join(client, nickname, sent);
      return;
    }
    const invites = sent.getChild('x', `${MUC}#user`)?.getChildren('invite');
    if (!invites) return room.say(client, sent);
    for (const invite of invites) this.invite(client, room, invite);
  }

  /** As in any room for members only, the invited becomes one. */
  private invite(client: Client, room: Room, invite: Element) {
    const invited = this.accountAt(attribute(invite, 'to'));
    if (!invited || !room.occupants.has(client)) {
      const refused = createElement('x', {xmlns: `${MUC}#user`}, readdressed(invite, {}));
      const condition = invited ? 'not-acceptable' : 'item-not-found';
      return client.send(bounced(stanza('message', {from: client.address, to: room.address}, refused), condition));
    }
    admit(room.group, invited.Code);
    this.deliver(invited, room.invitation(client, invite));
  }

  private deliver(receiver: Account, message: Element) {
    const clients = [...this.available].filter(({account}) => account === receiver);
    for (const client of clients) client.send(message);
    if (clients.length) return;
    this.kept.set(receiver, [...(this.kept.get(receiver) ?? []), dated(message)]);
  }

  private accountAt(address: string) {
    const {name, domain} = splitAddress(address);
    if (domain !== CHAT_DOMAIN) return undefined;
    return this.world.accounts.find(({CurrentAccount}) => splitAddress(CurrentAccount).name === name);
  }

  private roomNamed(name: string) {
    const group = groupsOf(this.world).find(({OpenFrieGroupId}) => OpenFrieGroupId.toLowerCase() === name);
    if (group && !this.rooms.has(group)) this.rooms.set(group, new Room(group));
    return group && this.rooms.get(group);
  }
}

export const chatServerOf = areaState((world) => new ChatServer(world));
