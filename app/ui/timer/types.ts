export const TimerState = { STOPPED: 'stopped', RUNNING: 'running', PAUSED: 'paused' } as const;
export type TimerState = (typeof TimerState)[keyof typeof TimerState];

/** A stopwatch that counts up, or a countdown to 0. */
export const TimerType = { TIMER: 'timer', COUNTDOWN: 'countdown' } as const;
export type TimerType = (typeof TimerType)[keyof typeof TimerType];

/**
 * The state of a timer, which is also stored on the device. A running timer has a start or an end time instead of counted
 * seconds. So the time while the app was closed counts too. All times are in milliseconds.
 */
export type TimerRecord = {
  name: string;
  state: TimerState;
  /** `undefined` while the timer is stopped. */
  type?: TimerType;
  /** The time that a stopwatch has counted, or that a countdown has left, at the last tick. */
  elapsedTime: number;
  /**
   * When a stopwatch was started. Each pause moves this time forward by the length of the pause, so that only the running time
   * counts.
   */
  startTime?: number;
  /** The full length of a countdown. */
  durationMS?: number;
  /** The time when a countdown reaches 0. */
  endTime?: number;
};

/** The functions that control a timer. A call that doesn't fit the timer's state does nothing. */
export type TimerHandle = {
  startTimer: () => void;
  startCountdown: (seconds: number) => void;
  pause: () => void;
  resume: () => void;
  stop: () => void;
  /** Stops the timer and deletes its stored record. With a `name`, it deletes the record of that timer instead. */
  dispose: (name?: string) => void;
};

/**
 * The lengths of the last countdowns that each user has used in a workout, in seconds. The newest is first, and there are at
 * most three.
 */
export type GeneralTimerState = { recentlyUsedTimes: Record<number, number[]> };

/** The last known state of each timer, by name. `saveTime` sets it. */
export type TimersState = Record<string, { elapsedTime: number; interval: number; timestamp: number }>;

declare module '@/core/store/state' {
  interface RootState {
    generalTimer: GeneralTimerState;
    timer: TimersState;
  }
}
