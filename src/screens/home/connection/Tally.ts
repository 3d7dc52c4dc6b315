/** How many messages may wait behind one for which the phone has no room. Servers keep some hundreds, and no more. */
const HELD_MAX = 200;

/** What has come on one connection since its server began to count, and how much of that it may forget (XEP-0198). */
export class Tally {
  private counted = 0;
  private confirmed = 0;
  /** The messages that are not stored yet, by their number. True: the phone had no room. */
  private readonly open = new Map<number, boolean>();

  count() {
    this.counted++;
  }

  /** For the stanza that was counted last. Ends when there may be more to confirm. */
  async follow(storing: Promise<boolean>) {
    const {counted, open} = this;
    open.set(counted, false);
    if (await storing) open.delete(counted);
    else open.set(counted, true);
  }

  /** How much the server may forget: what is not confirmed comes again. `isSaved`: all but the open ones is stored. */
  stored(isSaved: boolean) {
    const {counted, open} = this;
    for (const [number, lacksRoom] of open) if (lacksRoom && counted - number > HELD_MAX) open.delete(number);
    const [next = counted + 1] = open.keys();
    if (isSaved) this.confirmed = next - 1;
    return this.confirmed;
  }
}
