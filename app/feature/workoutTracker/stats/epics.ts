import { combineEpics } from '@/core/store/epics';
import { autoFillEpics } from '@/feature/workoutTracker/stats/epics/autoFill';
import { getStatsEpic } from '@/feature/workoutTracker/stats/epics/exerciseStats';
import { pastStatsEpics } from '@/feature/workoutTracker/stats/epics/pastStats';

export const statsEpics = combineEpics(getStatsEpic, autoFillEpics, pastStatsEpics);
