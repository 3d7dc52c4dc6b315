import {parse, unescapeXML, type Element} from 'ltx';
import {notice, senderText, textMessage} from '@/core/chat/chatFixtures';
import type {ChatMessage} from '@/core/chat/chatMessage';
import {GROUP_ROLES} from '@/core/chat/chatRow';
import {API_PATHS} from '@/core/network/apiPaths';
import {frames, PEER} from './frameFixtures';

// A platform for random stories: a standard chat server, the groups behind it, and a network between them and the
// phone. It keeps books of what it owes the user "U1".

const SM = 'urn:xmpp:sm:3';
const SITI = 'U12';
/** What the addresses of others begin with is their code. */
const NAMES: Partial<Record<string, string>> = {[SITI]: 'siti', U13: 'ben', U14: 'mei'};
export const addressOf = (code: string) => `${NAMES[code] ?? code.toLowerCase()}@chat.test`;
/** Its file needs room on the phone. */
export const RECORDING = {msgType: 'voice', data: `data:audio/m4a;base64,${btoa('Hi')}`} as const;
/** What comes down it, in characters a millisecond. */
const NARROW_LINE = 0.1;

type Stanza = {text: string; /** When the server got it, if it is kept for a user who is away. */ keptAt?: number};
type Session = {
  socket: PhoneSocket;
  isLoggedIn: boolean;
  isAvailable: boolean;
  /** What the phone has not confirmed yet, once it has asked the server to count. */
  unconfirmed?: Stanza[];
  /** The server has asked how much has come, and waits for the answer. More may have gone out since. */
  question?: {timer: ReturnType<typeof setTimeout>; isOutdated: boolean};
};
type Group = {
  name: string;
  number: number;
  members: Set<string>;
  hasInvited: boolean;
  /** From when on the platform's list names it. */
  listedAt: number;
  /** In which second he was removed, and in which a member has last said that he is in. */
  removedIn: number;
  openedIn: number;
  history: {from: string; body: string; at: number}[];
};

/** How many connections a phone opens to one host. What it asks beyond that waits for one to end. */
const CONNECTIONS_MAX = 5;

/** Nobody writes meanwhile. */
const INVITATION_PAUSES_MS = {him: 200, group: 500};

/** As long as servers wait for a confirmation that they have asked for. */
const PATIENCE_MS = 60_000;

const friendsWord = (frame: string) => /^<message type='chat' from='siti.*"text":"(\d+)"/.exec(unescapeXML(frame))?.[1];

/** One direction of a connection. What a silent network holds up arrives when it is back, in order. */
class Line {
  private waiting: {isDue: boolean; arrive: () => void}[] = [];
  /** When all that it has been given so far has passed. */
  private freeAt = 0;
  isDead = false;

  constructor(private readonly network: ChatPlatform) {}

  carry(arrive: () => void, length = 0) {
    const load = {isDue: false, arrive};
    this.waiting.push(load);
    this.freeAt = Math.max(this.freeAt, performance.now()) + (this.network.isNarrow ? length / NARROW_LINE : 0);
    setTimeout(
      () => {
        load.isDue = true;
        this.move();
      },
      this.freeAt - performance.now() + this.network.delay,
    );
  }

  /** Brings at once what has waited for its turn. */
  widen() {
    this.freeAt = 0;
    for (const load of this.waiting) load.isDue = true;
    this.move();
  }

  move() {
    const {network} = this;
    while (this.waiting[0]?.isDue && !network.isSilent && !network.isFrozen && !this.isDead)
      this.waiting.shift()?.arrive();
  }
}

export class PhoneSocket {
  readyState = 0;
  onopen?: () => void;
  onclose?: (() => void) | null;
  onmessage?: (event: {data: string}) => void;
  readonly up: Line;
  readonly down: Line;

  constructor(readonly platform: ChatPlatform) {
    this.up = new Line(platform);
    this.down = new Line(platform);
    platform.connect(this);
  }

  send(frame: string) {
    if (this.readyState === 1) this.up.carry(() => this.platform.hear(this, parse(frame)));
  }

  receive(data: string) {
    const arrive = () => {
      if (this.readyState !== 1) return;
      this.onmessage?.({data});
      const text = friendsWord(data);
      if (text) this.platform.onFriendHeard?.(text);
    };
    this.down.carry(arrive, data.length);
  }

