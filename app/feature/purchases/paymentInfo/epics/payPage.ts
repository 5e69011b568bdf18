import { combineEpics } from '@/core/store/epics';

/** The page on which a card or a bank account is entered, and what becomes of it. */
export const payPageEpics = combineEpics();
