/** Timers that run only while their screen is open. */
export class ScreenTimers {
  private readonly running = new Set<ReturnType<typeof setTimeout>>();
  private isClosed = false;

  start(ms: number, step: () => void) {
    if (this.isClosed) return;
    const timer = setTimeout(() => {
      this.running.delete(timer);
      step();
    }, ms);
    this.running.add(timer);
  }

  /** Gives what closes them again. */
  open() {
    this.isClosed = false;
    return () => {
      this.isClosed = true;
      this.running.forEach((timer) => clearTimeout(timer));
      this.running.clear();
    };
  }
}
