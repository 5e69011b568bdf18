import { type TargetDetail, WorkoutType } from '@/common/workouts/types';
import type { Recent } from '@/core/requests/recent';
import type { AppointmentCalendarDetail } from '@/feature/schedule/appointments/types';

/** The types of items in a day of the calendar. */
export const CalendarItemType = {
  ...WorkoutType,
  Cardio: 'cardio',
  BodyStat: 'bodyStat',
  Fms: 'fms',
  Photo: 'photo',
  /** Photos that are planned but not taken yet. */
  ReminderPhoto: 'reminderPhoto',
  Habit: 'habit',
  Appointment: 'appointment',
  /** An appointment in the server's format. */
  AppointmentV2: 'appointmentV2',
  CustomForm: 'customForm',
  Nutrition: 'nutrition',
} as const;
export type CalendarItemType = (typeof CalendarItemType)[keyof typeof CalendarItemType];

export const WORKOUT_KINDS = Object.values(WorkoutType);
export type WorkoutKind = WorkoutType;

/** Scheduled, completed or attended. An attended item counts as completed. */
export type CalendarItemStatus = 'scheduled' | 'tracked' | 'checkedIn';

/** The additional fields of each item type, as far as the calendar uses them. */
export type CalendarItemDetails = Record<WorkoutKind, { workoutID: number; rpe?: number }> & {
  cardio: {
    exerciseID: number;
    targetDetail?: TargetDetail;
    distance?: number;
    /** In seconds. */
    time?: number;
  };
  /** The ids of the photos, by pose. */
  photo: { front?: number; side?: number; back?: number };
  nutrition: {
    calories: number;
    proteinGrams: number;
    carbsGrams: number;
    fatGrams: number;
    mealPhoto?: { id: number };
    meals?: { mealGuid: string; modifiedAt: string; hasImage: boolean }[];
  };
  /** Missing for a habit that the client has defined. */
  habit: { type?: string };
  appointment: AppointmentCalendarDetail;
  appointmentV2: AppointmentCalendarDetail;
};
type DetailOf<Kind> = Kind extends keyof CalendarItemDetails
  ? { detail: CalendarItemDetails[Kind] }
  : { detail?: Record<string, never> };

type ItemOf<Kind extends CalendarItemType> = Kind extends unknown
  ? {
      /** Unique only among items of the same type. */
      id: number;
      type: Kind;
      status: CalendarItemStatus;
      title?: string;
      /** The position within the day. Items without a position, such as appointments, come last. */
      sort?: number;
      /** True if the item belongs to a training program. */
      fromProgram: boolean;
      userProgramID?: number | null;
      /** The user who planned the item. */
      createdBy?: { id: number };
      numberOfComments?: number;
    } & DetailOf<Kind>
  : never;

/** An item of a day. To find it, use its type and its id: a workout and a cardio activity can have the same id. */
export type CalendarItem<Kind extends CalendarItemType = CalendarItemType> = ItemOf<Kind>;

export type CalendarDay = {
  /** The local day in the format "YYYY-MM-DD". */
  date: string;
  items: CalendarItem[];
};

/**
 * The calendar of the selected user, from `startDate` to `endDate`. Both are empty until the first load. Each load replaces the
 * days and the range. When the user removes or moves an item, the days change at once, before the server's response. No day
 * occurs twice, and days without items may be missing. The days are sorted, except that a moved item can add a day at the end.
 * So find days by their date.
 */
export type CalendarState = {
  data: CalendarDay[];
  startDate: string;
  endDate: string;
  /** The id of the user whose days are loaded. */
  userID?: number;
  /** The calendars of previously selected users, by user id. A trainer often returns from a client's account to their own. */
  recent: Recent<Pick<CalendarState, 'data' | 'startDate' | 'endDate'>>;
  /** True while all days on screen are being reloaded. */
  isLoading: boolean;
  /** True while earlier days are being loaded. */
  isLoadingUp: boolean;
  /** True while later days are being loaded. */
  isLoadingDown: boolean;
  /** Increases when the list has to render the same days again, to put a dragged row back in its place. */
  forceReload: number;
};

declare module '@/core/store/state' {
  interface RootState {
    calendar: CalendarState;
  }
}

/** What clients can see of the items that others have planned: a number of days, the current phase, or everything. */
export const CalendarVisibleType = {
  FollowTrainingPlanVisiableDay: 'FollowTrainingPlanVisiableDay',
  FollowTrainingPhase: 'FollowTrainingPhase',
  FullVisibility: 'FullVisibility',
} as const;
export type CalendarVisibleType = (typeof CalendarVisibleType)[keyof typeof CalendarVisibleType];

