import { combineEpics } from '@/core/store/epics';

/** What a trainer wants to know of a client before the appointment. */
export const clientInfoEpics = combineEpics();
