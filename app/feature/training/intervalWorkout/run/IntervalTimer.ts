const SECOND = 1000;

/** Tells every second where a run stands. It reads the clock and counts nothing, so it is right after any sleep. */
export class IntervalTimer {
  private startedAt?: number;
  /** When the clock was last read. */
  private readAt = 0;
  private timeout?: ReturnType<typeof setTimeout>;

  /** `tick` gets milliseconds. */
  constructor(private readonly tick: (position: number) => void) {}

  resume(position: number) {
    this.stop();
    this.readAt = Date.now();
    this.startedAt = this.readAt - position;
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
    const now = Date.now();
    // A clock that is put back takes the start along: the run goes on from where it last stood.
    this.startedAt -= Math.max(this.readAt - now, 0);
    this.readAt = now;
    this.wait();
    this.tick(now - this.startedAt);
  };

  private wait() {
    const position = this.readAt - (this.startedAt ?? 0);
    this.timeout = setTimeout(this.check, SECOND - (position % SECOND));
  }
}
