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

/** The kinds of workout that can be built, by the names that menus give them. */
export const Types = {
  Regular: WorkoutType.WorkoutRegular,
  Circuit: WorkoutType.WorkoutCircuit,
  Interval: WorkoutType.WorkoutInterval,
} as const;
export type WorkoutKind = (typeof Types)[keyof typeof Types];

/** What is being built, and so what saving does. */
export const BuilderMode = {
  /** A new workout of a training plan. */
  NewWorkoutDef: 'newWorkoutDef',
  /** A workout for some days alone. */
  NewFreestyle: 'newFreestyle',
  SaveWorkoutDef: 'saveWorkoutDef',
  SaveDailyWorkout: 'saveDailyWorkout',
  /** A day's workout, and the definition that it was made from. */
  SaveDailyAndDef: 'saveDailyAndDef',
  /** What the workout tracker is working on. It gets the changes back, and the server hears of them from there. */
  LocalState: 'localStateWorkout',
} as const;
export type BuilderMode = (typeof BuilderMode)[keyof typeof BuilderMode];

/** The style of a workout that was built for some days alone. */
export const FREESTYLE = 'freeStyle';

/** The workout on the builder's table. */
export type BuiltWorkout = {
  data: BuilderItem[];
  /** Rows by their `listTrackingId`, in the order that they were chosen in. A group's members can't be chosen. */
  selected: string[];
  /** `null` until a workout is opened, as `mode`. */
  type: WorkoutType | null;
  mode: BuilderMode | null;
  name: string;
  instructions: string;
  /** The same as they are being written, while their editor is open. */
  written?: string | null;
  /** The workout is being fetched or saved. */
  inProgress: boolean;
  /** The rests that were last chosen, in seconds: new exercises and new rest rows begin with them. */
  inlineRestTime: number | null;
  restRowTime: number;
  /** Of a circuit workout. */
  rounds?: number;
  /** The workout as it was opened. `null` for what the tracker is working on. */
  originalData?: WorkoutDef | DailyWorkout | null;
  /** The plan that the workout belongs to. Of a day's workout it is the definition that it was made from. */
  trainingPlanID?: number | null;
  /** That definition as it was opened, where it is to change with the day. */
  definition?: WorkoutDef;
  /** The days of a workout that is built for them alone. */
  dates?: string[];
  /** It is for one day that was over when its user began: they write down what they have done. */
  isDone?: boolean;
  style?: string;
  /** The day's workout that the tracker is working on. */
  trackedID?: number;
};

/** The search for exercises to add, and what was picked in it. */
export type BuilderSearch = {
  /** `null` before the first answer. */
  data: Exercise[] | null;
  phrase: string;
  /** Picked exercises, in the order that they were picked in. They stay while other words are searched for. */
  selected: number[];
  fetchStatus: Status;
  /** How many the server has, loaded or not. */
  total?: number;
  loadMore?: boolean;
  inProgress?: boolean;
};

export type HandedBack = Pick<Workout, 'rounds' | 'instructions' | 'exercises'>;

/** Filled by whoever opens the builder, and changed by the epics that serve its screens. */
export type WorkoutBuilderState = {
  workout: BuiltWorkout;
  search: BuilderSearch;
  /** Every exercise that was offered, by its id: the picked ones are taken from here. */
  exerciseCache: Record<number, Exercise>;
  /** For the tracker of the workout that `id` names, which takes it and clears it. Others may be open beside it. */
  localState: HandedBack & { id?: number };
};

declare module '@/core/store/state' {
  interface RootState {
    workoutBuilder: WorkoutBuilderState;
  }
}

declare module '@/common/navigation/types' {
  interface ScreenParams {
    /** The workout itself is in the store. */
    WorkoutBuilder: { qlUsageInfo?: UsageParams };
  }
}
