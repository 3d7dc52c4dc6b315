/*
 * Tells stories of a user, his friends and a bad network to the real chat code, and checks that no
 * message is lost, doubled or out of order. `tell` sets up a simulated platform and a `Phone`,
 * runs the named steps in turn, puts the line right, waits and lets `Phone.check` compare the
 * storage with what the platform owes. The first table draws its stories at random from lists of
 * steps, the second holds written ones. All stories share one database and the mocked globals, so
 * each must clear the storage as it starts and kill its app as it ends.
 */
import fc from 'fast-check';
import {DataCipher} from '@/core/basics/dataCipher';
import {STORIES_TIMEOUT_MS, tellStories} from '@/core/basics/storiesForTests';
import {groupRow, notice, peerRow} from '@/core/chat/chatFixtures';
import type {ChatMessage} from '@/core/chat/chatMessage';
import type {ChatRow} from '@/core/chat/chatRow';
import {ChatStore} from '@/core/chat/chatStore';
import {readMessageBody} from '@/core/chat/messageBody';
import {findRow, unreadIn} from '@/core/chat/xmppState';
import {ensureAccount} from '@/core/database/account';
import {LocalDb} from '@/core/database/localDb';
import {LocalDbService} from '@/core/database/localDbService';
import {openForTests} from '@/core/database/openForTests';
import {chatList as chats, message as messages, tables, type NewMessage} from '@/core/database/schema';
import {compareClocks} from '@/core/network/platformClock';
import type {AppStore} from '@/core/store/state';
import {makeStore} from '@/core/store/storeForTests';
import {isClosed} from '@/domain/chat/outbox';
import {Writer} from '@/domain/chat/Writer';
import {isInFront, onAppStateChange} from '@/platform/device/appState';
import {reportError} from '@/platform/services/crashReports';
import {files} from '@/platform/storage/files';
import {doMucQuite} from '@/screens/chat/groups/details/detailCalls';
import {ChatConnection} from './ChatConnection';
import {addressOf, ChatPlatform, PhoneSocket, RECORDING} from './chatPlatformForTests';
import {USER} from './frameFixtures';

/**
 * The quarter of a second gets lost in `toUTCString`, which knows whole seconds only. So the app
 * has to do with a platform time that is a little off, as with a real Date header.
 */
const START = new Date('2025-06-15T12:00:00.250Z');
const HOUR = 3_600_000;
const PEER_CHAT = 'siti@chat.test';
const peer = peerRow({id: `u1${PEER_CHAT}`, chatId: PEER_CHAT});

/**
 * Taken before `tell` puts its mock in place. The mock calls this one when there is room; through
 * `files` it would call itself.
 */
const writeBase64 = files.writeBase64.bind(files);
const NO_ROOM = 'No space left on device';

/** One for all stories: each takes much memory, and gives none back. */
let storage: Promise<LocalDb>;
// Jest does not wait for the database here, because `void` hides the promise. `install` awaits it.
beforeAll(() => void (storage = openForTests()));

/**
 * Both the seen and the unread messages are counted by this rule. The user's own words and rows of
 * any other type are left out on both sides.
 */
const isReceived = ({userCode, msgType}: NewMessage) =>
  userCode !== 'U1' && (msgType === 'text' || msgType === 'voice');

/**
 * The async form lets promises settle between the timers, so that work which awaits one timer and
 * then sets another gets on within a single call.
 */
const pass = (ms: number) => jest.advanceTimersByTimeAsync(ms);
/** While the phone has the app suspended, only the clocks go on. */
const live = async ({platform}: World, ms: number) =>
  platform.isFrozen ? void jest.setSystemTime(Date.now() + ms) : pass(ms);

/** The user's phone: the app's own code on a storage that outlasts it. */
class Phone {
  /**
   * Made anew by each launch, so an app that starts again knows only what it reads from the
   * storage.
   */
  private store!: AppStore;
  private db!: LocalDb;
  /**
   * Undefined means that the app is not running.
   */
  private connection?: ChatConnection;
  private starting?: ReturnType<typeof setTimeout>;
  /** By row: how much of the chat he has seen. */
  private readonly seen = new Map<string, number>();

  /**
   * The platform reports here what a friend has said in the app's hearing, and `expectSoon` holds
   * the app to it.
   */
  constructor(readonly platform: ChatPlatform) {
    platform.onFriendHeard = (text) => this.expectSoon(text);
  }

  async install() {
    compareClocks(new Date().toUTCString(), Date.now());
    this.db = await storage;
    // A full phone refuses every write to the database. With room for words these writes pass, and
    // only the files of recordings fail, in the mock that `tell` sets. The real method is called
    // on the prototype, since the object's own `write` is now this mock.
    jest.spyOn(this.db, 'write').mockImplementation((work) => {
      if (this.room === 'none') throw new Error(NO_ROOM);
      return LocalDb.prototype.write.call(this.db, work);
    });
    // The story before has left its rows in the shared database. They have to go before the
    // account, the contacts and the two chats of this story are stored.
    this.db.clear();
    ensureAccount(this.db, 'U1');
    const friends = Object.entries({U12: 'Siti', U14: 'Mei'});
    // Siti and Mei are contacts. Ben, who writes as U13, is not.
    LocalDbService.initContacts('U1', {
      List: friends.map(([FriendUserId, Name]) => ({FriendUserId, Name, AvatarId: 5})),
    });
    for (const row of [groupRow({groupId: 7, timeStamp: undefined}), peer]) ChatStore.saveChatList('U1', row);
    this.launch();
  }

