import type {Bubble} from './bubbleFactory';

export type MessageListView = {
  append(bubbles: Bubble[]): void;
  /** Does nothing when no such bubble is shown. */
  update(msgId: string, fields: Partial<Bubble>): void;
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
  append: (bubbles: Bubble[]) => shown?.append(bubbles),
  update: (msgId: string, fields: Partial<Bubble>) => shown?.update(msgId, fields),
  scrollToEnd: () => shown?.scrollToEnd(),
};
