import { combineEpics } from '@/core/store/epics';

/** Asks why an outside booking was cancelled. */
export const cancelReasonEpics = combineEpics();
