import { combineEpics } from '@/core/store/epics';
import {
  completeCalendarItemEpic,
  followReadItemEpic,
  keepAcceptedEpic,
  moveCalendarItemEpic,
  removeCalendarItemEpic,
  removeCalendarItemWithDailyEpic,
} from '@/feature/schedule/calendar/epics/edit';
import {
  calendarUpdateByRangeEpic,
  followSessionEpic,
  followTimeZoneEpic,
  getFitnessCalendarEpic,
  initCalendarDataEpic,
  refreshCalendarEpic,
  refreshDownEpic,
  refreshUpEpic,
  reloadCalendarEpic,
  repeatFailedLoadEpic,
  updateByTap,
} from '@/feature/schedule/calendar/epics/load';

export const calendarEpics = combineEpics(
  getFitnessCalendarEpic,
  calendarUpdateByRangeEpic,
  initCalendarDataEpic,
  refreshDownEpic,
  refreshUpEpic,
  refreshCalendarEpic,
  reloadCalendarEpic,
  repeatFailedLoadEpic,
  updateByTap,
  removeCalendarItemEpic,
  removeCalendarItemWithDailyEpic,
  moveCalendarItemEpic,
  completeCalendarItemEpic,
  followReadItemEpic,
  keepAcceptedEpic,
  followSessionEpic,
  followTimeZoneEpic,
);
