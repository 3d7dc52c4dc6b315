import {readSender, type ChatMessage} from '@/core/chat/chatMessage';
import {LocalDbService} from '@/core/database/localDbService';
import {API_PATHS} from '@/core/network/apiPaths';
import {isSameName, type ChatAddress} from './chatAddress';
import type {ChatSession} from './chatSession';
import {ownAddress, type ChatUser} from './chatUser';
import {askQuietly} from './prepareChat';

/** All other messages wait meanwhile. */
const PATIENCE_MS = 5000;

/** Where chat addresses aren't made of user codes, only the platform knows whose an address is. */
export class FriendAddresses {
  /** By user code. */
  private readonly known = new Map<string, string>();

  constructor(private readonly session: ChatSession) {}

  /**
   * Whether the first message from an address is of the friend whom it names. Without an answer it is believed, so that
   * none gets lost.
   */
  async isOwn(from: ChatAddress, {fromUser}: ChatMessage, user: ChatUser) {
    const code = readSender(fromUser)?.userCode ?? '';
    if (isSameName(from.name, code) || !LocalDbService.getContact(user.Code, code)) return true;
    const address = this.known.get(code) ?? (await this.ask(code, user));
    return !address || isSameName(address, from.bare);
  }

  private async ask(code: string, user: ChatUser) {
    if (this.session.isOver()) return undefined;
    const request = {body: JSON.stringify({UserId: code}), patience: PATIENCE_MS};
    const {answer} = await askQuietly<{FriendAccount?: string}>(this.session, API_PATHS.API_CHAT_ID_GET, request);
    if (!answer?.FriendAccount) return undefined;
    const {bare} = ownAddress({...user, CurrentAccount: answer.FriendAccount});
    this.known.set(code, bare);
    return bare;
  }
}
