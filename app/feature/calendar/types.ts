/** The kinds of what a day of the calendar can hold. */
export const CalendarItemType = {
  WorkoutRegular: 'workoutRegular',
  WorkoutInterval: 'workoutInterval',
  WorkoutCircuit: 'workoutCircuit',
  WorkoutVideo: 'workoutVideo',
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

/** An item is found by its kind and its id together. The rows of a screen carry the id as a text. */
export type ItemToMove = { type: CalendarItemType; id: number | string; date: string };

export type MoveItem = ItemToMove & {
  newDate: string;
  /** The item's feature tells the user that it has moved. */
  showInfoBlock: boolean;
  /** The id of the item that has to give way on the new day. */
  replace?: number;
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