  close() {
    if (this.readyState === 3) return;
    this.up.carry(() => this.platform.endSession(this));
    this.drop();
  }

  /** Both ends know at once, and what was on its way is lost. */
  drop() {
    if (this.readyState === 3) return;
    this.readyState = 3;
    setTimeout(() => this.onclose?.());
  }
}

export class ChatPlatform {
  /** How far the phone's clock is ahead. */
  clockLead = 0;
  /** How long a frame takes. */
  delay = 0;
  isNarrow = false;
  isSilent = false;
  /** The phone has suspended the app: timers and sockets stand still, clocks go on. */
  isFrozen = false;
  /** How many messages a room keeps for those who enter. */
  memory = Infinity;
  /** The platform's API answers with an error. */
  isFailing = false;
  /** The platform's list lacks the name of a known group's room, and has records that tell nothing. */
  hasGaps = false;
  /** What the user must find in each chat at the end, in this order. */
  readonly owed = new Map<string, string[]>([
    ['room', []],
    ['siti@chat.test', []],
  ]);
  /** What was said in a group that he was out of, and in which second, unless a member has let him hear it. */
  readonly unmeant = new Map<string, number>();
  /** How long the platform's list takes to name a group that has taken the user in. */
  listLag = 0;
  /** Whether the phones of others write when they invite. */
  tellsEntry = true;
  /** Rooms put out whom their group has removed. */
  putsOut = false;
  /** What a phone has not confirmed is no longer kept for it, and its writer told that it has failed. */
  givesUp = false;
  /** What Siti believes to have failed. */
  readonly failed = new Set<string>();
  /** The bodies that the user's phone has brought here. */
  readonly taken: string[] = [];

  private readonly sockets = new Map<PhoneSocket, Session>();
  private readonly groups = new Map<string, Group>();
  private kept: Stanza[] = [];
  private count = 0;

  /** Whether the server takes confirmations, as standard ones do. */
  constructor(private readonly confirms: boolean) {
    this.found('room', [SITI, 'U13', 'U1']);
  }

  get now() {
    return Date.now() - this.clockLead;
  }

  // The network.

  connect(socket: PhoneSocket) {
    setTimeout(() => {
      if (socket.readyState === 3) return;
      if (this.isSilent) return setTimeout(() => socket.drop(), 20_000);
      socket.readyState = 1;
      this.sockets.set(socket, {socket, isLoggedIn: false, isAvailable: false});
      socket.onopen?.();
    }, this.delay);
  }

  /** The connections are lost, and both ends learn it. */
  cut() {
    for (const socket of [...this.sockets.keys()]) {
      this.kill(socket);
      socket.drop();
      this.endSession(socket);
    }
  }

  /** The phone is gone without a word. */
  killAll() {
    this.troubles++;
    for (const socket of this.sockets.keys()) this.kill(socket);
  }

  private kill(socket: PhoneSocket) {
    socket.up.isDead = socket.down.isDead = true;
  }

  setSilent(isSilent: boolean) {
    this.isSilent = isSilent;
    this.moveAll();
  }

  setNarrow(isNarrow: boolean) {
    this.isNarrow = isNarrow;
    if (!isNarrow) for (const {down} of this.sockets.keys()) down.widen();
  }

  setFrozen(isFrozen: boolean) {
    this.isFrozen = isFrozen;
    this.moveAll();
  }

  private moveAll() {
    this.troubles++;
    for (const {up, down} of this.sockets.keys()) for (const line of [up, down]) line.move();
  }

  /** What the phone is asking the platform's API, and what waits for one of its connections. */
  private readonly asked = new Set<{path: string}>();
  private readonly waiting: (() => void)[] = [];
  /** How many of them were at once about whose an address is. Nobody could pay while they took them all. */
  mostQuestions = 0;

  /** The app that has asked is no more. */
  hangUp() {
    this.asked.clear();
    this.waiting.splice(0);
  }

