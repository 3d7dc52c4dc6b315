/** An iPhone corrects the last word as its return key is pressed, and tells so after the key. */
const CORRECTION_MS = 50;

/** So long a phone may take to empty its field once the app has drawn that. Nobody writes more than one sign meanwhile. */
const LAG_MS = 100;
const SIGN_LENGTH = 2;

/**
 * A message that has gone. Until the phone's field has heard of it, the message still stands there: further keys join it,
 * and the keyboard may correct a word of it.
 */
export class SentText {
  private emptyAt = Infinity;

  constructor(
    private text: string,
    private readonly returnedAt = 0,
  ) {}

  /** Only the first time tells that the phone gets to know: later, the field is drawn for other reasons. */
  noteDrawn() {
    this.emptyAt = Math.min(this.emptyAt, performance.now());
  }

  /**
   * What the user has written since, if the field held `typed` because the message still stood there. Nothing if it had
   * gone by then.
   */
  rest(typed: string, at: number, shown: string): string | undefined {
    const isTooMuch = typed.length > shown.length + SIGN_LENGTH;
    if (at >= this.emptyAt + (isTooMuch ? LAG_MS : 0)) return undefined;
    this.emptyAt = Infinity;
    if (at > this.returnedAt + CORRECTION_MS && typed.startsWith(this.text)) return typed.slice(this.text.length);
    this.text = typed;
    return shown;
  }
}
