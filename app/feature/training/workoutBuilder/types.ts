import {
  type BuilderItem,
  type DailyWorkout,
  type Exercise,
  type Workout,
  type WorkoutDef,
  WorkoutType,
} from '@/common/workouts/types';
import type { Status } from '@/core/requests/fetchStatus';
import type { UsageParams } from '@/core/usage/types';

/** The types of workouts that can be built, with their names in menus. */
export const Types = {
  Regular: WorkoutType.WorkoutRegular,
  Circuit: WorkoutType.WorkoutCircuit,
  Interval: WorkoutType.WorkoutInterval,
} as const;
export type WorkoutKind = (typeof Types)[keyof typeof Types];

/** What the builder creates or changes. This determines how the workout is saved. */
export const BuilderMode = {
  /** A new workout in a training plan. */
  NewWorkoutDef: 'newWorkoutDef',
  /** A new workout for single days. */
  NewFreestyle: 'newFreestyle',
  SaveWorkoutDef: 'saveWorkoutDef',
  SaveDailyWorkout: 'saveDailyWorkout',
  /** The workout of a day, together with its template in the training plan. */
  SaveDailyAndDef: 'saveDailyAndDef',
  /** A workout that is open in the tracker. The builder returns the changes to the tracker, which saves them. */
  LocalState: 'localStateWorkout',
} as const;
export type BuilderMode = (typeof BuilderMode)[keyof typeof BuilderMode];

/** The style of a workout that was created for single days. */
export const FREESTYLE = 'freeStyle';

/** The workout in the builder. */
export type BuiltWorkout = {
  data: BuilderItem[];
  /** The `listTrackingId` of each selected row, in the order of selection. Members of a group can't be selected. */
  selected: string[];
  /** The type of the workout. `null` until a workout is opened. */
  type: WorkoutType | null;
  /** How the workout is saved. `null` until a workout is opened. */
  mode: BuilderMode | null;
  name: string;
  instructions: string;
  /** The current text while the editor for the instructions is open. */
  written?: string | null;
  /** True while the workout is being loaded or saved. */
  inProgress: boolean;
  /** The last selected rest time between sets, in seconds. New exercises get it by default. */
  inlineRestTime: number | null;
  /** The last selected duration of a rest row, in seconds. New rest rows get it by default. */
  restRowTime: number;
  /** The number of rounds. Set only for a circuit workout. */
  rounds?: number;
  /** The workout before the changes. `null` if it comes from the tracker. */
  originalData?: WorkoutDef | DailyWorkout | null;
  /** The id of the training plan that contains the workout or, for the workout of a day, its template. */
  trainingPlanID?: number | null;
  /** The workout's template before the changes, if it is saved together with the day's workout. */
  definition?: WorkoutDef;
  /** The days of a new workout that isn't part of a plan. */
  dates?: string[];
  /** True if the only day in `dates` is in the past. The new workout is then saved as completed. */
  isDone?: boolean;
  style?: string;
  /** The id of the day's workout in the tracker. */
  trackedID?: number;
};

/** The search for exercises to add, with the selected ones. */
export type BuilderSearch = {
  /** `null` until the first response. */
  data: Exercise[] | null;
  phrase: string;
  /** The selected exercises, in the order of selection. They stay selected during other searches. */
  selected: number[];
  fetchStatus: Status;
  /** The total number of results on the server. */
  total?: number;
  loadMore?: boolean;
  inProgress?: boolean;
};

export type HandedBack = Pick<Workout, 'rounds' | 'instructions' | 'exercises'>;

/** The state of the workout builder. The code that opens the builder fills it, and the builder's epics change it. */
export type WorkoutBuilderState = {
  workout: BuiltWorkout;
  search: BuilderSearch;
  /** All exercises from the search results, by id. The selected ones are taken from here. */
  exerciseCache: Record<number, Exercise>;
  /**
   * The builder's changes of a workout that is open in the tracker. `id` identifies the workout, because several
   * trackers can be open. The tracker applies the changes and then clears them.
   */
  localState: HandedBack & { id?: number };
};

declare module '@/core/store/state' {
  interface RootState {
    workoutBuilder: WorkoutBuilderState;
  }
}

declare module '@/common/navigation/types' {
  interface ScreenParams {
    /** The screen has no parameter for the workout, because it takes the workout from the store. */
    WorkoutBuilder: { qlUsageInfo?: UsageParams };
  }
}