  private launch() {
    // The app knows nothing of the platform's clock yet.
    compareClocks(new Date().toUTCString(), Date.now());
    // An app that was killed in the background has left the mock at false.
    jest.mocked(isInFront).mockReturnValue(true);
    this.store = makeStore();
    this.signIn();
  }

  /**
   * The connection is built on a store that already has the token and the user, but it starts only
   * when `connectSoon` finds the platform.
   */
  private signIn() {
    this.store.dispatch({type: 'APP_LOGIN_STATUS', payload: {Token: 'token'}});
    this.store.dispatch({type: 'APP_GET_USER', payload: {...USER, Default: 'secret', Url: 'wss://chat.test/ws'}});
    this.connection = new ChatConnection(this.store);
    this.connectSoon();
  }

  /** The chat starts once the platform has answered for the account. */
  private connectSoon() {
    // On a silent network this tries again every second, so the chat starts about a second after
    // the network is back. `starting` holds the newest timer, for a sign-out or a kill to cancel.
    this.starting = setTimeout(() => {
      if (this.platform.isSilent) return this.connectSoon();
      // Here the app learns how far the phone's clock is from the platform's. After an hour's
      // change to the phone's clock the two arguments are no longer the same time.
      compareClocks(new Date(this.platform.now).toUTCString(), Date.now());
      this.connection?.start();
    }, 1000);
  }

  async signOutAndIn() {
    if (!this.isAwake) return;
    // Closes the open chat and first counts what it has shown, while the store still knows which
    // one it is.
    this.look();
    // A start that is still pending would fall into the second below and start the connection that
    // has just been stopped.
    clearTimeout(this.starting);
    this.store.dispatch({type: 'APP_LOGOUT'});
    this.connection?.stop();
    await pass(1000);
    this.signIn();
  }

  get isRunning() {
    return this.connection !== undefined;
  }

  /** Without any warning. What the code still does on its way out reaches neither the network nor the storage. */
  async kill() {
    if (!this.connection) return;
    // Has to come first: once the connection is gone, `open` names no chat and nothing more would
    // count as seen.
    this.note();
    this.platform.setFrozen(false);
    // The storage as it is at this moment. The code below goes on writing while it shuts down, so
    // these rows are put back at the end, as if the app had stopped here.
    const stored = tables.map((table) => [table, this.db.all(table)] as const);
    // Words that he wrote on a full phone may never have been stored, and they end with the app.
    // So from here on `check` expects those that the storage has. The array is changed in place,
    // as the field is readonly.
    if (this.hasLackedRoom) this.written.splice(0, Infinity, ...this.own().map(({text}) => text ?? ''));
    // What was not stored comes again, unread. And a full phone can't store what he has read.
    for (const {id, unReadNum} of this.db.all(chats)) {
      const count = this.received(id).length;
      // With 5 messages stored and 2 of them unread, a phone that has lacked room counts 3 as
      // seen. Otherwise the user's own count holds, but never above what is stored: if he saw 5
      // and only 4 were stored, 4 remain and the fifth is due again as unread.
      this.seen.set(id, this.hasLackedRoom ? count - unReadNum : Math.min(this.seen.get(id) ?? 0, count));
    }
    this.platform.killAll();
    clearTimeout(this.starting);
    this.connection.stop();
    // Cleared before the wait, so that the looks which `expectSoon` has planned find another
    // connection and let the matter rest.
    this.connection = undefined;
    this.store.dispatch({type: 'APP_LOGOUT'});
    // For an answer that is still on its way, too.
    await pass(6200);
    this.platform.hangUp();
    // The phone gets room for the clean-up, since the mocked `write` would throw on a full one.
    // The story's own state comes back at the end.
    const {room} = this;
    this.room = 'enough';
    // What has waited for room was only in the app's memory.
    ChatStore.saveMessageCache();
    // Wipes what was written since the copy, the emptied message cache included, before the copied
    // rows go in again.
    this.db.clear();
    for (const [table, rows] of stored) this.db.insert(table, ...rows);
    this.room = room;
  }

  start() {
    if (!this.connection) this.launch();
  }

  /**
   * Puts the app into the background or back to the front. Nothing happens if it is not running or
   * is there already.
   */
  setActive(isActive: boolean) {
    if (!this.connection || isInFront() === isActive) return;
    this.platform.setFrozen(false);
    // Before the mock changes, because `open` names a chat only while the app is in front.
    this.note();
    jest.mocked(isInFront).mockReturnValue(isActive);
    // Calls the listener that was registered last, which belongs to the newest connection. Those
    // of earlier connections stay in the mock's record but hear nothing.
    jest.mocked(onAppStateChange).mock.lastCall?.[0](isActive);
  }

  /**
   * In the background no chat counts as open, so what comes in meanwhile stays unread.
   */
  private get open() {
    return this.connection && isInFront() ? this.store.getState().xmpp.currentChat?.id : undefined;
  }

  /** The user has seen what the open chat shows, stored or not. */
  private note() {
    const {open} = this;
    if (!open) return;
    // These messages are on the screen but not yet in the database. The brackets reach a private
    // field of `ChatStore`. Without them, words that he has seen would be expected as unread.
    const waiting = [...ChatStore['burst'].messages.values()].filter((each) => each.chat === open && isReceived(each));
    // The count is set and not added to, so noting twice does no harm. With 4 stored and 1 waiting
    // it is 5.
    this.seen.set(open, this.received(open).length + waiting.length);
  }

  /** Its user can do something. */
  private get isAwake() {
    return this.connection && isInFront() && !this.platform.isFrozen;
  }

