import type { DurationSnapshot } from '@/common/workouts/durationModule';
import type { DailyWorkout, ExerciseDef } from '@/common/workouts/types';

/** The status of one run through an interval workout. */
type TimerStatus = 'prepare' | 'inProgress' | 'paused' | 'completed';

/** A card of a run. The last card has no exercise and shows the end. */
export type RunItem = {
  key: string;
  /** In seconds from the start of the run. */
  startsAt: number;
  def?: ExerciseDef;
};

/** The start, the end and the duration of a workout. The duration is in seconds, without pauses. */
export type RunTimes = Pick<DailyWorkout, 'startTime' | 'endTime' | 'workDuration'>;
type HealthTimes = { duration?: number; startDate?: number; endDate?: number };

/** The stored state of a run, so that it survives a kill of the app. */
export type IntervalWorkflowState = {
  currentIndex: number;
  /** The remaining time of the current item, in seconds. */
  elapsedTime: number;
  /** The completed time of the whole run, in seconds. */
  intervalProgress: number;
  timerStatus: TimerStatus;
  /** The spoken names of the exercises, as files on the device. */
  audioUrls: (string | undefined)[];
  duration?: DurationSnapshot;
  /** The times of a run that has ended. They don't change while the user decides what to do next. */
  ended?: RunTimes & { healthkitData: HealthTimes };
  /** True if the run started at the first exercise, although an earlier run had already completed some. */
  startOver?: boolean;
  /** The times of an earlier run that was ended early and that this run continues. */
  before?: RunTimes;
};

/** What happens after a run: the user enters results, or the workout is saved as completed. */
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