  async connectTo(path: string, exchange: () => Promise<void>, signal?: AbortSignal | null) {
    if (this.asked.size >= CONNECTIONS_MAX) await new Promise<void>((next) => this.waiting.push(next));
    const request = {path};
    this.asked.add(request);
    const questions = [...this.asked].filter((each) => each.path === API_PATHS.API_CHAT_ID_GET);
    this.mostQuestions = Math.max(this.mostQuestions, questions.length);
    const aborted = new Promise<never>((_, reject) => {
      const stop = () => reject(new Error('Aborted'));
      if (signal?.aborted) stop();
      signal?.addEventListener('abort', stop);
    });
    try {
      await Promise.race([exchange(), aborted]);
    } finally {
      this.asked.delete(request);
      this.waiting.shift()?.();
    }
  }

  // The chat server.

  hear(socket: PhoneSocket, frame: Element) {
    const session = this.sockets.get(socket);
    if (!session) return;
    const send = (data: string) => socket.receive(data);
    const answer = () => this.send(session, frames.answer(String(frame.attrs.id)));
    switch (frame.name) {
      case 'open':
        send(frames.open);
        return send(frames.features(session.isLoggedIn && this.confirms ? `<sm xmlns='${SM}'/>` : ''));
      case 'auth':
        session.isLoggedIn = true;
        return send(frames.success);
      case 'close':
        send(frames.close);
        return this.endSession(socket);
      case 'enable':
        session.unconfirmed = [];
        return send(`<enabled xmlns='${SM}'/>`);
      case 'a':
        session.unconfirmed?.splice(0, Number(frame.attrs.h) - this.confirmed(session));
        this.confirmedBy.set(session, Number(frame.attrs.h));
        return this.hearAnswer(session);
      case 'iq':
        if (frame.getChild('bind')) this.endOthers(socket);
        return answer();
      case 'presence':
        if (frame.attrs.to) return this.hearJoin(session, frame);
        return frame.attrs.type === 'unavailable' ? this.retire(session) : this.welcome(session);
      case 'message':
        return this.hearMessage(session, frame);
    }
  }

  /** A server ends the connection of a phone that doesn't answer, and asks again when more has gone out since. */
  private ask(session: Session) {
    if (session.question) return void (session.question.isOutdated = true);
    const {troubles} = this;
    const timer = setTimeout(() => {
      const isWell = !this.isSilent && !this.isFrozen && troubles === this.troubles;
      if (isWell && !session.socket.up.isDead && session.socket.readyState === 1) this.impatience++;
      session.socket.down.carry(() => session.socket.drop());
      this.endSession(session.socket);
    }, PATIENCE_MS);
    session.question = {timer, isOutdated: false};
    session.socket.receive(`<r xmlns='${SM}'/>`);
  }

  private hearAnswer(session: Session) {
    const {question} = session;
    clearTimeout(question?.timer);
    session.question = undefined;
    if (question?.isOutdated) this.ask(session);
  }

  /** How often the server has ended a connection although the network and the app were well. */
  impatience = 0;
  private troubles = 0;

  private readonly confirmedBy = new Map<Session, number>();
  private readonly confirmed = (session: Session) => this.confirmedBy.get(session) ?? 0;

  private endOthers(socket: PhoneSocket) {
    for (const other of [...this.sockets.keys()]) {
      if (other === socket) continue;
      for (const last of [frames.replaced, frames.close]) other.receive(last);
      this.endSession(other);
    }
  }

  /** What has not been confirmed is kept for the next time. A room's messages stand in its history. */
  endSession(socket: PhoneSocket) {
    const session = this.sockets.get(socket);
    clearTimeout(session?.question?.timer);
    this.sockets.delete(socket);
    const lost = session?.unconfirmed?.filter(({text}) => text.startsWith('<message') && !text.includes('groupchat'));
    if (!this.givesUp) return void this.kept.push(...(lost ?? []));
    for (const {text} of lost ?? []) this.failed.add(friendsWord(text) ?? '');
  }

  private send(session: Session, text: string, keptAt?: number) {
    const stamp = keptAt === undefined ? '' : frames.delay(`${new Date(keptAt).toISOString().slice(0, 19)}Z`);
    session.unconfirmed?.push({text, keptAt: keptAt ?? this.now});
    session.socket.receive(text.replace(/<\/message>$/, `${stamp}</message>`));
    if (session.unconfirmed) this.ask(session);
  }

  private welcome(session: Session) {
    session.isAvailable = true;
    this.send(session, frames.presence());
    for (const {text, keptAt} of this.kept.splice(0)) this.send(session, text, keptAt);
  }

  private retire(session: Session) {
    session.isAvailable = false;
    this.occupants.delete(session);
  }