  /**
   * Opens the chat of the given row, or closes the open one if there is no row or the app does not
   * know it.
   */
  look(row?: ChatRow) {
    if (!this.isAwake) return;
    this.note();
    // The rows of the steps are fixtures. The one in the store has the current state of the chat,
    // so it is the one that is opened.
    const known = row && findRow(this.store.getState().xmpp, row.id);
    if (known) this.store.dispatch({type: 'CHAT_GO_ROOM', payload: {...known, membersNum: 3, userCode: 'U1'}});
    else this.store.dispatch({type: 'CHAT_ROOM_BACK'});
  }

  write(row: ChatRow) {
    const {xmpp} = this.store.getState();
    if (!this.isAwake || !xmpp.userCode) return;
    const known = findRow(xmpp, row.id);
    // A known chat must not be closed. An unknown one will do for a friend, but not for a group.
    if (known ? isClosed(known) : row.isMuc) return;
    // The number is the count so far, so the texts run "Mine 0", "Mine 1" and on. Each is
    // different, which lets `check` compare both their presence and their order.
    this.written.push(`Mine ${this.written.length}`);
    new Writer(known ?? row, this.store.dispatch).text(this.written.at(-1) ?? '');
  }

  /** Not while the answer would keep him waiting: what the group says meanwhile is his for a moment. */
  async leave({id, chatId}: ChatRow) {
    const {isSilent, isFailing, delay} = this.platform;
    const known = findRow(this.store.getState().xmpp, id);
    // Without a quick and good answer from the platform the step is skipped, as it is for a group
    // that is unknown or closed.
    if (!this.isAwake || isSilent || isFailing || delay || !known || isClosed(known)) return;
    this.look();
    const payload = {Current: {Role: 2, Status: 0}, Group: {GroupId: known.groupId ?? 0, OpenFrieGroupId: chatId}};
    this.store.dispatch({type: 'APP_GET_MUC_INFO', payload});
    // The count goes once he has left. If it stayed, messages after a later return would be
    // measured against the old number.
    this.store.dispatch(doMucQuite(() => this.seen.delete(id)));
    await pass(1000);
  }

  /**
   * What the user has written, in order. `check` expects exactly these texts in the storage.
   */
  private readonly written: string[] = [];

  /**
   * The texts keep the order in which the database gives them, which `check` relies on. A message
   * without text becomes an empty one, so the length is still the number of messages.
   */
  received(rowId: string) {
    return this.db
      .all(messages, {chat: rowId})
      .filter(isReceived)
      .map(({text}) => text ?? '');
  }

  /** What a friend has written and the user could not read at once, whoever else writes and however the platform is. */
  private readonly late: string[] = [];

  /**
   * Gives the app a second and a half to store a friend's words. The promise lapses if the app has
   * been killed or signed in anew by then, or if the phone has ever been full.
   */
  private expectSoon(text: string) {
    const {connection} = this;
    const look = () => {
      const isMissing = this.connection === connection && !this.received(peer.id).includes(text);
      if (isMissing && !this.hasLackedRoom) this.late.push(text);
    };
    setTimeout(look, 1500);
  }

  /**
   * With room for words the database can write but files can't. With none, both fail.
   */
  room: 'enough' | 'for words' | 'none' = 'enough';
  /**
   * Never goes back to false in a story, even when there is room again, for the order of messages
   * may have suffered for good. Several checks ask less because of it.
   */
  private hasLackedRoom = false;

  fill(room: 'for words' | 'none') {
    this.room = room;
    this.hasLackedRoom = true;
  }

  /** He has to leave the app for it, which ends its connection. */
  async makeRoom() {
    // Nothing to do on a phone with room. Otherwise the user is away for 20 seconds and finds room
    // when he comes back. If the app is not running, just the time passes.
    if (this.room === 'enough') return;
    this.setActive(false);
    await pass(20_000);
    this.room = 'enough';
    this.setActive(true);
  }

  /** Under whose name others have written to him, where he could see it. */
  private readonly stolen = new Set<string>();

  /**
   * Notes each unread chat with a single person whose address is not the one that belongs to its
   * user code, such as a stranger's that claims to be Siti's. It is called after every step and
   * keeps what it finds, since a wrong name that is put right later was still shown.
   */
  watch() {
    for (const row of this.store.getState().xmpp.chatList)
      if (!row.isMuc && unreadIn(row) && row.chatId !== addressOf(row.chatCode)) this.stolen.add(row.chatCode);
  }

  private own() {
    // Rows without a chat are left out, as they belong to no conversation that the user has
    // written in.
    return this.db.all(messages, {userCode: 'U1'}).filter(({chat, msgType}) => chat && msgType === 'text');
  }

