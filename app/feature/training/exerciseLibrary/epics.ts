/*
 * Combines the epics of the exercise library, the workout builder's exercise search and the
 * exercise editor into one.
 */
import { combineEpics } from '@/core/store/epics';
import { exerciseEditorEpics } from '@/feature/training/exerciseLibrary/edit/epics';
import { builderSearchEpics } from '@/feature/training/exerciseLibrary/epics/builderSearch';
import { libraryEpics } from '@/feature/training/exerciseLibrary/epics/library';

export const manageExerciseEpics = combineEpics(libraryEpics, builderSearchEpics, exerciseEditorEpics);
