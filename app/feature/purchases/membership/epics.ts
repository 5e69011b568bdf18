import { combineEpics } from '@/core/store/epics';
import { leaveEpics } from '@/feature/purchases/membership/epics/leave';
import { overviewEpics } from '@/feature/purchases/membership/epics/overview';
import { plansEpics } from '@/feature/purchases/membership/epics/plans';

export const membershipEpics = combineEpics(overviewEpics, plansEpics, leaveEpics);
