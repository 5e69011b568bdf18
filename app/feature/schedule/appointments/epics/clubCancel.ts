import { combineEpics } from '@/core/store/epics';

/** Members cancel what they have booked with the club. */
export const clubCancelEpics = combineEpics();
