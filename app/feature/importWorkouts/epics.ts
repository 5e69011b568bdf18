/*
 * Merges the list epics and the copy epics into one for the feature.
 */
import { combineEpics } from '@/core/store/epics';
import { copyEpics } from '@/feature/importWorkouts/epics/copy';
import { listEpics } from '@/feature/importWorkouts/epics/lists';

export const importWorkoutsEpics = combineEpics(listEpics, copyEpics);
