import type { AppointmentAttendee, AppointmentCalendarDetail } from '@/feature/schedule/appointments/types';
import type { CalendarItem } from '@/feature/schedule/calendar/types';
import type { PhoneCalendar } from '@/platform/phoneCalendar/types';

/** A calendar that the user can select. */
export type SelectableCalendar = { id: string | null; title: string };
/** Selected while no appointments are written into a calendar. */
export const NO_CALENDAR: SelectableCalendar = { title: 'Off', id: null };

/** The data of an appointment that its event shows. */
export type SyncedAppointment = Pick<CalendarItem<'appointment'>, 'id' | 'title'> & {
  detail: Pick<AppointmentCalendarDetail, 'startDate' | 'endDate' | 'trainerName'> & {
    attendents: Pick<AppointmentAttendee, 'firstName' | 'lastName'>[];
  };
};
/** An appointment as it was written into the phone's calendar, and the id of its event there. */
export type SyncedEvent = { event: SyncedAppointment; calendarID: string };

/**
 * The selected calendar of the phone, and the events that the app has written into it, one for each appointment. The sync's
 * epics fill it. An event is added here only after the phone has given it an id.
 */
export type CalendarSyncState = {
  selectedCalendar: SelectableCalendar;
  /** When the user last selected a calendar, in milliseconds since the epoch. */
  selectCalendarTimestamp: number | null;
  events: SyncedEvent[];
  /** All calendars of the phone. */
  calendars: PhoneCalendar[];
  /** True while the phone's calendars are being loaded. */
  loading: boolean;
  /** True if the user can select a calendar in the steps after the sign-in. */
  showPicker: boolean;
  /** The first of the days for which the selected calendar was searched for events of an earlier installation. */
  startDate?: string;
  /** The last of these searched days. */
  endDate?: string;
};

declare module '@/core/store/state' {
  interface RootState {
    calendarSync: CalendarSyncState;
  }
}

/** The possible changes of an appointment since the last sync. */
export const SYNC_TYPES = { added: 'added', updated: 'updated', removed: 'removed' } as const;
export type SyncType = (typeof SYNC_TYPES)[keyof typeof SYNC_TYPES];
