import { combineEpics } from '@/core/store/epics';

/** Payments to the club. */
export const makePaymentEpics = combineEpics();
