/*
 * Joins the epics for lists and copying, so that they can be started together.
 */
import { combineEpics } from '@/core/store/epics';
import { copyEpic } from '@/feature/training/workoutLibrary/importing/epics/copy';
import { listEpics } from '@/feature/training/workoutLibrary/importing/epics/lists';

export const importWorkoutsEpics = combineEpics(listEpics, copyEpic);
