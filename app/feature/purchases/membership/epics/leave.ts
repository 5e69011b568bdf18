import { combineEpics } from '@/core/store/epics';

/** Freezing and unfreezing, cancelling, and ending the renewal. */
export const leaveEpics = combineEpics();
