import { combineEpics } from '@/core/store/epics';
import { cancelEpics } from '@/feature/purchases/recurringServices/epics/cancel';
import { loadEpics } from '@/feature/purchases/recurringServices/epics/load';

/** Epics for a member's recurring services. */
export const recurringServiceEpics = combineEpics(loadEpics, cancelEpics);
