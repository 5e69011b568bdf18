const SECOND = 1000;

/** Tells every second where a run stands. It reads the clock and counts nothing, so it is right after any sleep. */
export class IntervalTimer {
  private startedAt?: number;
  private timeout?: ReturnType<typeof setTimeout>;

  /** `tick` gets milliseconds. */
  constructor(private readonly tick: (position: number) => void) {}

  resume(position: number) {
    this.stop();
    this.startedAt = Date.now() - position;
    this.wait();
  }

  stop() {
    clearTimeout(this.timeout);
    this.startedAt = undefined;
  }

  /** Ticks at once when it runs: a phone that wakes up has missed some. */
  check = () => {
    if (this.startedAt === undefined) return;
    clearTimeout(this.timeout);
    const position = Math.max(Date.now() - this.startedAt, 0);
    this.wait();
    this.tick(position);
  };

  private wait() {
    const position = Date.now() - (this.startedAt ?? 0);
    this.timeout = setTimeout(this.check, SECOND - (((position % SECOND) + SECOND) % SECOND));
  }
}
