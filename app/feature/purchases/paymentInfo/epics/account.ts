import { combineEpics } from '@/core/store/epics';

/** The business's own payment account, its currencies and its store's card, and the way to the payment methods. */
export const accountEpics = combineEpics();
