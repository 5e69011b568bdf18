import { combineEpics } from '@/core/store/epics';

/** The trainer's own calendar. */
export const personalCalendarEpics = combineEpics();
