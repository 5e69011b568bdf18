import { combineEpics } from '@/core/store/epics';
import { giftCreditsEpics } from '@/feature/purchases/sessionCredits/epics/gift';
import { loadCreditsEpics } from '@/feature/purchases/sessionCredits/epics/load';

export const sessionCreditEpics = combineEpics(loadCreditsEpics, giftCreditsEpics);