  async check() {
    // Lets the work that is in progress finish. Then the open chat is counted, so that the unread
    // numbers below can be compared.
    await pass(100);
    this.note();
    const {chatList} = this.store.getState().xmpp;
    const {unmeant, memory} = this.platform;
    // What the last connection still brings comes after the room's history. Where that has forgotten it, nobody knows when
    // it was said. And a recording for which there was no room comes again, behind what was said since.
    const inOrder = (texts: string[], chat: string) =>
      memory === Infinity && !this.hasLackedRoom ? texts : [...texts].sort();
    // The ids of the messages that the platform has accepted, read from their bodies. They decide
    // below which status the user's own words must have.
    const taken = (await Promise.all(this.platform.taken.map(readMessageBody))).map((each) => each?.id);
    for (const [chat, owed] of this.platform.owed) {
      const row = chatList.find(({chatId}) => chatId === chat);
      const texts = row ? this.received(row.id) : [];
      // Duplicates stay in, as the filter goes through what was received. So a message that came
      // twice makes this list longer than `due`.
      const meant = texts.filter((text) => owed.includes(text));
      if (memory === Infinity) expect(texts.filter((text) => unmeant.has(text))).toEqual([]);
      // What must be there: all that has come, and all that the platform is bound to tell. With a,
      // b and c owed, b not bound and only a and c received, `due` is a and c, and the check
      // holds. If c came before a, or a came twice, it fails.
      const due = owed.filter((text) => texts.includes(text) || this.platform.isBoundToTell(chat, text));
      // The chat stands on both sides here and below only so that a failure names it.
      expect([chat, inOrder(meant, chat)]).toEqual([chat, inOrder(due, chat)]);
      // Of 5 messages received and 3 seen, the app must show 2 as unread.
      if (row) expect([chat, unreadIn(row)]).toEqual([chat, texts.length - (this.seen.get(row.id) ?? 0)]);
    }
    expect([this.late, this.platform.impatience]).toEqual([[], 0]);
    expect(this.received(peer.id).filter((text) => this.platform.failed.has(text))).toEqual([]);
    this.watch();
    // Both findings cover the whole story and not just its end: a name that was ever stolen, and
    // the most questions that the platform has counted, which may be 3 at most.
    expect([[...this.stolen], this.platform.mostQuestions > 3]).toEqual([[], false]);
    for (const row of chatList.filter(({isMuc}) => isMuc)) {
      // A group must be marked as left exactly when the platform no longer has him as a member.
      // His rights are compared only while he is in.
      expect([row.chatId, !row.isOut]).toEqual([row.chatId, this.platform.isMember(row.chatId)]);
      if (!row.isOut) expect(row).toMatchObject(this.platform.rightsIn(row.chatId));
    }
    expect(this.own().map(({text}) => text)).toEqual(this.written);
    // By now every message must have come to an end. One that the platform has taken is sent, any
    // other has failed, and a message that is still on its way breaks the check.
    for (const {id, status, chat} of this.own()) {
      // An id with "@" is that of a single person. For a group that he has lost, a failed message
      // is let pass, but one marked as sent must still have been taken.
      const {chatId = ''} = chatList.find((row) => row.id === chat) ?? {};
      // Nobody tells whether his last words have come into a group that he has lost.
      const isKnown = chatId.includes('@') || this.platform.isMember(chatId);
      if (status !== 'send_failed' || isKnown)
        expect([chat, status]).toEqual([chat, taken.includes(id) ? 'send_success' : 'send_failed']);
    }
  }
}

/**
 * Counts on through all stories, so that no two forged notices share an id by chance.
 */
let forgeries = 0;

type World = {phone: Phone; platform: ChatPlatform};

/**
 * An invitation takes time on the platform's side. `live` lets it pass in a way that also suits a
 * suspended phone, whose timers must not run.
 */
const invite = (world: World, name: string, isNew: boolean) =>
  world.platform.invite(name, isNew, (ms) => live(world, ms));

/**
 * The vocabulary of the stories: each key is a sentence, and its function does what it says to the
 * phone or the platform. The phone's methods return early where a step does not fit, such as
 * writing in an app that was killed, so steps drawn in any order still make a story. Settings like
 * a slow line or a failing platform stay until another step or the end of `tell` changes them.
 * `satisfies` keeps the exact keys, from which `StepName` is made.
 */
