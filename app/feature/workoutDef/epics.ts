import { combineEpics } from '@/core/store/epics';
import { definitionEpics } from '@/feature/workoutDef/epics/definitions';
import { schedulingEpics } from '@/feature/workoutDef/epics/scheduling';

export const workoutDefEpics = combineEpics(definitionEpics, schedulingEpics);
