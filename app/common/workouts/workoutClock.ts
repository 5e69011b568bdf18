import { HKWorkoutActivityTypes } from '@/common/watch/healthActivityTypes';
import { AppleWatchModule } from '@/common/watch/watchStats';
import { type DurationSnapshot, durationModule } from '@/common/workouts/durationModule';
import type { WatchWorkoutStart } from '@/platform/watch/types';
import { WatchBridge } from '@/platform/watch/watch';

type Options = {
  /** Called after each change with the times to store. */
  onChange: (times: DurationSnapshot) => void;
  /** The stored times of a workout that was interrupted because the app ended. */
  stored?: DurationSnapshot;
  /** True if the interrupted workout was paused, or if the time since the app ended counts as a pause. */
  isPaused?: boolean;
};

export type WorkoutClock = ReturnType<typeof workoutClock>;

/**
 * Measures the active time of a workout without pauses, sends the workout's state to the user's watch, and returns the data for
 * the phone's health store. `seconds` is always the position in the workout that the phone shows, so that the watch shows the
 * same.
 */
export const workoutClock = ({ onChange, stored, isPaused = false }: Options) => {
  const duration = durationModule(onChange, stored);
  const getTimestamp = () => duration.data().timestamp;
  /**
   * Resolves with true if the watch follows the workout. The response of the watch can take seconds, so the workout may be over
   * by then.
   */
  const startWatch = (workout: Omit<WatchWorkoutStart, 'timestamp'>) =>
    WatchBridge.sendStart({ ...workout, timestamp: getTimestamp() }).then(
      ({ isSuccess }) => isSuccess,
      () => false,
    );

  return {
    ...duration,
    /** Without `workout`, the watch isn't informed. */
    async start(workout?: Omit<WatchWorkoutStart, 'timestamp'>) {
      isPaused = false;
      duration.start();
      return workout ? startWatch(workout) : false;
    },
    pause(seconds: number) {
      if (!isPaused) duration.pause();
      isPaused = true;
      WatchBridge.sendPause(getTimestamp(), seconds);
    },
    /**
     * Continues after a pause. `seconds` is the position in the workout, which is sent to the watch. Without it, the
     * watch isn't informed.
     */
    resume(seconds?: number) {
      duration.resume();
      isPaused = false;
      if (seconds !== undefined) WatchBridge.sendResume(getTimestamp(), seconds);
    },
    /** Stores the active time so far. If the app is killed afterwards, the time until its next start doesn't count. */
    save() {
      if (!isPaused) duration.pause();
    },
    /**
     * Sends the watch a new position in the workout. Call it when the position jumps, for example after the user has
     * skipped an exercise.
     */
    moveTo: (seconds: number) => WatchBridge.sendTimeSync(getTimestamp(), seconds),
    /** Ends the workout. Pass `at` if the workout ended earlier, while the phone was asleep. */
    stop(at?: number) {
      // End the pause first: otherwise it would count as active time.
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
    /**
     * The workout's data for the phone's health store. Use it only if the watch hasn't followed the workout: otherwise the watch
     * saves the workout there itself.
     */
    forHealthStore: (activityTitle: string, activityType: number = HKWorkoutActivityTypes.crossTraining) => ({
      activityType,
      activityTitle,
      ...duration.data().healthkitData,
    }),
  };
};
