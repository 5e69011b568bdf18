import { combineEpics } from '@/core/store/epics';
import { changeEpics } from '@/feature/planWorkouts/epics/change';
import { loadEpics } from '@/feature/planWorkouts/epics/load';
import { workoutsEpics } from '@/feature/planWorkouts/epics/workouts';

export const planWorkoutsEpics = combineEpics(loadEpics, changeEpics, workoutsEpics);