const steps = {
  'Siti writes': ({platform}) => platform.write(),
  'Siti writes to the group': ({platform}) => platform.writeTo('room'),
  'Ben writes to the group': ({platform}) => platform.writeTo('room', 'U13'),
  'Siti sends a recording': ({platform}) => platform.sendRecording(),
  'Siti sends the group a recording': ({platform}) => platform.writeTo('room', 'U12', RECORDING),
  'a stranger floods him with odd messages': ({platform}) => platform.flood(),
  'newcomers write to him': ({platform}) => platform.writeAsNewcomers(),
  'Mei writes to him': ({platform}) => platform.writeAsMei(),
  'a crowd writes as Siti': ({platform}) => platform.impersonate('U12'),
  'a crowd writes as Mei': ({platform}) => platform.impersonate('U14'),
  'he writes to Siti': ({phone}) => phone.write(peer),
  'he writes to the group': ({phone}) => phone.write(groupRow()),
  'he opens the chat with Siti': ({phone}) => phone.look(peer),
  'he opens the group': ({phone}) => phone.look(groupRow()),
  'he leaves the group': ({phone}) => phone.leave(groupRow()),
  'he closes the chat': ({phone}) => phone.look(),
  'he puts the app away': ({phone}) => phone.setActive(false),
  'he comes back': ({phone}) => phone.setActive(true),
  'the app is killed': ({phone}) => phone.kill(),
  'he starts the app': ({phone}) => phone.start(),
  'he signs out and in': ({phone}) => phone.signOutAndIn(),
  'the phone suspends the app': ({phone, platform}) => phone.isRunning && platform.setFrozen(true),
  'the app goes on': ({platform}) => platform.setFrozen(false),
  'the connection is cut': ({platform}) => platform.cut(),
  'the network falls silent': ({platform}) => platform.setSilent(true),
  'the network is back': ({platform}) => platform.setSilent(false),
  'the line is slow': ({platform}) => void (platform.delay = 6000),
  'the line is fast': ({platform}) => void (platform.delay = 0),
  'the line is narrow': ({platform}) => platform.setNarrow(true),
  'the line is wide': ({platform}) => platform.setNarrow(false),
  'the phone is full': ({phone}) => phone.fill('none'),
  'the phone has room for words alone': ({phone}) => phone.fill('for words'),
  'he makes room': ({phone}) => phone.makeRoom(),
  'the platform fails': ({platform}) => void (platform.isFailing = true),
  'the platform is well': ({platform}) => void (platform.isFailing = false),
  "the platform's list has gaps": ({platform}) => void (platform.hasGaps = true),
  "the platform's list lags": ({platform}) => void (platform.listLag = 1000),
  'Siti founds a group with him': async (world) => {
    // A random story may draw this step more than once, and he is invited only when `found`
    // reports success.
    if (world.platform.found('new', ['U12', 'U1'])) await invite(world, 'new', true);
  },
  'the others have an earlier version': ({platform}) => void (platform.tellsEntry = false),
  'Siti writes to the new group': ({platform}) => platform.writeTo('new'),
  'Siti removes him': ({platform}) => platform.remove('room'),
  'people come and go in the group': ({platform}) => platform.bustle('room'),
  'Siti takes in another': ({platform}) => platform.takeIn('room'),
  'Siti takes him back': (world) => invite(world, 'room', false),
  "Siti's phone tells of his removal again": ({platform}) => platform.repeatRemoval('room'),
  'rooms put out whom their groups have removed': ({platform}) => void (platform.putsOut = true),
  'the server gives up what is not confirmed': ({platform}) =>
    void Object.assign(platform, {givesUp: true, delay: 100}),
  'rooms keep only their last words': ({platform}) => void (platform.memory = 2),
  'the rooms start anew': ({platform}) => platform.restartRooms(),
  'his clock goes an hour forward': ({platform}) => changeClock(platform, HOUR),
  'his clock goes an hour back': ({platform}) => changeClock(platform, -HOUR),
  'Ben forges a removal': ({platform}) => platform.forge('room', forged('muc_delete_members', {membersId: ['U1']})),
  'Ben forges a return': ({platform}) =>
    platform.forgeReturn('room', forged('muc_invite_members', {membersId: ['U1']})),
  'Ben forges a mute': ({platform}) => platform.forge('room', forged('muc_mute_all', {isMuteAll: true})),
  'Ben forges a name': ({platform}) => platform.forge('room', forged('modify_muc_name', {mucName: 'Forged'})),
  'Ben closes the group under the id of its last message': ({platform}) =>
    platform.forge('room', {...forged('muc_room_disable', {status: 1}), id: platform.lastId}),
  'Ben forges a removal under the id of its last message': ({platform}) =>
    platform.forge('room', {...forged('muc_delete_members', {membersId: ['U1']}), id: platform.lastId}),
  'Ben writes to him under the id of the last message': ({platform}) => platform.copyId(),
  'Ben invites him into the group': ({platform}) => platform.pester('room'),
  'Ben invites him into the new group': ({platform}) => platform.pester('new'),
  'a moment passes': (world) => live(world, 300),
  'ten seconds pass': (world) => live(world, 10_000),
  'two minutes pass': (world) => live(world, 120_000),
} satisfies Record<string, (world: World) => unknown>;

/**
 * A notice that did not come from the platform's own doing. Two of the steps replace its id with
 * that of the room's last message.
 */
function forged(actionType: ChatMessage['actionType'], mucInfo: ChatMessage['mucInfo']) {
  return notice(actionType, {id: `forged-${++forgeries}`, mucInfo});
}

/**
 * Only the phone's clock jumps. The lead grows by the same amount, so that the platform can still
 * tell its own time; timers are not set off by it.
 */
function changeClock(platform: ChatPlatform, by: number) {
  platform.clockLead += by;
  jest.setSystemTime(Date.now() + by);
}

type StepName = keyof typeof steps;

/**
 * Tells one story from a fresh start to its check. `confirms` says whether the platform takes
 * confirmations.
 */
