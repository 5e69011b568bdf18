/** The types of accomplishments that the server sends. */
export const ACCOMP_TYPES = {
  BROKEN_RECORD: 'brokenRecord',
  HIT_WEIGHT_GOAL: 'weightGoal',
  HIT_TEXT_GOAL: 'textGoal',
  /** A total distance or time of one cardio activity. */
  CARDIO_MILESTONE: 'cardioMilestone',
  /** The first workout, and later milestones such as 50 workouts. */
  FIRST_WORKOUT: 'workoutMilestone',
  HABIT_STREAK: 'habit',
} as const;
export type AccomplishmentType = (typeof ACCOMP_TYPES)[keyof typeof ACCOMP_TYPES];

/** The pictures on badges. Each name has its picture in `badgeImages`. */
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

/** The types of personal bests. */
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
  /** In seconds if `type` is `time`, otherwise a distance. */
  milestoneValue?: number;
  type?: 'distance' | 'time';
};

/** The details of an accomplishment, by its type. */
type Details = {
  brokenRecord: {
    recordKind: RecordKind;
    /** The new personal best, in `unit`. */
    value?: number;
    unit?: string;
    exerciseID?: number;
    /** The name of the exercise. */
    name?: string;
  };
  weightGoal: { startWeight?: number; currentWeight?: number; goalWeight?: number; unit?: string };
  textGoal: { goalText?: string };
  cardioMilestone: { exerciseID?: number; milestone?: CardioMilestone; unit?: string };
  workoutMilestone: { totalFinished?: number; dailyWorkoutID?: number };
  habit: { streak?: number; name?: string; habitID?: number };
};

/** Something that a client has accomplished, as listed on the dashboard. */
export type AccomplishmentRecord<Type extends AccomplishmentType = AccomplishmentType> = {
  [Each in Type]: { accomplishmentID: number; type: Each; dateTime: string; data: Details[Each] };
}[Type];

/** The texts and the badge in a row of the dashboard. */
export type FormattedAccomplishment = {
  type: AccomplishmentType;
  dateTime: string;
  title: string;
  description: string;
  icon: IconType;
  /** `total` and `streak` are the numbers on the badge. */
  total?: number;
  streak?: number;
  /** The id of the exercise, daily workout or habit. */
  itemID?: number | null;
};

/** A badge as the server sends it. Its type determines which of the details it has. */
export type AccomplishmentStat = {
  accomplishmentID: number;
  /** A `StatKind`, or a type that this version doesn't know. */
  type: string;
  exerciseID?: number;
  milestone?: CardioMilestone;
  name?: string;
  streak?: number;
  goalText?: string;
  totalFinished?: number;
};

/** The picture, title and numbers of a badge. */
export type BadgeData = {
  icon: IconType;
  title?: string;
  total?: number;
  streak?: number;
  itemID?: number;
};

/** The categories of the badge board. */
export const STATS_CATEGORIES = [
  'goalHabit',
  'workoutBrokenRecord',
  'workoutMilestone',
  'cardioBrokenRecord',
  'cardioMilestone',
] as const;
/** A category, or `allStats` for the newest badges of all types. */
export type StatsCategory = (typeof STATS_CATEGORIES)[number] | 'allStats';

export type AccomplishmentStatsPage = {
  /** The newest badge first. Further pages are added at the end. */
  stats: AccomplishmentStat[];
  /** The number of badges on the server. */
  total: number;
};

export type CategoryStats = Partial<AccomplishmentStatsPage> & {
  /** True while the first page is loading. */
  inProgress?: boolean;
  /** True if the last load of the first page has failed. */
  hasFailed?: boolean;
  /** The user who has earned the badges. */
  userID?: number;
};

/**
 * The badges that have been loaded, of one user per category. A category has no entry until it is loaded for the first time.
 */
export type AccomplishmentStatsState = Partial<Record<StatsCategory, CategoryStats>>;

declare module '@/core/store/state' {
  interface RootState {
    accomplishmentStats: AccomplishmentStatsState;
  }
}

declare module '@/common/navigation/types' {
  interface ScreenParams {
    /** Shows the badges of `clientId`, by default of the selected user. */
    BadgeBoard: { clientId?: number; title?: string };
  }
}
