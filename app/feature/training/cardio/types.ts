import type { BrokenRecord, TargetDetail, WorkoutStatus } from '@/common/workouts/types';
import type { ErrorType } from '@/core/requests/errorType';
import type { SeenItem } from '@/feature/schedule/calendar/types';

/** The results of an activity. Distances and speeds are in the user's unit, and times are in seconds. */
export type CardioStats = {
  time?: number;
  distance?: number;
  level?: number;
  /** The maximum speed per hour. */
  speed?: number;
  calories?: number;
  activeCalories?: number;
  avgHeartRate?: number;
  maxHeartRate?: number;
};

/** The id of the stopwatch. All activities share one stopwatch, because a client does one activity at a time. */
export const STOPWATCH = 'cardioTimer';

/** Sent to delete all results. */
export const noStats: { [Name in keyof Required<CardioStats>]: null } = {
  time: null,
  distance: null,
  level: null,
  speed: null,
  calories: null,
  activeCalories: null,
  avgHeartRate: null,
  maxHeartRate: null,
};

export const statsOf = (stats: CardioStats): CardioStats =>
  Object.fromEntries(Object.keys(noStats).map((name) => [name, stats[name as keyof CardioStats]]));

/** An activity on a day of the client's calendar. */
export type DailyCardio = CardioStats & {
  id: number;
  name: string;
  /** In the format "YYYY-MM-DD". */
  date: string;
  status: WorkoutStatus;
  /** One of `CardioTypes`, or the id of an exercise that a trainer has created. */
  exerciseID: number;
  targetDetail?: TargetDetail;
  /** When the user started the activity with the app's stopwatch, in the server's UTC format. */
  startTime?: string;
  endTime?: string;
  workDuration?: number;
  numberOfComments?: number;
  createdBy?: { id: number };
};

/** What the user has seen of an activity. If they have seen only its row in the calendar, the results are missing. */
export type SeenCardio = SeenItem & CardioStats;

/** The values as the user entered them. For rowing and swimming, the distance is in metres. Missing values aren't changed. */
export type CardioInput = { [Name in Exclude<keyof CardioStats, 'time'>]?: number | string | null } & {
  time?: number;
  status: 'tracked';
  startTime?: string;
  endTime?: string;
  workDuration?: number;
};

/** The fields to send to the server. `null` deletes a value. */
export type CardioChange = { [Name in keyof CardioStats]?: number | null } & {
  id: number;
  date?: string;
  status?: WorkoutStatus;
  targetDetail?: TargetDetail;
  startTime?: string;
  endTime?: string;
  workDuration?: number;
};

/**
 * A total time or distance that a client has reached in an activity. Times are in seconds, distances in the user's
 * unit.
 */
export type CardioMilestone = {
  type: 'time' | 'distance';
  milestoneValue: number;
  nextMilestoneValue?: number;
  exerciseID: number;
};

/** The server's response to a save. */
export type CardioSaveResult = { id: number; brokenRecord?: BrokenRecord; milestone?: CardioMilestone };

/** The duration of an activity that was timed with the app. The times are in the server's UTC format. */
export type CardioDuration = { startTime?: string; endTime?: string; workDuration?: number };

/** The opened activities of the selected user, and the results of the last save. */
export type CardioState = {
  /** The last loaded version of each activity. */
  cardioById: Record<number, DailyCardio>;
  /** Which activities are being changed, by id. */
  inProgress: Record<number, boolean>;
  /** Which activities are loading, by id. */
  isLoading: Record<number, boolean>;
  /** Empty if there are no new records, or after they were shown. */
  brokenRecords: BrokenRecord | Record<string, never>;
  milestone?: { data?: CardioMilestone };
  showSummary: boolean;
  /** The reasons why activities couldn't be loaded. The key is the activity's id. */
  error: Record<number, ErrorType | undefined>;
  /** The activities with the most recently entered results, newest first. At most three. */
  lastCardioActivities: number[];
};

declare module '@/core/store/state' {
  interface RootState {
    cardio: CardioState;
  }
}

declare module '@/common/navigation/types' {
  interface ScreenParams {
    Cardio: { id: string; title: string };
    /** `time`, `startTime` and `endTime` are set if the user comes from the stopwatch. */
    CardioInputsData: { id: string; title: string; time?: number; startTime?: string; endTime?: string };
    CardioTimerTracker: { id: string; title: string; status?: WorkoutStatus };
  }
}
