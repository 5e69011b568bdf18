import { combineEpics } from '@/core/store/epics';

/** The plans on offer, and changing to one of them. */
export const plansEpics = combineEpics();
