import {
  chatOfServerGroup,
  chatRowId,
  OUT_BY_LIST,
  rowTime,
  type ChatRow,
  type OpenChat,
  type ServerGroup,
} from '@/core/chat/chatRow';
import {ChatStore} from '@/core/chat/chatStore';
import {findRow} from '@/core/chat/xmppState';
import type {Invitation} from '@/core/database/schema';
import type {ScreenTimers} from '@/core/navigation/screenTimers';
import {API_PATHS} from '@/core/network/apiPaths';
import {platformNow} from '@/core/network/platformClock';
import {QUIETLY} from '@/core/network/showFailure';
import {ACTION_TYPES} from '@/core/store/actionTypes';
import {flushChats} from '@/domain/chat/outbox';
import {doMucGetCount} from '@/domain/groups/groupCalls';
import {isOutsideRoom, leaveRoom} from '@/domain/groups/groupRooms';
import {reportError} from '@/platform/services/crashReports';
import {isSameName} from './chatAddress';
import type {ChatSession} from './chatSession';
import {askQuietly, storedChats} from './prepareChat';
import {LEAD_MS, linesOf} from './readInvitation';
import {MESSAGE_LEAD_MS, Recipient} from './Recipient';
import {retrying} from './retrying';
import {groupsJoined, isOnlyListed} from './rooms';

/**
 * For so long after an invitation the platform's list may not name the group yet. One that doesn't tell when it was written
 * seems older than it is.
 */
const LIST_LAG_MS = 60_000 + LEAD_MS.new;

/** A group, or its room's name alone. */
type Listed = Partial<ServerGroup> | string | null;

/** `doubtful`: somebody has invited the user into a group that is not his, and may go on. */
type Outcome = 'settled' | 'doubtful' | 'failed';

/**
 * Brings the stored groups in line with the platform's list. It alone takes the user into a group: anybody can open a
 * room and invite into it, under any name, and with the number of a group to which red packets go.
 */
export class GroupList {
  /** The rows about which the platform has still to say whether a member's notice was true. */
  readonly doubted = new Set<string>();
  /** Whether the platform has told the groups since the start. Stored removals may have been left unchecked. */
  private hasListed = false;
  /** By row: when he was removed, once the room has been asked what came after it. */
  private readonly removals = new Map<string, string>();
  private isWanted = false;
  private asking?: Promise<void>;

  constructor(
    private readonly session: ChatSession,
    private readonly timers: ScreenTimers,
    private readonly join: (groups: ChatRow[]) => void,
  ) {}

  /** One question serves all who want an answer meanwhile. Ends with the first attempt. */
  refresh(): Promise<void> {
    this.isWanted = true;
    return (this.asking ??= new Promise((attempted) =>
      retrying(this.timers, (again) => {
        if (!this.isWanted) return void (this.asking = undefined);
        this.isWanted = false;
        void this.compare()
          .catch((error: unknown): Outcome => {
            reportError(error);
            return 'settled';
          })
          .then((outcome) => {
            attempted();
            this.isWanted ||= outcome === 'failed';
            if (outcome !== 'settled') return again();
            this.asking = undefined;
            if (this.isWanted) void this.refresh();
          });
      }),
    ));
  }

  /**
   * An invitation waits until the platform has answered, however long that takes and whatever becomes of the app. Where the
   * user is in the group already, the next list settles it: the room's history tells him the rest. False if the phone has
   * no room for it.
   */
  takeInvitation(invitation?: Invitation) {
    const {session} = this;
    if (!invitation) return;
    if (!ChatStore.keepInvitation(invitation)) return false;
    if (session.isOver()) return;
    const row = this.rowOf(chatRowId(invitation.account, invitation.room));
    if (!row || row.isOut) return void this.refresh();
    const isLater = invitation.enteredAt > row.enteredAt;
    const {user} = session.getState();
    // The room may have refused him before he was taken back.
    if (isLater && isOutsideRoom(row.chatId, user)) this.join([row]);
    if (isLater || !isOnlyListed(row)) return;
    const {enteredAt} = invitation;
    // The list can't tell since when he belongs.
    ChatStore.modifyChatInfo(user.Code, {id: row.id, enteredAt, timeStamp: enteredAt});
    session.dispatch(storedChats(user.Code));
    this.tell(row, invitation);
    // A room tells its history only to those who enter.
    session.dispatch(leaveRoom(row.chatId));
    this.join([this.rowOf(row.id) ?? row]);
    ChatStore.settleInvitations([invitation]);
  }

