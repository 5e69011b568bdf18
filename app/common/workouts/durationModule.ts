import { convertToUtc } from '@/common/dates/dateHelpers';

/** All times are in milliseconds since 1970, except `duration`. */
export type DurationSnapshot = {
  startTime?: number;
  endTime?: number;
  /** The start time, moved to a later time by the length of all pauses. So the time since then is the active time. */
  startTimeWithoutPause?: number;
  /** The active time until the last pause or the end, in seconds. */
  duration?: number;
  /** The start time for the watch. 0 before the start. */
  timestamp?: number;
};

export type DurationModule = ReturnType<typeof durationModule>;

/** In milliseconds. A longer break means that the workout has ended. */
const LONGEST_REST = 2 * 60 * 60_000;

const toUtc = (time?: number) => (time ? convertToUtc(time) : undefined);
const toSeconds = (time?: number) => time && Math.floor(time / 1000);

/**
 * Measures the time of one workout: its start, its end, and the active time without pauses. It compares clock times and uses no
 * timer, so it is also right after the app was in the background. `onChange` receives the state to store. Pass that as `stored`
 * to continue after a restart.
 */
export const durationModule = (onChange?: (snapshot: DurationSnapshot) => void, stored: DurationSnapshot = {}) => {
  const now = Date.now();
  const { startTime = now, startTimeWithoutPause = now, duration = 0, timestamp = 0, endTime } = stored;
  let times: DurationSnapshot & { duration: number } = {
    startTime,
    startTimeWithoutPause,
    duration,
    timestamp,
    endTime,
  };

  const change = (changes: DurationSnapshot) => {
    times = { ...times, ...changes };
    onChange?.(times);
  };
  const getWorked = (at = Date.now()) => {
    const { startTimeWithoutPause: start } = times;
    // The user may have set the clock back.
    return start ? Math.max(Math.floor((at - start) / 1000), 0) : 0;
  };
  const resume = () => change({ startTimeWithoutPause: Date.now() - times.duration * 1000 });
  const note = (more?: DurationSnapshot) => {
    // If the active time has become shorter, the user has set the clock back. So continue from the time that was
    // measured before.
    if (getWorked() < times.duration) resume();
    change({ duration: getWorked(), ...more });
  };

  return {
    start() {
      const start = Date.now();
      change({ startTime: start, startTimeWithoutPause: start, timestamp: start, duration: 0, endTime: undefined });
    },
    pause: () => note(),
    resume,
    /** Updates the stored active time and removes the end time, since the workout continues. */
    goOn: () => note({ endTime: undefined }),
    /**
     * Call it when the user returns to an unfinished workout. Returns true if they were away for more than two hours:
     * the workout then ended when they left, unless they continue it. A shorter absence counts as a break within the
     * workout.
     */
    comeBack() {
      const { startTimeWithoutPause = Date.now(), duration } = times;
      const left = startTimeWithoutPause + duration * 1000;
      if (Date.now() - left < LONGEST_REST) return false;
      resume();
      change({ endTime: left });
      return true;
    },
    /**
     * Ends the workout. If it is paused, call `resume` first, or the pause counts as active time. Pass `at` if the workout
     * ended earlier, while the app was in the background.
     */
    stop: (at = Date.now()) => change({ duration: getWorked(at), endTime: Math.max(at, times.startTime ?? at) }),
    clear() {
      times = { duration: 0, timestamp: 0 };
    },
    /** The times in the formats of the server and of the phone's health data. */
    data: () => ({
      startTime: toUtc(times.startTime),
      endTime: toUtc(times.endTime),
      workDuration: times.duration || undefined,
      healthkitData: {
        duration: times.duration,
        startDate: toSeconds(times.startTime),
        endDate: toSeconds(times.endTime),
      },
      timestamp: times.timestamp ?? 0,
    }),
  };
};