async function tell(story: StepName[], confirms: boolean) {
  // `nextTick` and `queueMicrotask` stay real, or asynchronous work that depends on them would
  // stand still until someone moved the fake clock.
  jest.useFakeTimers({now: START, doNotFake: ['nextTick', 'queueMicrotask']});
  const platform = new ChatPlatform(confirms);
  const phone = new Phone(platform);
  // The app calls `new WebSocket(...)` as ever. The bound constructor puts this story's platform
  // in front of the arguments.
  Object.assign(globalThis, {WebSocket: PhoneSocket.bind(null, platform)});
  jest.spyOn(globalThis, 'fetch').mockImplementation(async (url, options) => {
    const text = typeof options?.body === 'string' ? await DataCipher.decryptData(options.body) : null;
    // Keeps the last two parts of the path, so "/api/Game/GetUserAllGamePlatform" becomes
    // "/Game/GetUserAllGamePlatform". The base address is there only so that a relative one can be
    // parsed.
    const path = new URL(url instanceof Request ? url.url : url, 'http://platform.test').pathname.replace(
      /^.*(\/[^/]+\/[^/]+)$/,
      '$1',
    );
    // The time that one request takes. On a silent network it hangs for 20 seconds and then fails,
    // unless the network has come back meanwhile.
    const exchange = async () => {
      if (platform.isSilent) await new Promise((resolve) => setTimeout(resolve, 20_000));
      if (platform.isSilent) throw new TypeError('Network request failed');
      // On the slow line this is 100 + 6000 ms, which the 6200 ms that `kill` waits are enough
      // for.
      await new Promise((resolve) => setTimeout(resolve, 100 + platform.delay));
    };
    await platform.connectTo(path, exchange, options?.signal);
    // Asked for after the wait, so a slow answer tells how things stand at its end and not when
    // the request was made.
    const answer = platform.answer(path, JSON.parse(text || '{}') as {GroupId?: number; UserId?: string});
    // A text from `answer` is itself a status, anything else is data for S100. A failing platform
    // reports E100 for every request, though `answer` has already run.
    const Status = platform.isFailing ? 'E100' : typeof answer === 'string' ? answer : 'S100';
    const Data = Status === 'S100' ? await DataCipher.encryptData(JSON.stringify(answer)) : null;
    // The header has the platform's time, which may be an hour from the phone's.
    return new Response(JSON.stringify({Status, Data}), {headers: {Date: new Date(platform.now).toUTCString()}});
  });
  // Recordings need full room: they fail both on a full phone and on one with room for words.
  jest.spyOn(files, 'writeBase64').mockImplementation(async (path, data) => {
    if (phone.room !== 'enough') throw new Error(NO_ROOM);
    return writeBase64(path, data);
  });
  await phone.install();
  // The chat starts one second after the sign-in, so it is under way before the first step.
  await pass(2000);
  for (const name of story) {
    await steps[name]({phone, platform});
    // After each step, as a wrong name may be gone again by the end.
    phone.watch();
  }

  // The line and the platform are put right, so that nothing excuses a missing message any more.
  // How the platform behaves by nature stays as the story has set it, such as a list that lags or
  // rooms that forget.
  platform.delay = 0;
  platform.setNarrow(false);
  platform.isFailing = false;
  platform.setSilent(false);
  platform.setFrozen(false);
  // Starts the app if the story has left it dead, and the next line brings it to the front if it
  // was only put away. Then there must be room, or nothing could be stored.
  phone.start();
  phone.setActive(true);
  await phone.makeRoom();
  // Five minutes for all that is left to be fetched, sent or given up. `check` takes what it finds
  // after that as final.
  await pass(300_000);
  try {
    await phone.check();
  } finally {
    // Also after a failed check, or the app of this story would go on working in the database and
    // the timers of the next.
    await phone.kill();
    // `splice` empties the mock's record as it reads it, so that the next story does not answer
    // for these errors. Those about missing room are expected on a full phone, any other fails the
    // story.
    const errors = jest.mocked(reportError).mock.calls.splice(0).map(String);
    expect(errors.filter((error) => !error.includes(NO_ROOM))).toEqual([]);
  }
}

/**
 * Left out are those after which even a sound app can't hold every promise: a recording that has found no room is lost with
 * a removal, since no history from before a return is read. If the app is killed right after a new sign-in, the server hands
 * out what was on its way at the sign-out behind what was written since. And a list with gaps can't name the room of a group
 * that he has left.
 */
const UNSURE: StepName[] = [
  'he leaves the group',
  'Siti sends the group a recording',
  'the server gives up what is not confirmed',
  'he signs out and in',
];
/**
 * Draws on every step but the unsure ones, which appear only in the narrower lists and in the
 * written stories.
 */
const all = (Object.keys(steps) as StepName[]).filter((name) => !UNSURE.includes(name));
/** Where an invitation may be lost, the list alone tells of the group. */
const ofBadServers = all.filter((name) => name !== "the platform's list lags");
/** What matters between a removal and a return. */
const ofReturns: StepName[] = [
  ...([
    'Siti writes to the group',
    'Ben writes to the group',
    'Siti removes him',
    'Siti takes in another',
    'Siti takes him back',
    "Siti's phone tells of his removal again",
  ] as const),
  ...(['Ben forges a removal', 'Ben forges a return', 'Ben invites him into the group'] as const),
  'he leaves the group',
  ...(['he puts the app away', 'he comes back', 'the app is killed', 'he starts the app'] as const),
  ...(['the phone suspends the app', 'the app goes on'] as const),
  ...(['the connection is cut', 'the network falls silent', 'the network is back'] as const),
  ...(['the line is slow', 'the line is fast'] as const),
  ...(['the platform fails', 'the platform is well'] as const),
  ...(['a moment passes', 'ten seconds pass', 'two minutes pass'] as const),
];

/** What matters between two looks at the phone. */
const ofSleepers: StepName[] = [
  ...(['Siti writes to the group', 'Siti removes him', 'Siti takes him back'] as const),
  ...(['he puts the app away', 'he comes back', 'the phone suspends the app', 'the app goes on'] as const),
  ...(['the platform fails', 'the platform is well'] as const),
  ...(['a moment passes', 'ten seconds pass', 'two minutes pass'] as const),
];

/** While the network and the phone are well, nothing but his leaving the app could part a writer's view from his. */
const ofDepartures: StepName[] = [
  ...(['Siti writes', 'Siti writes to the group', 'newcomers write to him', 'he writes to Siti'] as const),
  ...(['he opens the chat with Siti', 'he closes the chat', 'he puts the app away', 'he comes back'] as const),
  ...(['a moment passes', 'ten seconds pass'] as const),
];

/** What could keep words from him that are his to read. */
const ofStrangers: StepName[] = [
  ...(['Siti writes', 'Siti sends a recording', 'he writes to Siti', 'he opens the chat with Siti'] as const),
  ...(['Siti writes to the group', 'Siti sends the group a recording', 'he closes the chat'] as const),
  'people come and go in the group',
  ...(['a stranger floods him with odd messages', 'newcomers write to him'] as const),
  ...(['Mei writes to him', 'a crowd writes as Siti', 'a crowd writes as Mei'] as const),
  ...(['the phone is full', 'the phone has room for words alone', 'he makes room'] as const),
  ...(['the app is killed', 'he starts the app'] as const),
  ...(['the connection is cut', 'the network falls silent', 'the network is back'] as const),
  ...(['the line is slow', 'the line is fast', 'the line is narrow', 'the line is wide'] as const),
  ...(['the platform fails', 'the platform is well'] as const),
  ...(['a moment passes', 'ten seconds pass', 'two minutes pass'] as const),
];

