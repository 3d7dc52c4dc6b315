import {avatarAddress, BubbleFactory, type Bubble} from '@/core/chat/bubbleFactory';
import {getDateFromChatMsg, getTmpDateFromChatMsg} from '@/core/chat/chatDates';
import {ChatTypes, FILE_KINDS, readSender, type Sender} from '@/core/chat/chatMessage';
import type {OpenChat} from '@/core/chat/chatRow';
import {ChatStore} from '@/core/chat/chatStore';
import type {MessageListView} from '@/core/chat/messageList';
import type {NewMessage} from '@/core/database/schema';
import {platformNow} from '@/core/network/platformClock';
import {files} from '@/platform/storage/files';

type Viewer = {code: string; avatar: string; imageHost: string};

type Listener = {changed(bubbles: Bubble[]): void; scrollToEnd(): void};

const hasFile = ({msgType}: NewMessage) => FILE_KINDS.some((kind) => kind === msgType);

async function isShowable(stored: NewMessage) {
  return !hasFile(stored) || files.exists(stored.mediaPath ?? '').catch(() => false);
}

/** Gives the bubbles their separators, and tells the time of the last one. `clock` is that of the one before them. */
function separated(bubbles: Bubble[], clock: Date | 0) {
  const marked = bubbles.map((bubble) => {
    const due = getTmpDateFromChatMsg(clock, bubble.timeStamp);
    if (due) clock = due;
    return due ? {...bubble, timeString: getDateFromChatMsg(due)} : bubble;
  });
  return {marked, clock};
}

/** The bubbles of one visit to a chat: pages of its history, and all that has come since. */
export class Transcript implements MessageListView {
  readonly rowId: string;
  bubbles: Bubble[] = [];

  private listener?: Listener;
  private readonly ids = new Set<string>();
  /** The avatar that each other sender's bubbles show, by his code. */
  private readonly avatars = new Map<string, string>();
  /** What has changed in the messages of a page whose files are still being looked for. */
  private missed?: Map<string, Partial<Bubble>>;
  private oldestId?: string;
  private hasOlder = true;
  private chatTime: Date | 0 = 0;

  constructor(
    private readonly chat: OpenChat,
    private readonly viewer: Viewer,
  ) {
    this.rowId = chat.id;
  }

  /** The result stops listening. */
  listen(listener: Listener) {
    this.listener = listener;
    return () => void (this.listener = undefined);
  }

  /** The first call gives the newest page. Does nothing while a page is on its way. */
  async loadOlder() {
    while (this.hasOlder && !this.missed) if (await this.loadPage()) return;
  }

  append(bubbles: Bubble[]) {
    const fresh = bubbles.filter(({msgId}) => this.takeId(msgId));
    if (!fresh.length) return;
    const {marked, clock} = separated(fresh, this.chatTime);
    // Without a first separator to count from, none would ever be due.
    this.chatTime = clock || platformNow();
    this.show([...this.bubbles, ...marked]);
  }

  update(msgId: string, fields: Partial<Bubble>) {
    const isChanged = (bubble: Bubble) =>
      bubble.msgId === msgId && Object.entries(fields).some(([name, value]) => Reflect.get(bubble, name) !== value);
    if (this.ids.has(msgId)) this.change(isChanged, fields);
    else this.missed?.set(msgId, {...this.missed.get(msgId), ...fields});
  }

  remove(msgId: string) {
    this.show(this.bubbles.filter((bubble) => bubble.msgId !== msgId));
  }

  followAvatar(sender: Sender) {
    const known = this.avatars.get(sender.userCode);
    this.avatars.set(sender.userCode, sender.avatarPath);
    if (known === undefined || known === sender.avatarPath) return;
    const {userCode: userId, displayName} = sender;
    const fromUser = {userId, displayName, avatarPath: avatarAddress(this.viewer.imageHost, sender.avatarPath)};
    this.change((bubble) => !bubble.isOutgoing && bubble.fromUser.userId === userId, {fromUser});
    ChatStore.updateMessageUserInfo(this.rowId, sender);
  }

  scrollToEnd() {
    this.listener?.scrollToEnd();
  }

  /** Says whether the page had anything to show. */
  private async loadPage() {
    const page = ChatStore.getPageMessages(this.rowId, this.oldestId);
    if (!page[0]) return (this.hasOlder = false);
    this.oldestId = page[0].id;
    const before = ChatStore.getPageMessages(this.rowId, this.oldestId).at(-1);
    this.hasOlder = before !== undefined;

    const missed = (this.missed = new Map<string, Partial<Bubble>>());
    // A first page without files is drawn together with the room.
    const isReady = !this.bubbles.length && !page.some(hasFile);
    const verdicts = isReady ? page.map(() => true) : await Promise.all(page.map(isShowable));
    this.missed = undefined;
    const shown = page.filter(({id}, index) => verdicts[index] && this.takeId(id));
    const bubbles = shown.map((stored) => ({...this.bubbleOf(stored), ...missed.get(stored.id)}));
    // Counted from the message before the page, so that no bubble changes its height when the next page comes.
    const {marked, clock} = separated(bubbles, before?.timeStamp ?? 0);
    this.chatTime ||= clock;
    if (marked.length) this.show([...marked, ...this.bubbles]);
    return marked.length > 0;
  }

  private bubbleOf(msg: NewMessage) {
    const {viewer, chat, avatars} = this;
    const sender = readSender(msg.fromUser);
    const isOutgoing = typeof msg.isOutgoing === 'number' ? msg.isOutgoing === 1 : sender?.userCode === viewer.code;
    let avatar = isOutgoing ? viewer.avatar : ((chat.isMuc ? sender?.avatarPath : chat.avatars) ?? '');
    if (sender && !isOutgoing && msg.msgType !== ChatTypes.message.event) {
      avatar = avatars.get(sender.userCode) ?? avatar;
      avatars.set(sender.userCode, avatar);
    }
    return BubbleFactory.getMessage({msg, avatar, TransactionApi: viewer.imageHost, isOutgoing});
  }

  private takeId(id: string) {
    return !this.ids.has(id) && Boolean(this.ids.add(id));
  }

  private change(isMeant: (bubble: Bubble) => boolean, fields: Partial<Bubble>) {
    if (this.bubbles.some(isMeant))
      this.show(this.bubbles.map((bubble) => (isMeant(bubble) ? {...bubble, ...fields} : bubble)));
  }

  private show(bubbles: Bubble[]) {
    this.bubbles = bubbles;
    this.listener?.changed(bubbles);
  }
}
