const SECOND = 1000;

/**
 * Reports each second how far the interval workout is. Reads the clock and doesn't count ticks, so the time is correct even
 * after the phone has slept.
 */
export class IntervalTimer {
  private startedAt?: number;
  /** When the clock was last read, in milliseconds since 1970. */
  private readAt = 0;
  private timeout?: ReturnType<typeof setTimeout>;

  /** `tick` gets the position in milliseconds. */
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

  /** Reports the position at once if the timer is running, because a phone that wakes up has missed some ticks. */
  check = () => {
    if (this.startedAt === undefined) return;
    clearTimeout(this.timeout);
    const now = Date.now();
    // If the phone's clock was set back, move the start back too. The workout then continues from its last position.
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
