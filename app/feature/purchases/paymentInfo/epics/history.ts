import { combineEpics } from '@/core/store/epics';

/** What a member has paid. */
export const historyEpics = combineEpics();
