import {isStanza} from './readFrame';

/** How many messages may wait behind one for which the phone has no room. Servers keep some hundreds, and no more. */
const HELD_MAX = 200;

/** What has come on one connection, and how much of it the server may forget, if it counts (XEP-0198). */
export class Tally {
  private counted = 0;
  /** How much had come before the server began to count. */
  private uncounted?: number;
  private confirmed = 0;
  /** The messages that are not stored yet, by their number. True: the phone had no room. */
  private readonly open = new Map<number, boolean>();
  private storing: Promise<unknown> = Promise.resolve();

  start() {
    this.uncounted = this.counted;
  }

  count(data: unknown) {
    if (typeof data === 'string' && isStanza(data)) this.counted++;
  }

  /** For the stanza that was counted last. Ends when there may be more to confirm. */
  follow(storing: Promise<boolean>) {
    const {counted, open} = this;
    open.set(counted, false);
    const followed = storing.then((hasRoom) => void (hasRoom ? open.delete(counted) : open.set(counted, true)));
    this.storing = Promise.all([this.storing, followed]);
    return followed;
  }

  /** Ends once all that has come is stored, as far as there is room. */
  settled() {
    return this.storing;
  }

  /** How much the server may forget: what is not confirmed comes again. `isSaved`: all but the open ones is stored. */
  stored(isSaved: boolean) {
    const {counted, uncounted, open} = this;
    if (uncounted === undefined) return undefined;
    for (const [number, lacksRoom] of open) if (lacksRoom && counted - number > HELD_MAX) open.delete(number);
    const [next = counted + 1] = open.keys();
    if (isSaved) this.confirmed = Math.max(next - 1 - uncounted, this.confirmed);
    return this.confirmed;
  }
}
