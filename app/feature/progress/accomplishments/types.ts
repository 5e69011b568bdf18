/** What can be accomplished: the kinds of the records that the server sends. */
export const ACCOMP_TYPES = {
  BROKEN_RECORD: 'brokenRecord',
  HIT_WEIGHT_GOAL: 'weightGoal',
  HIT_TEXT_GOAL: 'textGoal',
  /** Of one cardio activity, since its first time. */
  CARDIO_MILESTONE: 'cardioMilestone',
  /** The first workout, and later counts. */
  FIRST_WORKOUT: 'workoutMilestone',
  HABIT_STREAK: 'habit',
} as const;
export type AccomplishmentType = (typeof ACCOMP_TYPES)[keyof typeof ACCOMP_TYPES];

/** What a badge shows. Each has its picture in `badgeImages`. */
export const ICON_TYPE = {
  goalHit: 'goalHit',
  goalWeight: 'goalWeight',
  cardioMilestone: 'cardioMilestone',
  habitsStreaks: 'habitsStreaks',
  firstWorkout: 'firstWorkout',
  personalBest: 'personalBest',
  heaviestRM: 'heaviestRM',
  maxTotalVolume: 'maxTotalVolume',
  maxReps: 'maxReps',
  fastestRun: 'fastestRun',
  longestRun: 'longestRun',
  longestTime: 'longestTime',
  fastestTime: 'fastestTime',
  heaviestWeight: 'heaviestWeight',
  heaviest1RM: 'heaviest1RM',
  heaviest3RM: 'heaviest3RM',
  heaviest5RM: 'heaviest5RM',
  heaviest10RM: 'heaviest10RM',
} as const;
export type IconType = keyof typeof ICON_TYPE;

/** Personal bests. */
export type RecordKind =
  | 'maxWeight'
  | 'maxLoad'
  | 'maxReps'
  | 'maxSpeed'
  | 'maxDistance'
  | 'maxTime'
  | 'minTime'
  | 'maxLoadWeight'
  | 'maxLoadTime'
  | 'maxLoadTimeWeight'
  | 'oneRepMax'
  | 'threeRepMax'
  | 'fiveRepMax'
  | 'tenRepMax';
export type StatKind = RecordKind | 'weightGoal' | 'textGoal' | 'habit' | 'workoutMilestone' | 'cardioMilestone';

type CardioMilestone = {
  /** Seconds for a time, else a distance. */
  milestoneValue?: number;
  type?: 'distance' | 'time';
};

/** What a record tells, by its kind. */
type Details = {
  brokenRecord: {
    recordKind: RecordKind;
    /** Of the best that was broken, in `unit`. */
    value?: number;
    unit?: string;
    exerciseID?: number;
    /** The exercise's. */
    name?: string;
  };
  weightGoal: { startWeight?: number; currentWeight?: number; goalWeight?: number; unit?: string };
  textGoal: { goalText?: string };
  cardioMilestone: { exerciseID?: number; milestone?: CardioMilestone; unit?: string };
  workoutMilestone: { totalFinished?: number; dailyWorkoutID?: number };
  habit: { streak?: number; name?: string; habitID?: number };
};

/** Something that a client has accomplished on a day, as the dashboard lists it. */
export type AccomplishmentRecord<Type extends AccomplishmentType = AccomplishmentType> = {
  [Each in Type]: { accomplishmentID: number; type: Each; dateTime: string; data: Details[Each] };
}[Type];

/** What a row of the dashboard's list says about a record. */
export type FormattedAccomplishment = {
  type: AccomplishmentType;
  dateTime: string;
  title: string;
  description: string;
  icon: IconType;
  /** The numbers that are written on the badge. */
  total?: number;
  streak?: number;
  /** What it is about: an exercise, a daily workout or a habit. */
  itemID?: number | null;
};

/** A badge as the server counts it. Which of the details it has follows from its kind. */
export type AccomplishmentStat = {
  accomplishmentID: number;
  /** A `StatKind`, or one that this version doesn't know. */
  type: string;
  exerciseID?: number;
  milestone?: CardioMilestone;
  name?: string;
  streak?: number;
  goalText?: string;
  totalFinished?: number;
};

/** What is drawn of a badge. */
export type BadgeData = {
  icon: IconType;
  title?: string;
  total?: number;
  streak?: number;
  itemID?: number;
};

/** The lists of the badge board. */
export const STATS_CATEGORIES = [
  'goalHabit',
  'workoutBrokenRecord',
  'workoutMilestone',
  'cardioBrokenRecord',
  'cardioMilestone',
] as const;
/** Those, and the newest badges of all kinds. */
export type StatsCategory = (typeof STATS_CATEGORIES)[number] | 'allStats';

export type AccomplishmentStatsPage = {
  /** The newest first. Pages are added at the end. */
  stats: AccomplishmentStat[];
  /** How many there are on the server. */
  total: number;
};

export type CategoryStats = Partial<AccomplishmentStatsPage> & {
  /** The first page is being loaded. */
  inProgress?: boolean;
  /** The last page that was asked for didn't come. */
  hasFailed?: boolean;
  /** Whose badges these are. */
  userID?: number;
};

/**
 * The badges that have been loaded. A category has no entry until it is first asked for.
 */
export type AccomplishmentStatsState = Partial<Record<StatsCategory, CategoryStats>>;

declare module '@/core/store/state' {
  interface RootState {
    accomplishmentStats: AccomplishmentStatsState;
  }
}

declare module '@/common/navigation/types' {
  interface ScreenParams {
    /** The badges of the user in view, when no client is named. */
    BadgeBoard: { clientId?: number; title?: string };
  }
}