// Each row has the server's kind, whether it takes confirmations, the steps that open every story,
// the steps to draw from and the number of stories. A narrow list makes a rare sequence, such as a
// removal, a sleep and a return, far more likely than a draw from all steps would.
test.each<[string, boolean, StepName[], StepName[], number]>([
  ['that takes confirmations', true, [], all, 100],
  ['that takes none, where only friends may lose words on a bad line', false, [], ofBadServers, 40],
  ['that passes on what strangers write', true, [], ofStrangers, 40],
  ['that gives up what is not confirmed', true, ['the server gives up what is not confirmed'], ofDepartures, 40],
  ['whose user sleeps while a group puts him out and takes him back', true, [], ofSleepers, 40],
  ['whose rooms keep only their last words', true, ['rooms keep only their last words'], ofReturns, 40],
  ['whose rooms put out the removed', true, ['rooms put out whom their groups have removed'], ofReturns, 40],
])(
  'with a server %s, every message is there once, in order, and nothing else',
  async (_, confirms, start, names, stories) => {
    // Hides the `live` from above. The opening steps are added here and are not drawn, so every
    // story has them, and `longest` limits only the steps that follow.
    const live = (story: StepName[]) => tell([...start, ...story], confirms);
    await tellStories(fc.constantFrom(...names), live, {stories, longest: 20});
  },
  STORIES_TIMEOUT_MS,
);

