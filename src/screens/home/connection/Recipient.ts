import {afterXmpp} from '@/core/chat/afterXmpp';
import {readSender, type ChatMessage} from '@/core/chat/chatMessage';
import {chatRowId} from '@/core/chat/chatRow';
import {asText} from '@/core/chat/looseValues';
import {xmppReducer} from '@/core/chat/xmppSlice';
import type {XmppState} from '@/core/chat/xmppState';
import {isPlatformAddress} from '@/core/network/addresses';
import type {AppAction} from '@/core/store/actions';
import {ACTION_TYPES} from '@/core/store/actionTypes';
import type {BaseAddresses} from '@/core/store/serverConfig';
import {friendAs} from '@/domain/chat/partner';
import {isInFront} from '@/platform/device/appState';
import type {ChatSession} from './chatSession';
import {isNamedByCode, type ChatUser} from './chatUser';
import {storedChats} from './prepareChat';
import type {Sent} from './readFrame';

/** A room is asked for its history since its last message, so that time is better early than late. */
export const MESSAGE_LEAD_MS = 100;

/**
 * The user to whom a frame was sent, and his chats. Once he has signed out the store may be the next user's, so what is
 * still to be delivered goes past it, into his part of the database. If he is back by then, he sees it at once.
 */
export class Recipient {
  readonly user: ChatUser;
  /** The groups that have said something on this connection for which the phone had no room. */
  readonly incomplete = new Set<string>();
  private readonly hosts: Partial<BaseAddresses> & {TransactionApi: string};

  constructor(private readonly session: ChatSession) {
    const {user, app} = session.getState();
    this.user = user;
    this.hosts = app;
  }

  get chats(): XmppState {
    const {xmpp} = this.session.getState();
    return this.isInStore(xmpp) ? xmpp : xmppReducer(undefined, storedChats(this.user.Code));
  }

  private isInStore({userCode}: XmppState) {
    return userCode === this.user.Code;
  }

  deliver(message: ChatMessage, chatId: string, isMuc: 0 | 1, {time, stamp}: Pick<Sent, 'time' | 'stamp'>) {
    const {Code: userCode} = this.user;
    const sender = readSender(message.fromUser)?.userCode;
    this.dispatch({
      type: ACTION_TYPES.CHAT_MESSAGE_RECEIVE,
      payload: {
        id: chatRowId(userCode, chatId),
        chatId,
        message: {...message, timeStamp: time - MESSAGE_LEAD_MS},
        userCode,
        isMuc,
        friend: isMuc || !sender ? undefined : friendAs(userCode, sender),
        isUnseen: !isInFront(),
        isUnproven: !isMuc && !isNamedByCode(this.user),
        imgHost: this.hosts.TransactionApi,
        isDelayed: stamp !== undefined,
        isBehindGap: this.incomplete.has(chatId),
        isPictureTrusted: isPlatformAddress(asText(message.data) ?? '', this.hosts),
      },
    });
  }

  dispatch(action: AppAction) {
    const {dispatch, getState} = this.session;
    if (this.isInStore(getState().xmpp)) return void dispatch(action);
    const xmpp = this.chats;
    afterXmpp(action, {xmpp}, {xmpp: xmppReducer(xmpp, action)});
  }
}
