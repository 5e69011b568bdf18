import { combineEpics } from '@/core/store/epics';
import { definitionEpics } from '@/feature/training/workoutDef/epics/definitions';
import { schedulingEpics } from '@/feature/training/workoutDef/epics/scheduling';

export const workoutDefEpics = combineEpics(definitionEpics, schedulingEpics);
