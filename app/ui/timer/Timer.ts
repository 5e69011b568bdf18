import { type TimerRecord, TimerState, TimerType } from '@/ui/timer/types';

const TICK = 1000;

export const stoppedRecord = (name: string): TimerRecord => ({ state: TimerState.STOPPED, elapsedTime: 0, name });

const { PAUSED, RUNNING, STOPPED } = TimerState;

/** Returns the current state of a running timer. If the device's clock was set back, the start or end time is corrected. */
const measure = (record: TimerRecord): TimerRecord => {
  const now = Date.now();
  if (record.type === TimerType.COUNTDOWN) {
    const endTime = Math.min(record.endTime ?? now, now + record.elapsedTime);
    return { ...record, endTime, elapsedTime: Math.max(endTime - now, 0) };
  }
  const startTime = Math.min(record.startTime ?? now, now - record.elapsedTime);
  return { ...record, startTime, elapsedTime: now - startTime };
};

/** A stopwatch or a countdown. It continues from the given record. */
export class Timer {
  private record: TimerRecord;
  private ticks?: ReturnType<typeof setInterval>;
  /** Called at every tick and every change. */
  notify?: () => void;

  constructor(record: TimerRecord) {
    this.record = record;
    if (record.state !== RUNNING) return;
    this.record = measure(record);
    this.runLoop();
  }

  get state() {
    return this.record;
  }
  private set state(record: TimerRecord) {
    this.record = record;
    this.notify?.();
  }

  startTimer() {
    if (this.record.state !== STOPPED) return;
    const { name } = this.record;
    this.run({ type: TimerType.TIMER, name, state: RUNNING, elapsedTime: 0, startTime: Date.now() });
  }

  startCountdown(seconds: number) {
    if (this.record.state !== STOPPED) return;
    const { name } = this.record;
    const durationMS = seconds * 1000;
    const endTime = Date.now() + durationMS;
    this.run({ type: TimerType.COUNTDOWN, name, state: RUNNING, elapsedTime: durationMS, durationMS, endTime });
  }

  pause() {
    if (this.record.state !== RUNNING) return;
    this.stopLoop();
    this.state = { ...this.record, state: PAUSED };
  }

  resume() {
    if (this.record.state !== PAUSED) return;
    const { elapsedTime, type } = this.record;
    const moved =
      type === TimerType.COUNTDOWN ? { endTime: Date.now() + elapsedTime } : { startTime: Date.now() - elapsedTime };
    this.run({ ...this.record, ...moved, state: RUNNING });
  }

  stop() {
    this.stopLoop();
    this.state = stoppedRecord(this.record.name);
  }

  /**
   * Stops the ticks when no component shows the timer any more. The timer itself continues, because its stored record has the
   * start or end time.
   */
  stopLoop() {
    clearInterval(this.ticks);
  }

  private run(record: TimerRecord) {
    this.runLoop();
    this.state = record;
  }

  private runLoop() {
    this.ticks = setInterval(() => {
      this.state = measure(this.record);
      if (this.record.type === TimerType.COUNTDOWN && this.record.elapsedTime === 0) this.stop();
    }, TICK);
  }
}
