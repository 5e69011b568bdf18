import type { DatePickerMode } from '@/feature/schedule/calendar/types';

/** The pages of the add menu. */
export const MENU_TYPE = {
  ADD_MENU: 'ADD_MENU',
  WORKOUT: 'WORKOUT',
  WORKOUT_SUB_MENU: 'WORKOUT_SUB_MENU',
  CARDIO: 'CARDIO',
  APPOINTMENT_TYPE_PICKER: 'APPOINTMENT_TYPE_PICKER',
  XOL_APPOINTMENT_TYPE_PICKER: 'XOL_APPOINTMENT_TYPE_PICKER',
  APPOINTMENT_AVAILABILITY_PICKER: 'APPOINTMENT_AVAILABILITY_PICKER',
  XOL_APPOINTMENT_AVAILABILITY_PICKER: 'XOL_APPOINTMENT_AVAILABILITY_PICKER',
  LOCATION_PICKER: 'LOCATION_PICKER',
  TRAINER_PICKER: 'TRAINER_PICKER',
  IMPORT_MASTER_WORKOUTS: 'IMPORT_MASTER_WORKOUTS',
  IMPORT_MASTER_WORKOUTS_SUB_VIEW: 'IMPORT_MASTER_WORKOUTS_SUB_VIEW',
} as const;
export type MenuType = (typeof MENU_TYPE)[keyof typeof MENU_TYPE];

/** What free times are looked for: a new appointment, or another time for a booked one. */
export const APPOINTMENT_AVAILABILITY_PICKER_MODE = {
  NEW_SELF_BOOK: 'NEW_SELF_BOOK',
  RESCHEDULE_EXISTING: 'RESCHEDULE_EXISTING',
} as const;
type AppointmentAvailabilityPickerMode =
  (typeof APPOINTMENT_AVAILABILITY_PICKER_MODE)[keyof typeof APPOINTMENT_AVAILABILITY_PICKER_MODE];

export type Reschedule = {
  mode: AppointmentAvailabilityPickerMode;
  editAppointmentID?: number;
  initTrainerName?: string;
};
/** What the page of a trainer's free times is opened with. */
export type QMAvailabilityData = Reschedule & {
  appointmentTypeID: number;
  initTrainerID?: number;
  initTrainerProfileIconUrl?: string;
  isVirtual?: boolean;
};

export type MenuPageProps = {
  /** The room that the menu gives its pages. */
  menuLayout: { height: number };
};

/** What a page was opened with. The guards of `pageData` tell the kinds apart. */
export type PageData = { datePickerMode: DatePickerMode };
export type MenuPage = { type: MenuType; data: PageData };

/**
 * The add menu: its open pages, and the days that they add to. Written by the menu's own epics, one update a request.
 * While it is open, the last page is the shown one. Closing it keeps the days for the screen that it led to.
 */
export type MenuState = {
  /** "YYYY-MM-DD". */
  dates: string[];
  isButtonActivated: boolean;
  menuStack: MenuPage[];
  /** -1 while the menu is closed. */
  currentStackIndex: number;
  /** The page that was shown before the last one came or went. */
  perviousIndex: number;
};

declare module '@/core/store/state' {
  interface RootState {
    menu: MenuState;
  }
}
