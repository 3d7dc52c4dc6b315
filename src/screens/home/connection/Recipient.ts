import {afterXmpp} from '@/core/chat/afterXmpp';
import {xmppReducer} from '@/core/chat/xmppSlice';
import type {XmppState} from '@/core/chat/xmppState';
import type {AppAction} from '@/core/store/actions';
import type {BaseAddresses} from '@/core/store/serverConfig';
import type {ChatSession} from './chatSession';
import type {ChatUser} from './chatUser';
import {storedChats} from './prepareChat';

/**
 * The user to whom a frame was sent, and his chats. Once his session is over the store may be the next user's, so what
 * is still to be delivered goes past it, into his part of the database.
 */
export class Recipient {
  readonly user: ChatUser;
  readonly imgHost: string;
  readonly hosts: Partial<BaseAddresses>;

  constructor(private readonly session: ChatSession) {
    const {user, app} = session.getState();
    this.user = user;
    this.hosts = app;
    this.imgHost = app.TransactionApi;
  }

  get chats(): XmppState {
    if (!this.session.isOver()) return this.session.getState().xmpp;
    return xmppReducer(undefined, storedChats(this.user.Code));
  }

  dispatch(action: AppAction) {
    if (!this.session.isOver()) return void this.session.dispatch(action);
    const xmpp = this.chats;
    afterXmpp(action, {xmpp}, {xmpp: xmppReducer(xmpp, action)});
  }
}
