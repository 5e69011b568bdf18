import { combineEpics } from '@/core/store/epics';

/** What can be booked, for trainers. */
export const typeListEpics = combineEpics();
