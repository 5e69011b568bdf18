import type { CalendarDay } from '@/feature/schedule/calendar/types';

/**
 * The days around the one that the redesigned home shows, as the user in view sees them. They put the dots under the days of
 * its strip, which reaches farther than what the calendar has loaded. Filled by "GET_THINGS_TODO": each answer replaces the
 * days, and a failure leaves them.
 */
export type XolThingsTodoState = {
  xolThingsTodoData: CalendarDay[];
  inProgress: boolean;
  /** The one that the home shows, in either look. Nothing while that is today. */
  day: string | null;
};

declare module '@/core/store/state' {
  interface RootState {
    xolThingsTodo: XolThingsTodoState;
  }
}
