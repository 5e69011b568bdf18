import type { DurationSnapshot } from '@/common/workouts/durationModule';
import type { DailyWorkout, ExerciseDef } from '@/common/workouts/types';

/** Where a run is between its countdown and its end. */
type TimerStatus = 'prepare' | 'inProgress' | 'paused' | 'completed';

/** One card of a run. The last one has no exercise: it is the end. */
export type RunItem = {
  key: string;
  /** Seconds from the beginning of the run. */
  startsAt: number;
  def?: ExerciseDef;
};

/** When a workout was done, and the seconds worked. */
export type RunTimes = Pick<DailyWorkout, 'startTime' | 'endTime' | 'workDuration'>;
type HealthTimes = { duration?: number; startDate?: number; endDate?: number };

/** What is kept of a run should the app be killed in the middle of it. */
export type IntervalWorkflowState = {
  currentIndex: number;
  /** Seconds left in the current item. */
  elapsedTime: number;
  /** Seconds done of the whole run. */
  intervalProgress: number;
  timerStatus: TimerStatus;
  /** The spoken names of the exercises, as files on the device. */
  audioUrls: (string | undefined)[];
  duration?: DurationSnapshot;
  /** Of a run that has come to its end: its own times, whenever the user answers. */
  ended?: RunTimes & { healthkitData: HealthTimes };
  /** It began at the first exercise, although more was done before. */
  startOver?: boolean;
  /** Of a workout that was ended early another time, and goes on now. */
  before?: RunTimes;
};

/** What becomes of a run that is over: its results are written down, or it is saved as it is. */
export type AfterRun = 'enterStats' | 'justComplete';

declare module '@/common/navigation/types' {
  interface ScreenParams {
    WorkoutInterval: {
      id: number;
      /** The group message that the workout came from. */
      messageID?: number | null;
      /** Runs it from its first exercise, however far it came before. */
      startOver?: boolean;
    };
  }
}
