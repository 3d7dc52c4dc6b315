/** Timers and listeners that run only while their screen is open. */
export class ScreenTimers {
  private readonly running = new Set<ReturnType<typeof setTimeout>>();
  private readonly endings: (() => void)[] = [];
  private isClosed = false;

  start(ms: number, step: () => void) {
    if (this.isClosed) return;
    const timer = setTimeout(() => {
      this.running.delete(timer);
      step();
    }, ms);
    this.running.add(timer);
  }

  onClose(...endings: (() => void)[]) {
    this.endings.push(...endings);
  }

  /** Gives what closes them again. */
  open() {
    this.isClosed = false;
    return () => {
      this.isClosed = true;
      this.running.forEach((timer) => clearTimeout(timer));
      this.running.clear();
      this.endings.splice(0).forEach((ending) => ending());
    };
  }
}
