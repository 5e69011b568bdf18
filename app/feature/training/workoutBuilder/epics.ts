/*
 * Combines the epics that edit, open and save a workout in the builder into a single epic.
 */
import { combineEpics } from '@/core/store/epics';
import { editEpics } from '@/feature/training/workoutBuilder/epics/edit';
import { openEpics } from '@/feature/training/workoutBuilder/epics/open';
import { saveEpics } from '@/feature/training/workoutBuilder/epics/save';

export const workoutBuilderEpics = combineEpics(editEpics, openEpics, saveEpics);
