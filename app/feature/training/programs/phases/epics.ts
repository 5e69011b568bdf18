import { combineEpics } from '@/core/store/epics';
import { changeEpics } from '@/feature/training/programs/phases/epics/change';
import { loadEpics } from '@/feature/training/programs/phases/epics/load';
import { workoutsEpics } from '@/feature/training/programs/phases/epics/workouts';

export const planWorkoutsEpics = combineEpics(loadEpics, changeEpics, workoutsEpics);
