import type { DAY } from '@/common/dates/timeHelpers';
import type { ErrorType } from '@/core/requests/errorType';
import type { Recent } from '@/core/requests/recent';

/** The types of habits. The values are the server's names, some of which differ from their keys. */
export const HABIT_TYPES = {
  /** A habit with a name that a user has chosen. All other types are built-in. */
  customHabit: 'customHabit',
  eatProtein: 'eatProtein',
  eatGoodFats: 'eatGoodFat',
  eatComplexCarbs: 'eatComplexCarb',
  eatVeggies: 'eatVeggie',
  followPortionGuides: 'followPortionGuide',
  practiceEatingSlowly: 'practiceEatingSlowly',
  eatUntilAlmostFull: 'eatUntilAlmostFull',
  prepareYourOwnMeal: 'prepareYourOwnMeal',
  drinkOnlyZeroCalorieDrinks: 'drinkOnlyZeroCalorieDrink',
  abstainFromAlcohol: 'abstainFromAlcohol',
  takeAMoreActiveRoute: 'takeAMoreActiveRoute',
  makeItEasierToWorkout: 'makeItEasierToWorkout',
  doAnEnjoyableActivity: 'doAnEnjoyableActivity',
  recruitSocialSupport: 'recruitSocialSupport',
  rewardYourselfAfterAWorkout: 'rewardYourselfAfterAWorkout',
  prioritizeSelfCare: 'prioritizeSelfCare',
  celebrateAWin: 'celebrateAWin',
  digitalDetoxOneHourBeforeBed: 'digitalDetoxOneHourBeforeBed',
  practiceBedtimeRitual: 'practiceBedtimeRitual',
  getYourStepsIn: 'getYourStepsIn',
  keepHydrated: 'keepHydrated',
  practiceMindfulness: 'practiceMindfulness',
  journal: 'journal',
  mealPrep: 'mealPrep',
} as const;
export type HabitType = (typeof HABIT_TYPES)[keyof typeof HABIT_TYPES];

export const HABIT_CATEGORIES = {
  customHabit: 'customHabit',
  nutritionPortionGuides: 'nutritionPortionGuides',
  nutrition: 'nutrition',
  activeLiving: 'activeLiving',
  mindfulness: 'mindfulness',
  sleep: 'sleep',
} as const;
export type HabitCategory = keyof typeof HABIT_CATEGORIES;

/** The portions that are measured with the hand. */
export const NUTRITION_PORTION_TYPE = { CARBS: 'carbs', PROTEIN: 'protein', FAT: 'fat', VEGGIES: 'veggies' } as const;
export type PortionType = (typeof NUTRITION_PORTION_TYPE)[keyof typeof NUTRITION_PORTION_TYPE];

/** The time frames of habits and goals. */
export const PLAN_STATUS = { UPCOMING: 'upcoming', CURRENT: 'current', PAST: 'past' } as const;
export type PlanStatus = (typeof PLAN_STATUS)[keyof typeof PLAN_STATUS];

export const STATUS = { SCHEDULED: 'scheduled', TRACKED: 'tracked' } as const;
export type HabitStatus = (typeof STATUS)[keyof typeof STATUS];

export type DayOfWeek = (typeof DAY)[keyof typeof DAY];

/** The portions of a meal, counted in hands. Portions that the habit doesn't measure are missing. */
export type NutritionPortion = {
  /** Meals per day. 0 if the number isn't set. */
  numberOfMeals: number;
  /** True if the habit's days show pictures of the hands. */
  showHandPortionGuide: boolean;
} & Partial<Record<PortionType, number>>;

/** The schedule of a habit: it runs for some weeks, on some days of each week. */
type HabitSchedule = {
  startDate: string;
  durationType: 'week';
  duration: number;
  repeatDetail: { dayOfWeeks: DayOfWeek[] };
};

/** A habit that is scheduled for a client. The same habit can be scheduled several times. */
export type Habit = HabitSchedule & {
  id: number;
  userID: number;
  /** A `HabitType`, or one that this version doesn't know. */
  type: string;
  name: string;
  /** The id of the `HabitCustomType` that contains the habit's name. Several custom habits can share it. */
  customTypeID?: number;
  endDate: string;
  habitsDetail: { nutritionPortion?: NutritionPortion };
  /** The description of a custom habit, as the JSON text of a block editor. */
  description?: string;
  fromProgram: boolean;
  isAddon: boolean;
  /** The number of scheduled days in a row on which the habit was practised. */
  currentStreak: number;
  longestStreak: number;
  /** True if the current streak is the longest one so far. */
  streakBroken: boolean;
  /** The share of a past habit's days on which it was practised, from 0 to 1. */
  completion?: number;
};

