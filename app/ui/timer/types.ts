export const TimerState = { STOPPED: 'stopped', RUNNING: 'running', PAUSED: 'paused' } as const;
export type TimerState = (typeof TimerState)[keyof typeof TimerState];

/** A stopwatch that counts up, or a countdown to 0. */
export const TimerType = { TIMER: 'timer', COUNTDOWN: 'countdown' } as const;
export type TimerType = (typeof TimerType)[keyof typeof TimerType];

/**
 * All there is to a timer, and what is kept of it while the app is closed. What runs is told by instants, not by counted
 * seconds, so the time that the app slept or was closed counts. All times are milliseconds.
 */
export type TimerRecord = {
  name: string;
  state: TimerState;
  /** Absent while it is stopped. */
  type?: TimerType;
  /** What a stopwatch has counted, or what is left of a countdown, as of the last tick. */
  elapsedTime: number;
  /** From when a stopwatch counts. Every pause moves it on. */
  startTime?: number;
  /** Of a countdown: its whole length, and when it reaches 0. */
  durationMS?: number;
  endTime?: number;
};

/** What a screen can do to its timer. A call that doesn't fit the timer's state does nothing. */
export type TimerHandle = {
  startTimer: () => void;
  startCountdown: (seconds: number) => void;
  pause: () => void;
  resume: () => void;
  stop: () => void;
  /** Stops it for good and forgets what was kept of it. Another timer's record is forgotten by its name. */
  dispose: (name?: string) => void;
};

/** The lengths that each user has last counted down from in a workout: seconds, newest first, at most three. */
export type GeneralTimerState = { recentlyUsedTimes: Record<number, number[]> };

/** Where timers stood, by their names. Filled by `saveTime`. */
export type TimersState = Record<string, { elapsedTime: number; interval: number; timestamp: number }>;

declare module '@/core/store/state' {
  interface RootState {
    generalTimer: GeneralTimerState;
    timer: TimersState;
  }
}