  private get present() {
    return [...this.sockets.values()].find(({isAvailable}) => isAvailable);
  }

  private deliver(text: string) {
    if (this.present) this.send(this.present, text);
    else this.kept.push({text, keptAt: this.now});
  }

  private readonly occupants = new Map<Session, Set<string>>();

  private hearJoin(session: Session, frame: Element) {
    const name = String(frame.attrs.to).split('@')[0] ?? '';
    const group = this.groups.get(name);
    const address = `${name}@rooms.chat.test`;
    const inside = this.occupants.get(session) ?? new Set();
    this.occupants.set(session, inside);
    if (frame.attrs.type === 'unavailable') return this.putOut(session, name);
    if (!group?.members.has('U1') || this.areRoomsDown)
      return this.send(session, `<presence type='error' from='${address}/U1'>${frames.error}</presence>`);
    // A room tells its history only to those who enter.
    if (inside.has(name)) return;
    inside.add(name);
    this.send(session, frames.joined(address));
    const since = Date.parse(String(frame.getChild('x')?.getChild('history')?.attrs.since));
    for (const {from, body, at} of group.history)
      if (at >= since) this.send(session, frames.message(`${address}/${from}`, body), at);
  }

  /** Nobody gets into a room. */
  private areRoomsDown = false;

  /** The part of the server that runs the rooms starts anew, and tells all who are in one that they are out. */
  restartRooms() {
    this.areRoomsDown = true;
    setTimeout(() => (this.areRoomsDown = false), 20_000);
    for (const [session, inside] of this.occupants) for (const name of inside) this.putOut(session, name);
  }

  private putOut(session: Session, name: string) {
    if (this.occupants.get(session)?.delete(name))
      this.send(session, `<presence type='unavailable' from='${name}@rooms.chat.test/U1'/>`);
  }

  private hearMessage(session: Session, frame: Element) {
    const [name = '', domain] = String(frame.attrs.to).split('@');
    const body = frame.getChildText('body') ?? '';
    if (domain !== 'rooms.chat.test') return void this.taken.push(body);
    if (!this.occupants.get(session)?.has(name) || !this.groups.get(name)?.members.has('U1'))
      return this.send(session, frames.bounce(`${name}@${domain}`, body));
    this.taken.push(body);
    this.spread(name, 'U1', body);
  }

  private spread(name: string, from: string, body: string) {
    const history = this.groups.get(name)?.history ?? [];
    history.push({from, body, at: this.now});
    history.splice(0, history.length - this.memory);
    for (const [session, inside] of this.occupants)
      if (inside.has(name) && this.sockets.has(session.socket))
        this.send(session, frames.message(`${name}@rooms.chat.test/${from}`, body));
  }

  // The people, and the platform's own records.

  private owe(chat: string, text: string) {
    this.owed.set(chat, [...(this.owed.get(chat) ?? []), text]);
  }

  private nextText(chat: string) {
    const text = `${++this.count}`;
    if (chat.includes('@') || this.isMember(chat)) this.owe(chat, text);
    else if (!this.isOpen(chat)) this.unmeant.set(text, this.second);
    return text;
  }

  write() {
    const text = this.nextText('siti@chat.test');
    this.deliver(frames.message(PEER, JSON.stringify(textMessage({id: `id-${text}`, text}))));
  }

  /** Siti's words have come to the phone. */
  onFriendHeard?: (text: string) => void;

  sendRecording() {
    const text = this.nextText('siti@chat.test');
    this.deliver(frames.message(PEER, JSON.stringify(textMessage({id: `id-${text}`, text, ...RECORDING}))));
  }

  private writeAs(name: string, fields: Partial<ChatMessage>, code = name.toUpperCase()) {
    const fromUser = senderText(code);
    this.deliver(frames.message(`${name}@chat.test/kestov`, JSON.stringify(textMessage({...fields, fromUser}))));
  }

  /** Of a kind that makes no chat. */
  flood() {
    for (let number = 0; number < 30; number++) this.writeAs('u20', {id: `odd-${++this.count}`, msgType: 'event'});
  }

  /** A friend who has never written before. */
  writeAsMei() {
    const text = this.nextText('mei@chat.test');
    this.writeAs('mei', {id: `id-${text}`, text}, 'U14');
  }

