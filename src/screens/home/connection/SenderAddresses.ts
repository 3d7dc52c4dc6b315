import {readSender, type ChatMessage} from '@/core/chat/chatMessage';
import {API_PATHS} from '@/core/network/apiPaths';
import {isSameName, type ChatAddress} from './chatAddress';
import type {ChatSession} from './chatSession';
import {isNamedByCode, ownAddress, type ChatUser} from './chatUser';
import {askQuietly} from './prepareChat';

/** All other messages wait meanwhile. */
const PATIENCE_MS = 5000;

/** Where chat addresses aren't made of user codes, only the platform knows whose an address is. */
export class SenderAddresses {
  /** Addresses that have written under another's code. */
  private readonly refuted = new Set<string>();

  constructor(private readonly session: ChatSession) {}

  /**
   * Whether the first message from an address is of the user whom it names. He need not be a friend yet: once he is, his
   * chat shows as a friend's. Without an answer the message is believed, so that none gets lost.
   */
  async isOwn({bare}: ChatAddress, {fromUser}: ChatMessage, user: ChatUser) {
    if (isNamedByCode(user) || this.session.isOver()) return true;
    if (this.refuted.has(bare)) return false;
    const body = JSON.stringify({UserId: readSender(fromUser)?.userCode});
    const request = {body, patience: PATIENCE_MS};
    const {answer} = await askQuietly<{FriendAccount?: string}>(this.session, API_PATHS.API_CHAT_ID_GET, request);
    if (!answer?.FriendAccount) return true;
    const isOwn = isSameName(ownAddress({...user, CurrentAccount: answer.FriendAccount}).bare, bare);
    if (!isOwn) this.refuted.add(bare);
    return isOwn;
  }
}
