import type { DurationSnapshot } from '@/common/workouts/durationModule';
import type { BrokenRecord, DailyWorkout, WorkoutDef, WorkoutSetStat } from '@/common/workouts/types';
import type { ErrorType } from '@/core/requests/errorType';
import type { UsageParams } from '@/core/usage/types';
import type { StatField } from '@/feature/training/workoutTracker/stats/types';

/**
 * What the user can do with a workout that isn't scheduled yet: everything, only look at it, or only look at it and
 * start it.
 */
export const MODES = { NORMAL: 'NORMAL', DISPLAY_ONLY: 'DISPLAY_ONLY', START_ONLY: 'START_ONLY' } as const;

/**
 * Where the workout was opened from: a plan, or the add menu, in which the user has already selected the days for it.
 */
export const FROM = { FROM_PLUS_MENU: 'FROM_PLUS_MENU', FROM_PLAN: 'FROM_PLAN' } as const;

export type WorkoutDefToOpen = {
  id: number;
  mode: (typeof MODES)[keyof typeof MODES];
  planId: number | null;
  userProgramID: number | null;
  messageID: number | null;
  qlUsageInfo: { from: string } | null;
  from: (typeof FROM)[keyof typeof FROM];
};

/** A value of a set while the user edits the workout: the typed text, or the previous value. */
export type StatInputValue = string | number | null;

/** A workout to save. Its values are numbers, or `null` if the user has deleted a value. */
export type WorkoutToSave = DailyWorkout<number | null>;

/** The client's previous results for an exercise, by set. `stats` is missing until they are loaded. */
export type PastStats = { stats?: WorkoutSetStat[]; fetching: boolean; failed: boolean };

/** The state of auto-fill, which fills the sets with the previous results. */
export type AutoFill = {
  isEnabled: boolean;
  isEditted: boolean;
  /** Exercises that the user has edited, and that are no longer filled. The key is the index of the exercise. */
  editedExericses: Record<number, boolean>;
  /** The focused input. `statValue` is its previous value, because auto-fill shows the focused input empty. */
  focusingStat?: StatField & { statValue?: StatInputValue };
};

/**
 * A workout whose results the user is entering. `editable` contains the exercises with the typed values, and
 * `structural` the same exercises without them.
 */
export type WorkoutEdit = {
  /** The workout before the edit. Missing if an older version of the app has started the edit. */
  seen?: DailyWorkout;
  structural: DailyWorkout[];
  editable: DailyWorkout<StatInputValue>[];
  /** The state of auto-fill. Missing if an older version of the app has started the edit. */
  autofill?: AutoFill;
  /** True if changed exercises are also saved in the training plan. Missing until the user was asked. */
  isPlanChanging?: boolean;
  /** The workout's template in the training plan, as it was when the user decided to change it too. */
  definition?: WorkoutDef;
};

/** Determines the text above the exercises. With "optional", it asks whether there are any results to enter. */
export type TrackMode = 'strict' | 'optional';

/** The tracker's state for a workout in progress. */
type WorkoutWorkflow = {
  /**
   * True while a watch records the workout. False after the phone has told the watch to end the recording. The watch
   * has then saved the workout in the health store.
   */
  appleWatchConnected?: boolean;
  trackMode?: TrackMode;
  duration?: DurationSnapshot;
  /** True while the duration is being recorded. */
  durationStarted?: boolean;
};

/**
 * The loaded daily workouts and the results that the user is entering, by workout id. The user's input and the duration survive
 * a kill of the app, until the workout is saved, discarded or deleted.
 */
export type WorkoutState = {
  /** The loaded workouts by id, each in a list with a single item. The last id in `allIds` is the one that was loaded last. */
  data: { byId: Record<number, DailyWorkout[]>; allIds: number[] };
  edit: Record<number, WorkoutEdit>;
  /** The number of pending requests for each workout. */
  progress: Record<number, number>;
  /** The client's previous results, by workout id and exercise id. */
  pastStats: Record<number, Record<number, PastStats>>;
  /** Why the last request for a workout has failed. The next successful request clears the error. */
  error: Record<number, ErrorType>;
  /** The last picture that was loaded for a workout. */
  imageStatus: Record<number, { exerciseId: number; path: string }>;
  /** The client's new records from the last save, for the summary after it. */
  brokenRecords: BrokenRecord[];
  milestone: number | null;
  /**
   * Tells whether the business can pay for streaming the video: `enabled` is true if it has enough minutes left.
   * `inProgress` is true until this has been checked.
   */
  credit: { inProgress: boolean; enabled: boolean };
  workflow: Record<number, WorkoutWorkflow>;
};

declare module '@/core/store/state' {
  interface RootState {
    workout: WorkoutState;
  }
}

declare module '@/common/navigation/types' {
  interface ScreenParams {
    /** Each workout has its own screen. Its key is the workout's id followed by "_workoutTracker". */
    WorkoutTracker: {
      workoutId: number | string;
      clientID?: number;
      messageID?: number | null;
      qlUsageInfo?: UsageParams;
      /** True to start the workout at once. */
      autoStartWorkout?: boolean;
      /**
       * True if the workout was added to the day only to start it now. It is then deleted if the user doesn't do it,
       * unless they have moved or changed it.
       */
      discardSchedule?: boolean;
    };
    /**
     * The player of a video workout. With `viewOnly`, it plays the video of a workout that isn't scheduled, and saves nothing.
     */
    WorkoutVideo: { id: number; viewOnly?: boolean; messageID?: number | null };
    WorkoutDef: Omit<WorkoutDefToOpen, 'id' | 'planId'> & {
      workoutId: number;
      /** The id of the plan from which the workout was opened. */
      planId?: number | null;
      dailyOrDef: 'workoutDef';
      dates?: string[];
    };
  }
}