  /** One man's addresses, all under a friend's name. */
  impersonate(code: string) {
    for (let number = 0; number < 30; number++) {
      const id = `x${++this.count}`;
      this.writeAs(id, {id, text: id}, code);
    }
  }

  writeAsNewcomers() {
    for (let number = 0; number < 25; number++) {
      const name = `n${++this.count}`;
      this.writeAs(name, {id: name, text: this.nextText(`${name}@chat.test`)});
    }
  }

  writeTo(name: string, from = SITI, more: Partial<ChatMessage> = {}) {
    if (!this.groups.has(name)) return;
    const text = this.nextText(name);
    this.lastId = `id-${text}`;
    this.spread(name, from, JSON.stringify(textMessage({id: this.lastId, text, fromUser: senderText(from), ...more})));
  }

  private tell(name: string, fields: ChatMessage) {
    if (this.groups.has(name)) this.spread(name, SITI, JSON.stringify(fields));
  }

  found(name: string, members: string[]) {
    if (this.groups.has(name)) return false;
    this.groups.set(name, {
      name,
      number: this.groups.size + 7,
      members: new Set(members),
      history: [],
      hasInvited: false,
      listedAt: 0,
      removedIn: 0,
      openedIn: 0,
    });
    return true;
  }

  /**
   * Whether the user must have been told this. A room tells nothing to those who have left, nor what it has forgotten, and
   * a server that takes no confirmations may lose what it has sent: a friend's words, or an invitation.
   */
  isBoundToTell(chat: string, text: string) {
    const group = this.groups.get(chat);
    if (!group) return this.confirms && !this.failed.has(text);
    const isRemembered = group.history.some(({body}) => body.includes(`"text":"${text}"`));
    return isRemembered && group.members.has('U1') && (this.confirms || !group.hasInvited);
  }

  isMember(name: string) {
    return Boolean(this.groups.get(name)?.members.has('U1'));
  }

  rightsIn(name: string) {
    return {chatName: this.groups.get(name)?.name, chatStatus: 0, status: 0, role: GROUP_ROLES.member};
  }

  /** What the group's room passes on is whatever a plain member likes. */
  forge(name: string, fields: ChatMessage) {
    if (this.groups.has(name)) this.spread(name, 'U13', JSON.stringify({...fields, fromUser: senderText('U13')}));
  }

  forgeReturn(name: string, fields: ChatMessage) {
    this.open(this.groups.get(name));
    this.forge(name, fields);
  }

  /** What a group says from now on may be read. Rooms date their history by the second. */
  private open(group?: Group) {
    if (group) group.openedIn = this.second;
    for (const [text, second] of this.unmeant) if (second === this.second) this.unmeant.delete(text);
  }

  private isOpen(name: string) {
    const {removedIn = 0, openedIn = 0} = this.groups.get(name) ?? {};
    return openedIn >= removedIn;
  }

  private get second() {
    return Math.floor(this.now / 1000);
  }

  /** Of the last message that a member has written into a group. */
  lastId = 'none';

  /** A stranger writes to the user under an id that he has seen elsewhere. */
  copyId() {
    const text = `copy-${++this.count}`;
    const {lastId: id} = this;
    if (this.copied.has(id)) return;
    this.copied.add(id);
    this.owe('ben@chat.test', text);
    const message = textMessage({id, text, fromUser: senderText('U13')});
    this.deliver(frames.message('ben@chat.test/kestov', JSON.stringify(message)));
  }

  private readonly copied = new Set<string>();

  /** The platform lists him. Only then his inviter's phone tells him, and the group. */
  async invite(name: string, isNew: boolean, pass: (ms: number) => Promise<void>) {
    const group = this.groups.get(name);
    if (!group || (group.members.has('U1') && !isNew)) return;
    group.members.add('U1');
    group.hasInvited = true;
    group.listedAt = this.now + this.listLag;
    await pass(INVITATION_PAUSES_MS.him);
    this.open(group);
    this.passOnInvitation(group, isNew ? {chatName: ''} : {chatName: name, isMuteAll: false});
    if (isNew) return;
    await pass(INVITATION_PAUSES_MS.group);
    const mucInfo = {membersId: ['U1'], members: 'Ali', membersLen: 1};
    this.tell(name, notice('muc_invite_members', {id: `in-${this.count}`, mucInfo, timeStamp: this.now}));
  }

