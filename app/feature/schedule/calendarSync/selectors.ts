import { lruMemoize } from 'reselect';
import type { RootState } from '@/core/store/state';
import type { PhoneCalendar } from '@/platform/phoneCalendar/types';

export const getSelectableCalendars = (state: RootState) => state.calendarSync.calendars;
export const getSelectCalendarTimestamp = (state: RootState) => state.calendarSync.selectCalendarTimestamp;

const writable = lruMemoize((calendars: PhoneCalendar[]) =>
  calendars.filter(({ allowsModifications }) => allowsModifications),
);
/** Returns the calendars that the app can write to. */
export const selectSuitableCalendars = (state: RootState) => writable(getSelectableCalendars(state));
