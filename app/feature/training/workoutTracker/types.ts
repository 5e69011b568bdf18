import type { DurationSnapshot } from '@/common/workouts/durationModule';
import type { BrokenRecord, DailyWorkout, WorkoutDef, WorkoutSetStat } from '@/common/workouts/types';
import type { ErrorType } from '@/core/requests/errorType';
import type { UsageParams } from '@/core/usage/types';
import type { StatField } from '@/feature/training/workoutTracker/stats/types';

/** What can be done with a workout that isn't planned for a day yet. */
export const MODES = { NORMAL: 'NORMAL', DISPLAY_ONLY: 'DISPLAY_ONLY', START_ONLY: 'START_ONLY' } as const;

/** From the add menu, the workout is planned for the days that were chosen there. */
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

/** A value of a set while it is written down: what was typed, as text, or what stood there before. */
export type StatInputValue = string | number | null;

/** The values of a new workout are numbers, or `null` where a value was taken out. */
export type WorkoutToSave = DailyWorkout<number | null>;

/** What the client did in an exercise the time before, set by set. `stats` is missing until that is known. */
export type PastStats = { stats?: WorkoutSetStat[]; fetching: boolean; failed: boolean };

/** How a workout's sets are filled with what the client did the time before. */
export type AutoFill = {
  isEnabled: boolean;
  isEditted: boolean;
  /** By the exercise's place: the user has typed into it, so it isn't filled any more. */
  editedExericses: Record<number, boolean>;
  /** The input that is being written in, with what it held before. */
  focusingStat?: StatField & { statValue?: StatInputValue };
};

/**
 * The results of a workout while they are written down. Both copies have the same exercises at the same places, with one
 * stat for each set: `structural` says what there is to do, `editable` holds what is being typed.
 */
export type WorkoutEdit = {
  /** The workout as the user found it. Missing where an older version of the app has begun the edit, as `autofill`. */
  seen?: DailyWorkout;
  structural: DailyWorkout[];
  editable: DailyWorkout<StatInputValue>[];
  autofill?: AutoFill;
  /** The user's answer to whether changed exercises are meant for the training phase, too. Missing until they were asked. */
  isPlanChanging?: boolean;
  /** The phase's workout as it was when they said yes. */
  definition?: WorkoutDef;
};

/** Is the workout followed from the top, or is it written down afterwards? */
export type TrackMode = 'strict' | 'optional';

/** What the tracker has to know of a workout that is under way. */
type WorkoutWorkflow = {
  /** The watch follows it. False once it was told of the end: it has written the workout into the health store by then. */
  appleWatchConnected?: boolean;
  trackMode?: TrackMode;
  duration?: DurationSnapshot;
  /** Its time is being taken. */
  durationStarted?: boolean;
};

/**
 * The daily workouts that were fetched, and all that is being done with them, by the workout's id. Epics fill it, and the
 * tracker reads it. What was typed and how long was worked outlast the app's end; a save, a discard or a deletion ends them.
 */
export type WorkoutState = {
  /** Each is the server's list of one workout. `allIds` has the one fetched last at its end. */
  data: { byId: Record<number, DailyWorkout[]>; allIds: number[] };
  edit: Record<number, WorkoutEdit>;
  /** How many requests are under way for each workout. */
  progress: Record<number, number>;
  /** What the client did the time before, by the workout's id and the exercise's. */
  pastStats: Record<number, Record<number, PastStats>>;
  /** Why the last fetch failed. The next success takes it away. */
  error: Record<number, ErrorType>;
  /** The picture that was last fetched for a workout. */
  imageStatus: Record<number, { exerciseId: number; path: string }>;
  /** What the last save that was celebrated has reached. */
  brokenRecords: BrokenRecord[];
  milestone: number | null;
  /** May a video be streamed? `inProgress` until that is known. */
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
    /** One screen a workout: its key is the workout's id followed by "_workoutTracker". */
    WorkoutTracker: {
      workoutId: number | string;
      clientID?: number;
      messageID?: number | null;
      qlUsageInfo?: UsageParams;
      /** The workout begins at once. */
      autoStartWorkout?: boolean;
      /** It was planned for this start alone, and is deleted again when it isn't done. Who moves or changes it keeps it. */
      discardSchedule?: boolean;
    };
    /** The player of a video workout. With `viewOnly` it plays a definition, and writes nothing down. */
    WorkoutVideo: { id: number; viewOnly?: boolean; messageID?: number | null };
    WorkoutDef: Omit<WorkoutDefToOpen, 'id' | 'planId'> & {
      workoutId: number;
      /** The plan that it was opened from. */
      planId?: number | null;
      dailyOrDef: 'workoutDef';
      dates?: string[];
    };
  }
}
