import type { AppointmentAttendee, AppointmentCalendarDetail } from '@/feature/schedule/appointments/types';
import type { CalendarItem } from '@/feature/schedule/calendar/types';
import type { PhoneCalendar } from '@/platform/phoneCalendar/types';

/** A calendar to choose. */
export type SelectableCalendar = { id: string | null; title: string };
/** Chosen while no appointments are written into a calendar. */
export const NO_CALENDAR: SelectableCalendar = { title: 'Off', id: null };

/** What an event in the phone's calendar shows of its appointment. */
export type SyncedAppointment = Pick<CalendarItem<'appointment'>, 'id' | 'title'> & {
  detail: Pick<AppointmentCalendarDetail, 'startDate' | 'endDate' | 'trainerName'> & {
    attendents: Pick<AppointmentAttendee, 'firstName' | 'lastName'>[];
  };
};
/** An appointment as it was written into the phone's calendar, and the id that its event has there. */
export type SyncedEvent = { event: SyncedAppointment; calendarID: string };

/**
 * The calendar of the phone that shows the user's appointments, and what the app has written there: one entry an
 * appointment. The sync's epics fill it, and an event has an entry only once the phone has given it an id.
 */
export type CalendarSyncState = {
  selectedCalendar: SelectableCalendar;
  /** When a calendar was chosen last, in milliseconds since the epoch. */
  selectCalendarTimestamp: number | null;
  events: SyncedEvent[];
  /** All calendars of the phone, and whether they are being asked for. */
  calendars: PhoneCalendar[];
  loading: boolean;
  /** The steps after signing in are to let the user choose. */
  showPicker: boolean;
  /** The days for which the chosen calendar was searched for events of an earlier installation. */
  startDate?: string;
  endDate?: string;
};

declare module '@/core/store/state' {
  interface RootState {
    calendarSync: CalendarSyncState;
  }
}

/** What can have happened to an appointment since the phone's calendar was last brought in line. */
export const SYNC_TYPES = { added: 'added', updated: 'updated', removed: 'removed' } as const;
export type SyncType = (typeof SYNC_TYPES)[keyof typeof SYNC_TYPES];