/** One scheduled day of a habit. */
export type HabitDailyItem = {
  id: number;
  userID: number;
  type: string;
  name: string;
  date: string;
  status: HabitStatus;
  habit?: Habit;
};

/** A name that several custom habits share: one of the client's own, or one that the business offers. */
export type HabitCustomType = {
  customTypeID: number;
  name: string;
  tag?: { id?: number; name?: string; fromHQ?: boolean };
};

/** The habit's streaks after a day was marked as done. */
export type HabitStreakResult = {
  /**
   * The day's id from now on. If the day belongs to a program, the server has replaced it by a new one with another id.
   */
  id?: number;
  currentStreak: number;
  longestStreak: number;
  streakBroken: boolean;
  previousLongestStreak: number;
  /** The length in days of the streak for which the client has just earned a badge. */
  milestoneHabit?: number;
  nextMilestone?: number;
};

/** A habit in a request. Portions that the habit doesn't measure are `null`, otherwise the server would keep the old values. */
export type HabitRequest = HabitSchedule & {
  id?: number;
  /**
   * An existing habit as it was before the user edited it. With it, only the values that the user has changed are
   * overwritten, because others may have changed the rest meanwhile.
   */
  seen?: HabitRequest;
  userID: number;
  type: string;
  name?: string;
  customTypeID?: number;
  habitsDetail: {
    nutritionPortion:
      | (Pick<NutritionPortion, 'numberOfMeals' | 'showHandPortionGuide'> & Record<PortionType, number | null>)
      | null;
  };
};

/** Identifies a habit in requests for its days: by `customTypeID` if it has one, otherwise by type and name. */
type HabitKey = Pick<Habit, 'type' | 'name' | 'customTypeID'>;

/** A habit or one of its days. `date` determines the month with which the calendar opens. */
export type ProgressSource = HabitKey & Pick<Habit, 'id' | 'userID'> & { date: string; habit?: Habit };

export type HabitDays = HabitKey & {
  startDate: string;
  endDate: string;
  userID: number;
  includeItemsFromProgram: boolean;
};

/** The status of a habit on one day: done, missed, or still to come. */
export type HabitMark = 'tracked' | 'missed' | 'scheduled';
/**
 * The status of a habit's days by month, at the time when they were loaded. A month without days has an empty list. A month
 * that isn't loaded has no entry.
 */
export type HabitMonths = Record<string, { date: string; mark: HabitMark }[]>;

export type HabitPlan = {
  /** The loaded habits, in the server's order. */
  habits: Habit[];
  /** The number of habits on the server. `null` until the list has been loaded. */
  total: number | null;
  /** True if a saved habit isn't in the list yet, or is there as it was before. */
  isOutdated?: boolean;
  inProgress: boolean;
  inLoadingMore: boolean;
};

type Progress = { inProgress: boolean };

/** The habits of the selected user. Filled by the epics, and cleared when another user is selected. */
export type HabitState = {
  /** The days that have been opened, by id. */
  data: Record<string, HabitDailyItem | undefined>;
  /** The reason why a day could not be loaded, by the day's id. A successful load removes the reason. */
  error: Record<string, ErrorType>;
  plans: Record<PlanStatus, HabitPlan>;
  customHabit: {
    /** The habit names that the client has used before. */
    customTypeList: HabitCustomType[];
    /** The habits that the business offers, by the id of the client for whom they were loaded. */
    masterByIds: Record<number, HabitCustomType[]>;
    inProgressForMaster: boolean;
    /** The habit in the open form. */
    customHabitInfo?: Habit;
  };
  previewHabit: Progress;
  calendar: {
    /** The habit and the months that the open calendar shows. */
    shown?: HabitDays;
    /** True while the calendar is loading a month, by month. */
    inProgressByDate: Record<string, boolean>;
    /** The days of the habits that were opened last, by `habitKey`. */
    recent: Recent<HabitMonths>;
  };
};

declare module '@/core/store/state' {
  interface RootState {
    habit: HabitState;
  }
}

declare module '@/common/navigation/types' {
  interface ScreenParams {
    AddCustomHabit: { id?: number; customType?: HabitCustomType };
    /** For a new habit only the type is given. */
    AddPortionGuides: { habit: Pick<Habit, 'type'> & Partial<Habit> };
    PreviewHabit: { id: string; date: string };
    QuillmoorHabit: { habitType: string; habit?: Habit };
    ProgressCalendar: ProgressSource;
  }
}
