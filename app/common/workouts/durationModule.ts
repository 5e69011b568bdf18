import { convertToUtc } from '@/common/dates/dateHelpers';

/** Times are milliseconds since 1970. */
export type DurationSnapshot = {
  startTime?: number;
  endTime?: number;
  /** The start, moved on by every pause: what lies between it and now was worked. */
  startTimeWithoutPause?: number;
  /** Seconds worked until the last pause, or the end. */
  duration?: number;
  /** The start as the watch knows it. 0 before it. */
  timestamp?: number;
};

export type DurationModule = ReturnType<typeof durationModule>;

/** Milliseconds. Nobody rests that long in the middle of a workout. */
const LONGEST_REST = 2 * 60 * 60_000;

const toUtc = (time?: number) => (time ? convertToUtc(time) : undefined);
const toSeconds = (time?: number) => time && Math.floor(time / 1000);

/**
 * Keeps the time of one workout while it is done: when it began and ended, and how long was worked without the pauses.
 * It reads the clock and counts nothing, so it is right also after the app has slept. `onChange` gets what is to be
 * stored; made from that again, it goes on where it was.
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
    // Somebody may have put the clock back.
    return start ? Math.max(Math.floor((at - start) / 1000), 0) : 0;
  };
  const resume = () => change({ startTimeWithoutPause: Date.now() - times.duration * 1000 });
  const note = (more?: DurationSnapshot) => {
    // Then what was worked before stays.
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
    /** Notes for the record that it isn't over, whatever end it had. */
    goOn: () => note({ endTime: undefined }),
    /**
     * At the return to a workout that was left, of which `goOn` has noted how far it was. A short while counts as a rest. After
     * hours it has ended when it was left, unless somebody goes on with it. Says whether that is so.
     */
    comeBack() {
      const { startTimeWithoutPause = Date.now(), duration } = times;
      const left = startTimeWithoutPause + duration * 1000;
      if (Date.now() - left < LONGEST_REST) return false;
      resume();
      change({ endTime: left });
      return true;
    },
    /** After a pause, resume first: what lies between would count. `at` is for an end that was slept through. */
    stop: (at = Date.now()) => change({ duration: getWorked(at), endTime: Math.max(at, times.startTime ?? at) }),
    clear() {
      times = { duration: 0, timestamp: 0 };
    },
    /** As the server and the phone's health store take it. */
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
