import { createAction } from '@/core/store/action';

/** Loads the days that the calendar shows anew. */
export const refreshCalendar = createAction('REFRESH_CALENDAR');
