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

/** The two uses of the page with free times: to book a new appointment, or to move an existing one. */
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
/** The data that opens the page with a trainer's free times. */
export type QMAvailabilityData = Reschedule & {
  appointmentTypeID: number;
  initTrainerID?: number;
  initTrainerProfileIconUrl?: string;
  isVirtual?: boolean;
};

export type MenuPageProps = {
  /** The size that is available for a page. */
  menuLayout: { height: number };
};

/** The data that a page was opened with. The type guards in `pageData` tell the types apart. */
export type PageData = { datePickerMode: DatePickerMode };
export type MenuPage = { type: MenuType; data: PageData };

/**
 * The open pages of the add menu and the days that they add to. Only the menu's own epics write it, with one update for each
 * action. While the menu is open, the last page is shown. Closing the menu keeps the days, because the next screen needs them.
 */
export type MenuState = {
  /** In the format "YYYY-MM-DD". */
  dates: string[];
  isButtonActivated: boolean;
  menuStack: MenuPage[];
  /** -1 while the menu is closed. */
  currentStackIndex: number;
  /** The index of the page that was shown before the last page opened or closed. */
  perviousIndex: number;
};

declare module '@/core/store/state' {
  interface RootState {
    menu: MenuState;
  }
}
