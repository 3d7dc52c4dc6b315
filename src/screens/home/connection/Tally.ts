import {isStanza} from './readFrame';

/**
 * How many messages may wait behind one for which the phone has no room. Servers keep some hundreds for a user who is away,
 * and no more. What a group says, and who comes and goes there, is not among them.
 */
const HELD_MAX = 200;

/** What has come on one connection, and how much of it the server may forget, if it counts (XEP-0198). */
export class Tally {
  private counted = 0;
  /** How much had come before the server began to count. */
  private uncounted?: number;
  private confirmed = 0;
  /** How many of them the server would keep for a user who is away. */
  private kept = 0;
  /** What is not stored yet, by its number. Where the phone had no room, with how much was kept until then. */
  private readonly open = new Map<number, number | undefined>();
  private storing = Promise.resolve();

  start() {
    this.uncounted = this.counted;
  }

  /** Says whether the server has counted it too. */
  count(data: unknown) {
    if (typeof data !== 'string' || !isStanza(data)) return false;
    this.counted++;
    return this.uncounted !== undefined;
  }

  /** For the stanza that was counted last. Ends when there may be more to confirm. */
  follow(storing: Promise<boolean>, isKept: boolean) {
    if (isKept) this.kept++;
    const {counted, kept, open} = this;
    open.set(counted, undefined);
    const followed = storing.then((hasRoom) => void (hasRoom ? open.delete(counted) : open.set(counted, kept)));
    this.storing = this.storing.then(() => followed);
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
    for (const [number, before = Infinity] of open) if (this.kept - before > HELD_MAX) open.delete(number);
    const [next = counted + 1] = open.keys();
    if (isSaved) this.confirmed = Math.max(next - 1 - uncounted, this.confirmed);
    return this.confirmed;
  }
}
