import {readSender, type ChatMessage} from '@/core/chat/chatMessage';
import {API_PATHS} from '@/core/network/apiPaths';
import {isSameName, type ChatAddress} from './chatAddress';
import type {ChatSession} from './chatSession';
import {isNamedByCode, ownAddress, type ChatUser} from './chatUser';
import {askQuietly} from './prepareChat';

/** What else comes from the address waits meanwhile. */
const PATIENCE_MS = 5000;

/** Where chat addresses aren't made of user codes, only the platform knows whose an address is. */
export class SenderAddresses {
  /** The code under which an address has first written, and whether it may. Nothing more is asked, whatever it writes. */
  private readonly claims = new Map<string, {code?: string; isOwn: boolean}>();

  constructor(private readonly session: ChatSession) {}

  /**
   * Whether the first message from an address is of the user whom it names. He need not be a friend yet: once he is, his
   * chat shows as a friend's. Without an answer the message is believed, so that none gets lost.
   */
  async isOwn({bare}: ChatAddress, {fromUser}: ChatMessage, user: ChatUser) {
    if (isNamedByCode(user) || this.session.isOver()) return true;
    const code = readSender(fromUser)?.userCode;
    const known = this.claims.get(bare);
    if (known) return known.isOwn && known.code === code;
    const body = JSON.stringify({UserId: code});
    const request = {body, patience: PATIENCE_MS};
    const {answer} = await askQuietly<{FriendAccount?: string}>(this.session, API_PATHS.API_CHAT_ID_GET, request);
    const account = answer?.FriendAccount;
    const isOwn = !account || isSameName(ownAddress({...user, CurrentAccount: account}).bare, bare);
    this.claims.set(bare, {code, isOwn});
    return isOwn;
  }
}
