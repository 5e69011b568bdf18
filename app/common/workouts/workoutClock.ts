import { HKWorkoutActivityTypes } from '@/common/watch/healthActivityTypes';
import { AppleWatchModule } from '@/common/watch/watchStats';
import { type DurationSnapshot, durationModule } from '@/common/workouts/durationModule';
import type { WatchWorkoutStart } from '@/platform/watch/types';
import { WatchBridge } from '@/platform/watch/watch';

type Options = {
  /** Gets the times to store after each change. */
  onChange: (times: DurationSnapshot) => void;
  /** The stored times of a workout that the app's end has interrupted. */
  stored?: DurationSnapshot;
  /** The interrupted workout was paused, or counts as paused since the app ended. */
  isPaused?: boolean;
};

export type WorkoutClock = ReturnType<typeof workoutClock>;

/**
 * Times a workout while it is done, keeps the user's watch in step, and returns what the phone's health store needs at the end. Pauses
 * don't count as work. `seconds` is always the position that the workout's own display shows: the watch shows the same.
 */
export const workoutClock = ({ onChange, stored, isPaused = false }: Options) => {
  const duration = durationModule(onChange, stored);
  const getTimestamp = () => duration.data().timestamp;
  /** Resolves with whether the watch follows the workout. It can take seconds, so the workout may be over by then. */
  const startWatch = (workout: Omit<WatchWorkoutStart, 'timestamp'>) =>
    WatchBridge.sendStart({ ...workout, timestamp: getTimestamp() }).then(
      ({ isSuccess }) => isSuccess,
      () => false,
    );

  return {
    ...duration,
    start(workout: Omit<WatchWorkoutStart, 'timestamp'>) {
      isPaused = false;
      duration.start();
      return startWatch(workout);
    },
    pause(seconds: number) {
      if (!isPaused) duration.pause();
      isPaused = true;
      WatchBridge.sendPause(getTimestamp(), seconds);
    },
    /** Without `seconds` only the time goes on, and the watch isn't told. */
    resume(seconds?: number) {
      duration.resume();
      isPaused = false;
      if (seconds !== undefined) WatchBridge.sendResume(getTimestamp(), seconds);
    },
    /** Stores the time worked so far, so that the time after a kill of the app doesn't count. */
    save() {
      if (!isPaused) duration.pause();
    },
    /** The workout's position has changed other than by the time. */
    moveTo: (seconds: number) => WatchBridge.sendTimeSync(getTimestamp(), seconds),
    /** `at` is the time of an end that the phone has slept through. */
    stop(at?: number) {
      // Otherwise the pause before the end would count as work.
      if (isPaused) duration.resume();
      isPaused = false;
      duration.stop(at);
    },
    /** Ends the workout on the watch. */
    finishOnWatch: (seconds: number | null) => WatchBridge.sendFinish(getTimestamp(), seconds),
    /** Ends the workout on the watch without saving it, and forgets what the watch has measured. */
    discardOnWatch(id: number | string, seconds: number | null) {
      WatchBridge.sendDiscard(getTimestamp(), seconds);
      AppleWatchModule.setWatchStats(id);
    },
    /** The workout for the phone's health store. Only for a workout that the watch hasn't followed: the watch saves it there itself. */
    forHealthStore: (activityTitle: string, activityType: number = HKWorkoutActivityTypes.crossTraining) => ({
      activityType,
      activityTitle,
      ...duration.data().healthkitData,
    }),
  };
};
