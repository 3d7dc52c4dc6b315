/** An iPhone corrects the last word as its return key is pressed, and tells so after the key. */
const CORRECTION_MS = 50;

/** So long a phone may take to show what the app has drawn. */
const LAG_MS = 100;

type Held = {
  text: string;
  since: number;
  /** How `text` begins that has gone as a message. */
  sent: string;
  /** What stands before the rest of `text` in the app. */
  before: string;
};

/**
 * What the phone's field holds. It takes what the app draws only if the app has heard its last edit. Until then a message
 * that has gone still stands there: further keys join it, and the keyboard may correct a word of it.
 */
export class PhoneText {
  /** The text of the last edit that was heard, and what was drawn since. */
  private held: Held[] = [];
  private returnedAt = -Infinity;

  draw(text: string) {
    const last = this.held.at(-1);
    if (last?.text !== text || last.sent) this.held.push({text, since: performance.now(), sent: '', before: ''});
  }

  /** `returnedAt` is when a return key was pressed for it. */
  send(returnedAt = -Infinity) {
    this.held = this.held.map(({text, since}) => ({text, since, sent: text, before: ''}));
    this.returnedAt = returnedAt;
  }

  /** What the user has written since he sent, if the field became `typed` while the app showed `shown`. */
  edit(typed: string, at: number, shown: string) {
    const wasEdited = ({since}: Held, index: number) => {
      const former = this.held[index - 1]?.text;
      const isLikeFormer = former && typed.length > former.length && typed[0] === former[0];
      return at >= since + (isLikeFormer ? LAG_MS : 0);
    };
    const {sent, before} = this.held.filter(wasEdited).at(-1) ?? this.held[0] ?? {sent: '', before: ''};
    const isCorrection = at <= this.returnedAt + CORRECTION_MS || !typed.startsWith(sent);
    const next = isCorrection ? {sent: typed, before: shown} : {sent, before};
    this.held = [{text: typed, since: -Infinity, ...next}];
    return next.before + typed.slice(next.sent.length);
  }
}
