import { combineEpics } from '@/core/store/epics';
import { autoFillEpics } from '@/feature/training/workoutTracker/stats/epics/autoFill';
import { getStatsEpic } from '@/feature/training/workoutTracker/stats/epics/exerciseStats';
import { pastStatsEpics } from '@/feature/training/workoutTracker/stats/epics/pastStats';

export const statsEpics = combineEpics(getStatsEpic, autoFillEpics, pastStatsEpics);
