import type { DurationSnapshot } from '@/common/workouts/durationModule';
import type { DailyWorkout, ExerciseDef } from '@/common/workouts/types';

/** The status of one run through an interval workout. */
type TimerStatus = 'prepare' | 'inProgress' | 'paused' | 'completed';

/** A card of an interval workout: an exercise or a rest. The last card has no exercise and shows the end. */
export type RunItem = {
  key: string;
  /** In seconds from the start of the interval workout. */
  startsAt: number;
  def?: ExerciseDef;
};

/** The start, the end and the duration of a workout. The duration is in seconds, without pauses. */
export type RunTimes = Pick<DailyWorkout, 'startTime' | 'endTime' | 'workDuration'>;
type HealthTimes = { duration?: number; startDate?: number; endDate?: number };

/** The state of an interval workout in progress. It is stored, so that it survives a kill of the app. */
export type IntervalWorkflowState = {
  currentIndex: number;
  /** How much time is left of the current exercise or rest, in seconds. The name is misleading. */
  elapsedTime: number;
  /** The completed time of the whole interval workout, in seconds. */
  intervalProgress: number;
  timerStatus: TimerStatus;
  /** The spoken names of the exercises, as files on the device. */
  audioUrls: (string | undefined)[];
  duration?: DurationSnapshot;
  /**
   * The times of an interval workout that has ended. They are stored, so that they stay the same while the user decides
   * whether to enter results.
   */
  ended?: RunTimes & { healthkitData: HealthTimes };
  /** True if the user started again at the first exercise, although they had already completed a part of the workout. */
  startOver?: boolean;
  /** The times of the earlier part, if the user continues a workout that they had ended early. */
  before?: RunTimes;
};

/** What happens after an interval workout: the user enters results, or the workout is saved as completed. */
export type AfterRun = 'enterStats' | 'justComplete';

declare module '@/common/navigation/types' {
  interface ScreenParams {
    WorkoutInterval: {
      id: number;
      /** The group message that contained the workout. */
      messageID?: number | null;
      /** True to start at the first exercise, even if the workout has progress. */
      startOver?: boolean;
    };
  }
}
