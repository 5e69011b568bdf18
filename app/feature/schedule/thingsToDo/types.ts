import type { CalendarDay } from '@/feature/schedule/calendar/types';

/**
 * The days around the day that the redesigned home screen shows, for the selected user. The home screen's row of days marks
 * those that have items, and shows more days than the calendar has loaded. "GET_THINGS_TODO" loads them: each response replaces
 * the days, and an error keeps them.
 */
export type XolThingsTodoState = {
  xolThingsTodoData: CalendarDay[];
  inProgress: boolean;
  /** The day that the home screen shows, in the classic and the redesigned look. `null` for the current day. */
  day: string | null;
};

declare module '@/core/store/state' {
  interface RootState {
    xolThingsTodo: XolThingsTodoState;
  }
}
