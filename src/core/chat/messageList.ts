import type {Bubble} from './bubbleFactory';
import type {Sender} from './chatMessage';

export type MessageListView = {
  /** The chat that it shows. */
  rowId: string;
  /** Leaves out those that are shown already. */
  append(bubbles: Bubble[]): void;
  /** Does nothing when no such bubble is shown. */
  update(msgId: string, fields: Partial<Bubble>): void;
  remove(msgId: string): void;
  /** A sender's new avatar replaces the old one in all his messages. */
  followAvatar(sender: Sender): void;
  scrollToEnd(): void;
};

let shown: MessageListView | undefined;

/** The chat room's list of bubbles, for code outside that screen. While no chat is shown, the calls do nothing. */
export const messageList = {
  /** The result detaches this view, and no later one. */
  attach(view: MessageListView) {
    shown = view;
    return () => {
      if (shown === view) shown = undefined;
    };
  },
  /** The list, if it shows this chat. */
  of: (rowId: string) => (shown?.rowId === rowId ? shown : undefined),
  update: (msgId: string, fields: Partial<Bubble>) => shown?.update(msgId, fields),
  remove: (msgId: string) => shown?.remove(msgId),
};
