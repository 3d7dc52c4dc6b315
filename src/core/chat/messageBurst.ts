import type {LocalDb} from '@/core/database/localDb';
import {chatList, message, type NewMessage} from '@/core/database/schema';
import {addMessage, putRow} from './chatQueries';
import type {ChatRow} from './chatRow';

type ImageReplacement = {id: string; mediaPath: string; unlinkPath?: string};

/** What has arrived and is not written yet. */
export class MessageBurst {
  /** By row id; only the latest state of a row is written. */
  readonly rows = new Map<string, {userCode: string; row: ChatRow}>();
  /** By message id, in the order of arrival. */
  readonly messages = new Map<string, NewMessage>();
  readonly images: ImageReplacement[] = [];

  get isEmpty() {
    return !this.rows.size && !this.messages.size && !this.images.length;
  }

  /** Rows first, then their messages, then the messages' pictures. Gives the files that nothing refers to afterwards. */
  writeTo(db: LocalDb) {
    const unused: (string | null | undefined)[] = [];
    for (const {userCode, row} of this.rows.values()) putRow(db, userCode, row, row);

    const messages = [...this.messages.values()];
    const chats = [...new Set(messages.map(({chat}) => chat))];
    const gone = new Set(chats.filter((id) => !id || !this.hasRow(db, id)));
    for (const stored of messages) {
      if (gone.has(stored.chat)) unused.push(stored.mediaPath);
      else addMessage(db, stored);
    }

    for (const {id, mediaPath, unlinkPath} of this.images) {
      unused.push(unlinkPath);
      if (db.first(message, {id})?.chat) db.update(message, {id}, {mediaPath, data: null});
      else unused.push(mediaPath);
    }
    return unused.flatMap((path) => path ?? []);
  }

  /** The row of another user, whose id happens to be the same, does not count. */
  private hasRow(db: LocalDb, id: string) {
    const account = this.rows.get(id)?.userCode;
    return db.count(chatList, account ? {id, account} : {id}) > 0;
  }
}