// Written stories for sequences that a random draw would seldom hit, all with a platform that
// takes confirmations. Each title ends the sentence of the test's name. A story may stop in the
// middle of the trouble, with the app killed or the phone full, because `tell` starts the app,
// makes room and waits before it checks. The order and the lengths of the waits matter: eight
// moments of 300 ms, for instance, put the next message 2.4 seconds after the start of the app.
test.each<[string, StepName[]]>([
  [
    'a list that lags behind an earlier version',
    [
      ...(['the others have an earlier version', "the platform's list lags", 'Siti founds a group with him'] as const),
      ...(['Siti writes to the new group', 'two minutes pass', 'he puts the app away'] as const),
      ...(['ten seconds pass', 'he comes back'] as const),
    ],
  ],
  [
    'a list that lags',
    [
      ...(["the platform's list lags", 'Siti founds a group with him', 'Siti writes to the new group'] as const),
      ...(['two minutes pass', 'he puts the app away', 'ten seconds pass', 'he comes back'] as const),
    ],
  ],
  ['a return in the second of his removal', ['Siti removes him', 'Siti takes him back', 'Siti writes to the group']],
  [
    "gaps in the platform's list",
    [
      ...(["the platform's list has gaps", 'Siti founds a group with him', 'Siti writes to the group'] as const),
      ...(['Siti writes to the new group', 'ten seconds pass'] as const),
    ],
  ],
  [
    'a removal that he is told of twice',
    [
      ...(['the app is killed', 'Siti removes him', 'Siti takes him back', 'two minutes pass'] as const),
      ...(['Siti writes to the group', 'ten seconds pass', "Siti's phone tells of his removal again"] as const),
      ...(['Siti writes to the group', 'he starts the app'] as const),
    ],
  ],
  [
    'a removal that he is told of only after his return, before a forged one',
    [
      'rooms put out whom their groups have removed',
      ...(['Ben invites him into the group', 'Siti removes him', 'a moment passes', 'Siti takes him back'] as const),
      ...(['the phone suspends the app', "Siti's phone tells of his removal again"] as const),
      ...(['Siti writes to the group', 'ten seconds pass', 'Ben forges a return'] as const),
    ],
  ],
  [
    'a second invitation into a new group',
    [
      ...(['the app is killed', 'Siti founds a group with him', 'Siti writes to the new group'] as const),
      ...(['two minutes pass', 'Ben invites him into the new group', 'he starts the app'] as const),
    ],
  ],
  [
    'a forged removal that the platform has not judged before the app ends',
    [
      ...(['the platform fails', 'Ben forges a removal', 'Siti writes to the group', 'ten seconds pass'] as const),
      ...(['Ben invites him into the group', 'a moment passes', 'the app is killed'] as const),
    ],
  ],
  [
    'a second return that is forged',
    [
      ...(['the app is killed', 'Siti removes him', 'Siti takes him back', 'ten seconds pass'] as const),
      ...(['Siti writes to the group', 'ten seconds pass', 'Ben forges a return'] as const),
    ],
  ],
  [
    'a second removal while he is away',
    [
      ...(['the app is killed', 'Siti removes him', 'Siti takes him back', 'Siti writes to the group'] as const),
      ...(['ten seconds pass', 'Siti removes him', 'Siti takes him back'] as const),
    ],
  ],
  [
    'an invitation from before he left the group',
    [
      ...(['Ben invites him into the group', 'ten seconds pass', 'he leaves the group', 'ten seconds pass'] as const),
      ...(['Siti writes to the group', 'ten seconds pass', 'Siti takes him back'] as const),
    ],
  ],
  [
    'a room that has refused him before his return',
    [
      ...(['the app is killed', 'Siti writes to the group', 'Siti removes him', 'the platform fails'] as const),
      ...(['he starts the app', 'Siti takes him back'] as const),
    ],
  ],
  [
    'a room that has forgotten his removal',
    [
      ...(['rooms keep only their last words', 'the app is killed', 'Siti removes him'] as const),
      ...(['Siti takes him back', 'Siti writes to the group'] as const),
    ],
  ],
  [
    'a forged return in a room that has forgotten the true one',
    [
      ...([
        'rooms keep only their last words',
        'Siti removes him',
        'he puts the app away',
        'Siti takes him back',
      ] as const),
      ...(['Siti writes to the group', 'ten seconds pass', 'Ben forges a return'] as const),
    ],
  ],
  [
    'a removal that he is told of before he sleeps, and a return that the list tells first',
    [
      ...(['the platform fails', 'Siti removes him', 'a moment passes', 'he puts the app away'] as const),
      ...(['Siti writes to the group', 'ten seconds pass', 'Siti takes him back', 'the platform is well'] as const),
      ...(['two minutes pass', 'he comes back'] as const),
    ],
  ],
  [
    'a removal and a return while he sleeps',
    [
      ...(['the phone suspends the app', 'Siti removes him', 'Siti writes to the group', 'two minutes pass'] as const),
      ...(['Siti takes him back', 'Siti writes to the group'] as const),
    ],
  ],
  [
    'a slow line that has much to bring',
    ['the line is narrow', 'newcomers write to him', 'Siti writes', 'two minutes pass', 'two minutes pass'],
  ],
  [
    'a slow line, while people come and go in the group',
    ['the line is narrow', 'people come and go in the group', 'two minutes pass', 'Siti writes', 'two minutes pass'],
  ],
  ['a stranger who floods him', ['a stranger floods him with odd messages', 'Siti writes', 'two minutes pass']],
  [
    'a full phone',
    [
      ...(['the phone is full', 'Siti sends a recording', 'Siti writes', 'two minutes pass'] as const),
      ...(['the connection is cut', 'he writes to Siti', 'two minutes pass'] as const),
    ],
  ],
  [
    'a full phone, while people come and go in the group',
    ['the phone is full', 'Siti sends a recording', 'a moment passes', 'people come and go in the group'],
  ],
  [
    'a full phone, while their group talks on',
    [
      ...(['the phone is full', 'Siti sends the group a recording', 'two minutes pass', 'ten seconds pass'] as const),
      ...(['Siti writes to the group', 'two minutes pass'] as const),
    ],
  ],
  [
    'a phone that has room for words alone, and an app that is killed',
    [
      ...(['the phone has room for words alone', 'Siti sends the group a recording', 'two minutes pass'] as const),
      ...(['ten seconds pass', 'Siti writes to the group', 'two minutes pass', 'the app is killed'] as const),
    ],
  ],
  [
    'a full phone that has shown them',
    [
      ...(['Siti writes', 'a moment passes', 'the phone is full', 'he opens the chat with Siti'] as const),
      'newcomers write to him',
    ],
  ],
  [
    'a forged closing that a full phone has not undone at the start',
    [
      ...(['the platform fails', 'Ben closes the group under the id of its last message', 'a moment passes'] as const),
      ...(['the app is killed', 'the phone is full'] as const),
    ],
  ],
  [
    'an app that is killed while it asks who has written',
    [
      ...(['the phone is full', 'newcomers write to him', 'the line is slow', 'a moment passes'] as const),
      'the app is killed',
    ],
  ],
  [
    'a room that has refused him as he leaves the app',
    [
      ...([
        'rooms put out whom their groups have removed',
        'Ben forges a removal',
        'Siti writes to the group',
      ] as const),
      ...(['the line is slow', 'Siti writes to the group', 'the line is fast', 'he puts the app away'] as const),
      ...(['two minutes pass', 'Siti writes to the group'] as const),
    ],
  ],
  [
    'a slow line that brings an invitation behind the list',
    [
      ...(['the app is killed', 'Siti founds a group with him', 'Siti writes to the new group'] as const),
      ...(['ten seconds pass', 'the line is narrow', 'he starts the app'] as const),
      ...Array<StepName>(8).fill('a moment passes'),
      ...(['Siti writes to the new group', 'two minutes pass'] as const),
    ],
  ],
  [
    'a slow line while he leaves the app',
    [
      ...(['the server gives up what is not confirmed', 'the line is narrow', 'Siti writes', 'Siti writes'] as const),
      ...(['Siti writes', 'Siti writes', 'he puts the app away', 'two minutes pass'] as const),
    ],
  ],
  [
    'a slow line while he signs out and in',
    ['the line is narrow', 'Siti writes', 'Siti writes', 'he signs out and in', 'ten seconds pass'],
  ],
  [
    "a slow line that brings a friend's first words after he has signed out and in",
    [
      ...(['the line is narrow', 'Siti writes', 'Siti writes', 'Mei writes to him'] as const),
      ...(['he signs out and in', 'ten seconds pass'] as const),
    ],
  ],
  [
    'a forged removal that is on its way as he signs out and in',
    [
      ...(['the line is narrow', 'Siti writes', 'Ben forges a removal', 'he signs out and in'] as const),
      ...(['ten seconds pass', 'Siti writes to the group'] as const),
    ],
  ],
  [
    'an invitation that is on its way as he signs out and in',
    [
      ...(['the line is narrow', 'Siti founds a group with him', 'Siti writes to the new group'] as const),
      ...(['he signs out and in', 'ten seconds pass'] as const),
    ],
  ],
  ['rooms that start anew', ['the rooms start anew', 'ten seconds pass', 'Siti writes to the group']],
  [
    'a room that is still starting as he comes back, with words of his that it has already',
    [
      ...(['the line is slow', 'he writes to the group', 'ten seconds pass', 'the connection is cut'] as const),
      'the rooms start anew',
    ],
  ],
])('nobody loses words by %s', (_, story) => tell(story, true));