  /** Others come into its room and leave it. */
  bustle(name: string) {
    for (const [session, inside] of this.occupants)
      for (let number = 0; inside.has(name) && number < 250; number++)
        this.send(session, `<presence from='${name}@rooms.chat.test/N${number}' to='ali@chat.test/kestov'/>`);
  }

  takeIn(name: string) {
    const mucInfo = {membersId: ['U14'], members: 'Mei', membersLen: 1};
    this.tell(name, notice('muc_invite_members', {id: `in-${++this.count}`, mucInfo}));
  }

  private passOnInvitation({name, number}: Group, about: object) {
    const memberArr = [{UserId: 'U1', NickName: 'Ali', Avatar: '1'}];
    const time = this.tellsEntry ? new Date(this.now).toISOString() : undefined;
    const reason = {id: name, groupId: number, avatars: '', msgId: `invite-${++this.count}`, memberArr, time, ...about};
    this.deliver(frames.invitation(`${name}@rooms.chat.test`, JSON.stringify(reason)));
  }

  /** Any member can have the room invite anybody at any time. It does not make him a member. */
  pester(name: string) {
    const group = this.groups.get(name);
    if (!group) return;
    this.open(group);
    this.passOnInvitation(group, {chatName: 'Forged', isMuteAll: false});
  }

  remove(name: string) {
    const group = this.groups.get(name);
    if (!group?.members.delete('U1')) return;
    group.removedIn = this.second;
    if (this.putsOut) for (const session of this.occupants.keys()) this.putOut(session, name);
    const mucInfo = {membersId: ['U1'], members: 'Ali', membersLen: 1};
    this.removal = notice('muc_delete_members', {id: `out-${++this.count}`, mucInfo, timeStamp: this.now});
    this.tell(name, this.removal);
  }

  /** The user goes by himself, and his phone forgets what the group has said. */
  private leave(group: Group) {
    group.members.delete('U1');
    group.removedIn = this.second;
    this.owed.set(group.name, []);
  }

  private removal?: ChatMessage;

  /** As a phone does that has not heard whether its notice has arrived. */
  repeatRemoval(name: string) {
    if (this.removal) this.tell(name, this.removal);
  }

  /** The data of an answer, or the code of a refusal. */
  answer(path: string, body: {GroupId?: number; UserId?: string}): object | string | null {
    const own = [...this.groups.values()].filter(({members}) => members.has('U1'));
    const group = [...this.groups.values()].find(({number}) => number === body.GroupId);
    const describe = ({name, number}: Group) => ({GroupId: number, GroupName: name, IsMuteAll: false});
    const isMember = group && own.includes(group);
    switch (path) {
      case API_PATHS.API_MUC_LIST:
        return [
          ...(this.hasGaps ? [{GroupId: 99, OpenFrieGroupId: null}, null] : []),
          ...own
            .filter(({listedAt}) => listedAt <= this.now)
            .map((each) => ({
              ...describe(each),
              OpenFrieGroupId: this.hasGaps && each.name === 'room' ? null : each.name,
              Role: GROUP_ROLES.member,
              ChatGoupStatus: 0,
              Status: 0,
            })),
        ];
      case API_PATHS.API_MUC_GET_INFO:
        return group ? {...describe(group), GroupOpenFireId: group.name, ChatGroupStatus: isMember ? 0 : -1} : 'E106';
      case API_PATHS.API_MUC_INFO_GET: {
        if (!isMember) return 'E106';
        const roleOf = (code: string) => (code === SITI ? GROUP_ROLES.owner : GROUP_ROLES.member);
        return {
          Current: {Role: GROUP_ROLES.member, Status: 0},
          Group: {...describe(group), OpenFrieGroupId: group.name, Status: 0},
          GroupMembers: [...group.members].map((UserId) => ({
            UserId,
            FullName: UserId,
            Role: roleOf(UserId),
            Status: 0,
          })),
        };
      }
      case API_PATHS.API_MUC_QUITE:
        if (group) this.leave(group);
        return null;
      case API_PATHS.API_CHAT_ID_GET:
        return {FriendAccount: addressOf(body.UserId ?? '')};
      case API_PATHS.API_MUC_GET_ACCOUNT:
        return {MemberCount: isMember ? group.members.size : 0};
      default:
        return null;
    }
  }
}
