import {
  calendarItem,
  combineCalendarItems,
  convertAppointments,
  convertCalendarAppointments,
  filterDatesWithExistingActivity,
} from '@/feature/calendar/days';
import { getClickAction } from '@/feature/calendar/getClickAction';
import { getCompleteAction } from '@/feature/calendar/getCompleteAction';
import { deletePermission, getDeleteAction } from '@/feature/calendar/getDeleteAction';
import { getDateRange, getEarlierDate, getLaterDate, isRangeWithinYear } from '@/feature/calendar/range';
import { filterClientCalendar, getCalendarVisibleType, getTrainingPlanVisibleDay } from '@/feature/calendar/visibility';

/** What the epics of all features reckon with on the calendar's days and items. */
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
};

declare module '@/core/store/state' {
  interface Services {
    Calendar: typeof Calendar;
  }
}
