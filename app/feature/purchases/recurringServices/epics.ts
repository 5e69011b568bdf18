import { combineEpics } from '@/core/store/epics';
import { cancelEpics } from '@/feature/purchases/recurringServices/epics/cancel';
import { loadEpics } from '@/feature/purchases/recurringServices/epics/load';

/** The recurring services that a member has. */
export const recurringServiceEpics = combineEpics(loadEpics, cancelEpics);
