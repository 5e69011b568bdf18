/*
 * Gathers the calendar's helpers for days, ranges, visibility, delete permission and item actions
 * into one object, adds no logic of its own, and declares the object as a service, so that callers
 * can take it from the services.
 */
import {
  calendarItem,
  combineCalendarItems,
  convertAppointments,
  convertCalendarAppointments,
  filterDatesWithExistingActivity,
} from '@/feature/schedule/calendar/days';
import { getClickAction, getCompleteAction, getDeleteAction } from '@/feature/schedule/calendar/itemActions';
import {
  getDateRange,
  getEarlierDate,
  getLaterDate,
  isRangeWithinYear,
  moveRangeOn,
} from '@/feature/schedule/calendar/range';
import { deletePermission } from '@/feature/schedule/calendar/rows/deleteOptions';
import {
  filterClientCalendar,
  getCalendarVisibleType,
  getTrainingPlanVisibleDay,
} from '@/feature/schedule/calendar/visibility';

/** Functions for the calendar's days and items that the epics of all features use. */
export const Calendar = {
  calendarItem,
  combineCalendarItems,
  convertAppointments,
  convertCalendarAppointments,
  deletePermission,
  filterClientCalendar,
  filterDatesWithExistingActivity,
  getCalendarVisibleType,
  getClickAction,
  getCompleteAction,
  getDateRange,
  getDeleteAction,
  getEarlierDate,
  getLaterDate,
  getTrainingPlanVisibleDay,
  isRangeWithinYear,
  moveRangeOn,
};

/**
 * Merges with the store's `Services` interface at compile time. This adds only the type: the
 * object itself has to be put into the services at run time.
 */
declare module '@/core/store/state' {
  interface Services {
    Calendar: typeof Calendar;
  }
}
