import { combineEpics } from '@/core/store/epics';
import { cancelEpics } from '@/feature/purchases/membership/epics/cancel';
import { freezeEpics } from '@/feature/purchases/membership/epics/freeze';
import { overviewEpics } from '@/feature/purchases/membership/epics/overview';
import { plansEpics } from '@/feature/purchases/membership/epics/plans';

export const membershipEpics = combineEpics(overviewEpics, plansEpics, freezeEpics, cancelEpics);
