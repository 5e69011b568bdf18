import { combineEpics } from '@/core/store/epics';

/** Who was there. */
export const attendanceEpics = combineEpics();
