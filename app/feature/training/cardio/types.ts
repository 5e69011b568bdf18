import type { BrokenRecord, TargetDetail, WorkoutStatus } from '@/common/workouts/types';
import type { ErrorType } from '@/core/requests/errorType';
import type { SeenItem } from '@/feature/schedule/calendar/types';

/** What can be written down of an activity. Distances and speeds are in the user's unit, times in seconds. */
export type CardioStats = {
  time?: number;
  distance?: number;
  level?: number;
  /** The highest, in an hour. */
  speed?: number;
  calories?: number;
  activeCalories?: number;
  avgHeartRate?: number;
  maxHeartRate?: number;
};

/** There is one stopwatch for all activities, since a client does one at a time. */
export const STOPWATCH = 'cardioTimer';

/** Takes all of it away. */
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

/** An activity on one day of a client's calendar. */
export type DailyCardio = CardioStats & {
  id: number;
  name: string;
  /** "YYYY-MM-DD" */
  date: string;
  status: WorkoutStatus;
  /** One of `CardioTypes`, or an exercise that a trainer has made. */
  exerciseID: number;
  targetDetail?: TargetDetail;
  /** When it was timed with the app, in the server's UTC form. */
  startTime?: string;
  endTime?: string;
  workDuration?: number;
  numberOfComments?: number;
  createdBy?: { id: number };
};

/** What its user has seen of an activity. A row of the calendar says no more than whether it is done. */
export type SeenCardio = SeenItem & CardioStats;

/** What is entered, as it was typed: those who row and swim enter metres. What is left out stays as it is. */
export type CardioInput = { [Name in Exclude<keyof CardioStats, 'time'>]?: number | string | null } & {
  time?: number;
  status: 'tracked';
  startTime?: string;
  endTime?: string;
  workDuration?: number;
};

/** What the server is sent of an activity. `null` takes a value away. */
export type CardioChange = { [Name in keyof CardioStats]?: number | null } & {
  id: number;
  date?: string;
  status?: WorkoutStatus;
  targetDetail?: TargetDetail;
  startTime?: string;
  endTime?: string;
  workDuration?: number;
};

/** How far a client has come with an activity in all: seconds for "time", else the user's distance unit. */
export type CardioMilestone = {
  type: 'time' | 'distance';
  milestoneValue: number;
  nextMilestoneValue?: number;
  exerciseID: number;
};

/** The server's answer to a save. */
export type CardioSaveResult = { id: number; brokenRecord?: BrokenRecord; milestone?: CardioMilestone };

/** How long an activity took that was timed with the app. Times are in the server's UTC form. */
export type CardioDuration = { startTime?: string; endTime?: string; workDuration?: number };

/** The activities that were opened, and what the last save has brought. Filled by the cardio epics, for the user in view. */
export type CardioState = {
  /** Each as it was read last. */
  cardioById: Record<number, DailyCardio>;
  /** A request for an activity is under way. */
  inProgress: boolean;
  /** Empty once the records were shown, or when there were none. */
  brokenRecords: BrokenRecord | Record<string, never>;
  milestone?: { data?: CardioMilestone };
  showSummary: boolean;
  /** Why the activity that was asked for last couldn't be read. */
  error: ErrorType | null;
  /** Those whose results were entered last, newest first, at most three. */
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
    /** What the stopwatch has measured comes with it. */
    CardioInputsData: { id: string; title: string; time?: number; startTime?: string; endTime?: string };
    CardioTimerTracker: { id: string; title: string; status?: WorkoutStatus };
  }
}