  private async compare(): Promise<Outcome> {
    const {session} = this;
    const {Code} = session.getState().user;
    const joined = () => groupsJoined(session.getState().xmpp.chatList).map(({id}) => id);
    const known = joined();
    const asked = ChatStore.getInvitations(Code);

    const {answer, failure} = await askQuietly<Listed[]>(session, API_PATHS.API_MUC_LIST);
    if (failure || session.isOver()) return 'failed';
    // The list would undo an invitation or a removal that has overtaken it.
    if (String(joined().sort()) !== String(known.sort())) return 'failed';
    if (!Array.isArray(answer)) return 'settled';
    const chats = answer
      .flatMap((listed) => this.readListed(listed) ?? [])
      .map((group) => chatOfServerGroup(Code, group));
    const certain = chats.filter(({id}) => !this.doubted.has(id));
    // The stored chats take the place of those in the store, where a full phone has all that is unread.
    if (!ChatStore.refreshMucList(Code, certain)) return 'failed';
    const settled = this.enter(chats, certain, known);
    this.hasListed = true;
    session.dispatch(flushChats());
    // Of an invitation that has come since the question, a list without its group says nothing.
    const refused = asked.filter(({room}) => !chats.some(({chatId}) => isSameName(chatId, room)));
    const lagging = rowTime(platformNow().getTime() - LIST_LAG_MS);
    const old = refused.filter(({enteredAt}) => enteredAt < lagging);
    ChatStore.settleInvitations([...settled, ...old]);
    if (old.length < refused.length) return 'failed';
    return refused.length ? 'doubtful' : 'settled';
  }

  /** Nothing for a record that names no room. A known group is told by its number too, or else it would count as left. */
  private readListed(listed: Listed): ServerGroup | undefined {
    const group = typeof listed === 'string' ? {OpenFrieGroupId: listed} : listed;
    const {chatList} = this.session.getState().xmpp;
    const room = group?.OpenFrieGroupId || chatList.find(({groupId}) => groupId && groupId === group?.GroupId)?.chatId;
    return room ? {...group, OpenFrieGroupId: room} : undefined;
  }

  /** Shows the groups as they are stored by now, and joins the new ones. Gives the invitations that have served. */
  private enter(chats: OpenChat[], certain: OpenChat[], known: string[]) {
    const {session} = this;
    const {Code} = session.getState().user;
    const invitations = ChatStore.getInvitations(Code);
    const invitationTo = ({chatId}: OpenChat) => invitations.find(({room}) => isSameName(room, chatId));
    const entered = certain.filter(({id}) => !known.includes(id));
    const told = entered.filter((chat) => this.isTold(chat, invitationTo(chat)));

    for (const chat of told) {
      const removal = this.rowOf(chat.id)?.timeStamp;
      // Where nobody has told when he was taken back, it was after his removal.
      const enteredAt = invitationTo(chat)?.enteredAt ?? rowTime(removal && Date.parse(removal) + MESSAGE_LEAD_MS);
      ChatStore.modifyChatInfo(Code, {id: chat.id, enteredAt, timeStamp: enteredAt, message: ''});
    }
    const rooms = chats.map(({chatId}) => chatId);
    session.dispatch(storedChats(Code, rooms));
    this.recountMembers();
    for (const chat of told) {
      const invitation = invitationTo(chat);
      if (invitation) this.tell(chat, invitation);
    }
    this.join(entered.flatMap(({id}) => this.rowOf(id) ?? []));
    // One that has come while nobody was signed in may know better than the list since when he belongs.
    for (const chat of certain) if (!entered.includes(chat)) this.takeInvitation(invitationTo(chat));
    // The others may read of a removal in their room, and then only the invitation knows since when they are back.
    const served = certain.filter((chat) => !entered.includes(chat) || told.includes(chat));
    return served.flatMap((chat) => invitationTo(chat) ?? []);
  }

  /**
   * Whether the phone knows since when the user belongs. Who was out without being told, or was told by a member alone, has
   * yet to read what the room says of it. So has he whose invitation the list has overtaken, unless the room has already
   * told of his removal alone.
   */
  private isTold({id}: OpenChat, invitation?: Invitation) {
    const {isOut, timeStamp = ''} = this.rowOf(id) ?? {};
    if (isOut !== 1) return isOut !== OUT_BY_LIST;
    if (invitation && this.hasListed) return true;
    const isRepeated = this.removals.get(id) === timeStamp;
    this.removals.set(id, timeStamp);
    return isRepeated;
  }

  private rowOf(id: string) {
    return findRow(this.session.getState().xmpp, id);
  }

  /** Adds the lines that tell the user how he came to be in a group. */
  private tell({chatId}: OpenChat, invitation: Invitation) {
    const recipient = new Recipient(this.session);
    const time = Date.parse(invitation.enteredAt);
    for (const line of linesOf(invitation)) recipient.deliver(line, chatId, 1, {time, stamp: time});
  }

  /** The open chat counts who comes and goes only while it hears of it. */
  private recountMembers() {
    const {dispatch, getState} = this.session;
    const {user, xmpp} = getState();
    const {id, groupId, isMuc, isOut} = xmpp.currentChat ?? {};
    if (!isMuc || isOut) return;
    const update = (membersNum: number) =>
      dispatch({type: ACTION_TYPES.APP_MUC_UPDATE_INFO, payload: {userCode: user.Code, id, membersNum}});
    dispatch(doMucGetCount(groupId, update, QUIETLY));
  }
}
