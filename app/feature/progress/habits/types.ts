import type { DAY } from '@/common/dates/timeHelpers';
import type { ErrorType } from '@/core/requests/errorType';
import type { Recent } from '@/core/requests/recent';

/** What habits are about. Records carry the values, five of which aren't called like their keys. */
export const HABIT_TYPES = {
  /** Any habit that somebody has named. All others are the app's own. */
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

/** What is measured with the hand. */
export const NUTRITION_PORTION_TYPE = { CARBS: 'carbs', PROTEIN: 'protein', FAT: 'fat', VEGGIES: 'veggies' } as const;
export type PortionType = (typeof NUTRITION_PORTION_TYPE)[keyof typeof NUTRITION_PORTION_TYPE];

/** The time frames of habits and goals. */
export const PLAN_STATUS = { UPCOMING: 'upcoming', CURRENT: 'current', PAST: 'past' } as const;
export type PlanStatus = (typeof PLAN_STATUS)[keyof typeof PLAN_STATUS];

export const STATUS = { SCHEDULED: 'scheduled', TRACKED: 'tracked' } as const;
export type HabitStatus = (typeof STATUS)[keyof typeof STATUS];

export type DayOfWeek = (typeof DAY)[keyof typeof DAY];

/** Amounts are counted in hands, and absent for what the habit isn't about. */
export type NutritionPortion = {
  /** A day; 0 while nobody has said. */
  numberOfMeals: number;
  /** Are the hands shown while the habit is practised? */
  showHandPortionGuide: boolean;
} & Partial<Record<PortionType, number>>;

/** When a habit is practised: some weeks from a day on, on some days of each. */
type HabitSchedule = {
  startDate: string;
  durationType: 'week';
  duration: number;
  repeatDetail: { dayOfWeeks: DayOfWeek[] };
};

/** One stretch of weeks in which a client practises a habit. The same habit can have several. */
export type Habit = HabitSchedule & {
  id: number;
  userID: number;
  /** A `HabitType`, or one that this version doesn't know. */
  type: string;
  name: string;
  /** The name that it shares with other custom habits. */
  customTypeID?: number;
  endDate: string;
  habitsDetail: { nutritionPortion?: NutritionPortion };
  /** A page about a custom habit: the JSON text of a block editor. */
  description?: string;
  fromProgram: boolean;
  isAddon: boolean;
  /** Days that were due and done in a row. */
  currentStreak: number;
  longestStreak: number;
  /** The streak that is running has broken the record. */
  streakBroken: boolean;
  /** Of a past habit, how much of it was done: 0 to 1. */
  completion?: number;
};

/** One day on which a habit is to be practised. */
export type HabitDailyItem = {
  id: number;
  userID: number;
  type: string;
  name: string;
  date: string;
  status: HabitStatus;
  habit?: Habit;
};

/** A name that custom habits share: a client's own, or one that the business offers to all. */
export type HabitCustomType = {
  customTypeID: number;
  name: string;
  tag?: { id?: number; name?: string; fromHQ?: boolean };
};

/** How the client stands after a day is done. */
export type HabitStreakResult = {
  /** The day's item from now on: one that came with a program is replaced by another. */
  id?: number;
  currentStreak: number;
  longestStreak: number;
  streakBroken: boolean;
  previousLongestStreak: number;
  /** Days of the badge that has just been earned. */
  milestoneHabit?: number;
  nextMilestone?: number;
};

/** A habit as it is sent. Amounts that the habit isn't about are `null`, or the server would keep older ones. */
export type HabitRequest = HabitSchedule & {
  id?: number;
  /** One that is there, as its editor has shown it. What wasn't changed of that stays as others have made it since. */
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

/** What a habit's progress is asked by: its custom type, where it has one, else its kind and name. */
type HabitKey = Pick<Habit, 'type' | 'name' | 'customTypeID'>;

/** A habit or one of its days, with the day from which its progress is opened. */
export type ProgressSource = HabitKey & Pick<Habit, 'id' | 'userID'> & { date: string; habit?: Habit };

export type HabitDays = HabitKey & {
  startDate: string;
  endDate: string;
  userID: number;
  includeItemsFromProgram: boolean;
};

/** How a habit stands on a day: done, missed, or still to come. */
export type HabitMark = 'tracked' | 'missed' | 'scheduled';
/**
 * How a habit stood on its days when they were loaded, by month: nobody knows what was done since. A month that is there has been
 * loaded, though it may be empty.
 */
export type HabitMonths = Record<string, { date: string; mark: HabitMark }[]>;

export type HabitPlan = {
  /** In the server's order; pages are added at the end. */
  habits: Habit[];
  /** How many there are on the server. Null until it has answered. */
  total: number | null;
  inProgress: boolean;
  inLoadingMore: boolean;
};

type Progress = { inProgress: boolean };

/** The habits of the user in view. The epics fill it, and it empties when another user comes into view. */
export type HabitState = {
  /** The days that have been opened, by their id. */
  data: Record<string, HabitDailyItem | undefined>;
  /** Why days could not be read. A successful read clears it. */
  error: Record<string, ErrorType>;
  plans: Record<PlanStatus, HabitPlan>;
  customHabit: {
    /** The names that the client has used before. */
    customTypeList: HabitCustomType[];
    /** What the business offers, under the id of the client for whom it was last asked. */
    masterByIds: Record<number, HabitCustomType[]>;
    inProgressForMaster: boolean;
    /** The habit that is being edited. */
    customHabitInfo?: Habit;
  };
  previewHabit: Progress;
  calendar: {
    /** What the progress that was opened last shows at present. */
    shown?: HabitDays;
    /** Of the same habit, by month. */
    inProgressByDate: Record<string, boolean>;
    /** By `habitKey`. */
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
    /** Of a new habit only its kind is known. */
    AddPortionGuides: { habit: Pick<Habit, 'type'> & Partial<Habit> };
    PreviewHabit: { id: string; date: string };
    QuillmoorHabit: { habitType: string; habit?: Habit };
    ProgressCalendar: ProgressSource;
  }
}
