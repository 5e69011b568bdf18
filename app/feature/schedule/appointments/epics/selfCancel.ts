import { combineEpics } from '@/core/store/epics';

/** Clients cancel. */
export const selfCancelEpics = combineEpics();