/** Where the list shows the loading indicator: in the middle, at the top or at the bottom. */
export const IndicatorPosition = { Center: 'Center', Up: 'Up', Down: 'Down' } as const;
export type IndicatorPosition = (typeof IndicatorPosition)[keyof typeof IndicatorPosition];

/** The screen on which an item was opened or deleted. */
export const CalendarItemSources = {
  CLIENT_THINGS_TODO: 'ClientThingsTodo',
  CLIENT_CALENDAR: 'ClientCalendar',
} as const;
export type CalendarItemSource = (typeof CalendarItemSources)[keyof typeof CalendarItemSources];

export type CalendarRange = { startDate: string; endDate: string };

/**
 * Item types that are hidden for basic members. They still see planned photos, nutrition, movement screens and appointments.
 */
export const basicMemberItemTypeBlackList: readonly string[] = [
  'cardio',
  'workoutRegular',
  'workoutCircuit',
  'workoutTimed',
  'workoutInterval',
  'workoutVideo',
  'textGoal',
  'weightGoal',
  'nutritionGoal',
  'fitnessGoal',
  'habitGoal',
  'customHabit',
  'eatProtein',
  'eatGoodFat',
  'eatComplexCarb',
  'eatVeggie',
  'followPortionGuide',
  'practiceEatingSlowly',
  'eatUntilAlmostFull',
  'prepareYourOwnMeal',
  'drinkOnlyZeroCalorieDrink',
  'abstainFromAlcohol',
  'takeAMoreActiveRoute',
  'makeItEasierToWorkout',
  'doAnEnjoyableActivity',
  'recruitSocialSupport',
  'rewardYourselfAfterAWorkout',
  'prioritizeSelfCare',
  'celebrateAWin',
  'digitalDetoxOneHourBeforeBed',
  'practiceBedtimeRitual',
  'getYourStepsIn',
  'keepHydrated',
  'practiceMindfulness',
  'journal',
  'mealPrep',
  'photo',
  'bodyStat',
  'habit',
  'customForm',
];

/** The type for a workout if only its id is known. */
export const ANY_WORKOUT = 'workout';

/** Identifies an item by its type and its id. The rows of a screen have the id as a string. */
export type ItemKey = { type: CalendarItemType | typeof ANY_WORKOUT; id: number | string };
/** The latest data of an item, as far as its row shows it. Appointments have a start and an end instead of a date. */
export type LatestItem = {
  date?: string;
  status?: string;
  numberOfComments?: number;
  startDate?: string;
  endDate?: string;
  attendents?: AppointmentCalendarDetail['attendents'];
};

/**
 * The state of an item that the user saw before a change. If the user saw it as scheduled and it has been completed since, the
 * item isn't changed.
 */
export type SeenItem = { status?: 'scheduled' };

export type ItemToMove = ItemKey & { date: string };

export type MoveItem = ItemToMove & {
  newDate: string;
  /** True to show a short confirmation after the move. */
  showInfoBlock: boolean;
};

/** The purpose of the date picker. */
export const DATE_PICKER_MODE = {
  /** Selects a new day for an item. */
  move: 'move',
  /** Selects several days. The user can also repeat them, for example every week. */
  pick: 'pick',
  /** Selects several days, but only from the offered ones. */
  add: 'add',
  /** Selects a single day. */
  select: 'select',
  /** Selects all days from a start to an end. */
  range: 'range',
} as const;
export type DatePickerMode = (typeof DATE_PICKER_MODE)[keyof typeof DATE_PICKER_MODE];

export const RepeatKind = { Never: 0, Weekly: 1, MonthlyOnDay: 2, MonthlyOnWeekday: 3 } as const;

/** How an item repeats. Weekdays are numbered from 0 for Sunday. */
export type RepeatOptionsRecord = {
  /** A `RepeatKind`. */
  repeat: number;
  /**
   * Weekly: the number of weeks between two repeats. Monthly on a day: the day of the month minus one. Monthly on a weekday: 0
   * to 6 for the first Sunday to Saturday of the month, 7 to 13 for the last.
   */
  every: number;
  /** Monthly: the number of months minus two. */
  forNext: number;
  /** Weekly: the weekdays. */
  repeatOn: number[];
  /** Weekly: the number of weeks minus one. */
  repeatFor: number;
  /** The options that apply to this kind of repeat. */
  displayOptions: RepeatOption[];
};
export type RepeatOption = Exclude<keyof RepeatOptionsRecord, 'displayOptions'>;
