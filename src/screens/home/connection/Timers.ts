/** One-shot timers by name, each with its own delay. */
export class Timers<Name extends string> {
  private readonly running = new Map<Name, ReturnType<typeof setTimeout>>();

  constructor(private readonly delays: Record<Name, number>) {}

  /** Takes the place of a running timer of that name. */
  arm(name: Name, step: () => void, longer = 0) {
    this.clear(name);
    const run = () => {
      this.running.delete(name);
      step();
    };
    this.running.set(name, setTimeout(run, this.delays[name] + longer));
  }

  isArmed(name: Name) {
    return this.running.has(name);
  }

  clear(...names: Name[]) {
    for (const name of names) {
      clearTimeout(this.running.get(name));
      this.running.delete(name);
    }
  }

  clearAll() {
    this.clear(...this.running.keys());
  }

  clearAllBut(kept: Name) {
    this.clear(...[...this.running.keys()].filter((name) => name !== kept));
  }
}
