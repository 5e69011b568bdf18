import { type TargetDetail, WorkoutType } from '@/common/workouts/types';
import type { Recent } from '@/core/requests/recent';
import type { AppointmentCalendarDetail } from '@/feature/schedule/appointments/types';

/** The kinds of what a day of the calendar can hold. */
export const CalendarItemType = {
  ...WorkoutType,
  Cardio: 'cardio',
  BodyStat: 'bodyStat',
  Fms: 'fms',
  Photo: 'photo',
  /** Photos that are planned and not taken yet. */
  ReminderPhoto: 'reminderPhoto',
  Habit: 'habit',
  Appointment: 'appointment',
  /** An appointment as the server sends it. */
  AppointmentV2: 'appointmentV2',
  CustomForm: 'customForm',
  Nutrition: 'nutrition',
} as const;
export type CalendarItemType = (typeof CalendarItemType)[keyof typeof CalendarItemType];

export const WORKOUT_KINDS = Object.values(WorkoutType);
export type WorkoutKind = WorkoutType;

/** Planned, done, or attended. An item that was attended is done too. */
export type CalendarItemStatus = 'scheduled' | 'tracked' | 'checkedIn';

/** What an item of each kind carries beside the fields that all have, as far as the calendar reads it. */
export type CalendarItemDetails = Record<WorkoutKind, { workoutID: number; rpe?: number }> & {
  cardio: {
    exerciseID: number;
    targetDetail?: TargetDetail;
    distance?: number;
    /** Seconds. */
    time?: number;
  };
  /** The stored picture of each pose that was taken. */
  photo: { front?: number; side?: number; back?: number };
  nutrition: {
    calories: number;
    proteinGrams: number;
    carbsGrams: number;
    fatGrams: number;
    mealPhoto?: { id: number };
    meals?: { mealGuid: string; modifiedAt: string; hasImage: boolean }[];
  };
  /** Without a type it is a habit of the client's own. */
  habit: { type?: string };
  appointment: AppointmentCalendarDetail;
  appointmentV2: AppointmentCalendarDetail;
};
type DetailOf<Kind> = Kind extends keyof CalendarItemDetails
  ? { detail: CalendarItemDetails[Kind] }
  : { detail?: Record<string, never> };

type ItemOf<Kind extends CalendarItemType> = Kind extends unknown
  ? {
      /** Unique among the items of the same kind only. */
      id: number;
      type: Kind;
      status: CalendarItemStatus;
      title?: string;
      /** The place within the day. Items without one, such as appointments, come last. */
      sort?: number;
      /** It came with a training program. */
      fromProgram: boolean;
      userProgramID?: number | null;
      /** Who planned it. */
      createdBy?: { id: number };
      numberOfComments?: number;
    } & DetailOf<Kind>
  : never;

/** One entry of a day. It is found by its kind and its id together: a workout and a cardio activity can share an id. */
export type CalendarItem<Kind extends CalendarItemType = CalendarItemType> = ItemOf<Kind>;

export type CalendarDay = {
  /** The local day, "YYYY-MM-DD". */
  date: string;
  items: CalendarItem[];
};

/**
 * The days of the user whose data is on screen, from `startDate` to `endDate`: both empty until the first load has come.
 * The calendar's epics fill it. Every load replaces the days and the range; removing or moving an item changes the days
 * at once, before the server knows. No day is there twice and one without items may be missing. They are in order, but
 * for a day that a moved item has added at the end: look days up by their date.
 */
export type CalendarState = {
  data: CalendarDay[];
  startDate: string;
  endDate: string;
  /** Whose these days are, once they were loaded. */
  userID?: number;
  /** By user, of those who were in view before: a trainer comes back from a client's account to their own. */
  recent: Recent<Pick<CalendarState, 'data' | 'startDate' | 'endDate'>>;
  /** Progress of a load of the whole range, of one that adds earlier days, and of one that adds later ones. */
  isLoading: boolean;
  isLoadingUp: boolean;
  isLoadingDown: boolean;
  /** Rises when the list has to be drawn again from these days though they haven't changed: a dragged row goes back. */
  forceReload: number;
};

declare module '@/core/store/state' {
  interface RootState {
    calendar: CalendarState;
  }
}

/** How far ahead a client sees what others have planned. */
export const CalendarVisibleType = {
  FollowTrainingPlanVisiableDay: 'FollowTrainingPlanVisiableDay',
  FollowTrainingPhase: 'FollowTrainingPhase',
  FullVisibility: 'FullVisibility',
} as const;
export type CalendarVisibleType = (typeof CalendarVisibleType)[keyof typeof CalendarVisibleType];

/** Where a load shows its progress: in the middle of the list, above it, or below it. */
export const IndicatorPosition = { Center: 'Center', Up: 'Up', Down: 'Down' } as const;
export type IndicatorPosition = (typeof IndicatorPosition)[keyof typeof IndicatorPosition];

/** From which screen an item was opened or deleted. */
export const CalendarItemSources = {
  CLIENT_THINGS_TODO: 'ClientThingsTodo',
  CLIENT_CALENDAR: 'ClientCalendar',
} as const;
export type CalendarItemSource = (typeof CalendarItemSources)[keyof typeof CalendarItemSources];

export type CalendarRange = { startDate: string; endDate: string };

/** What a basic member doesn't see. Planned photos, nutrition, movement screens and appointments stay. */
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

/** Stands for a workout of any kind, where only its id is known. */
export const ANY_WORKOUT = 'workout';

/** An item is found by its kind and its id together. The rows of a screen carry the id as a text. */
export type ItemKey = { type: CalendarItemType | typeof ANY_WORKOUT; id: number | string };
/** What somebody has just read of an item, as far as its row shows it too. Appointments have their times in place of a date. */
export type ItemNews = {
  date?: string;
  status?: string;
  numberOfComments?: number;
  startDate?: string;
  endDate?: string;
};

/** What its user has seen of an item: one that was planned only stays should it be done by now. */
export type SeenItem = { status?: 'scheduled' };

export type ItemToMove = ItemKey & { date: string };

export type MoveItem = ItemToMove & {
  newDate: string;
  /** The item's feature tells the user that it has moved. */
  showInfoBlock: boolean;
};

/** What the calendar picker is opened for. */
export const DATE_PICKER_MODE = {
  /** Another day for one item. */
  move: 'move',
  /** Several days, with repeats. */
  pick: 'pick',
  /** Several of the days that are offered. */
  add: 'add',
  /** One day. */
  select: 'select',
  /** All days from one to another. */
  range: 'range',
} as const;
export type DatePickerMode = (typeof DATE_PICKER_MODE)[keyof typeof DATE_PICKER_MODE];

export const RepeatKind = { Never: 0, Weekly: 1, MonthlyOnDay: 2, MonthlyOnWeekday: 3 } as const;

/** How often what is planned for one day comes again. Weekdays are numbered from 0, Sunday. */
export type RepeatOptionsRecord = {
  /** A `RepeatKind`. */
  repeat: number;
  /**
   * Weekly: the weeks between two turns. Monthly on a day: the day of the month less one. Monthly on a weekday: 0 to 6 for
   * the first Sunday to Saturday of the month, 7 to 13 for the last.
   */
  every: number;
  /** Monthly: how many months beyond the second it goes on. */
  forNext: number;
  /** Weekly: on these weekdays. */
  repeatOn: number[];
  /** Weekly: how many weeks beyond the first it goes on. */
  repeatFor: number;
  /** The options that mean something for this kind of repeat. */
  displayOptions: RepeatOption[];
};
export type RepeatOption = Exclude<keyof RepeatOptionsRecord, 'displayOptions'>;
