import { combineEpics } from '@/core/store/epics';
import { builderSearchEpics } from '@/feature/manageExercise/epics/builderSearch';
import { libraryEpics } from '@/feature/manageExercise/epics/library';

export const manageExerciseEpics = combineEpics(libraryEpics, builderSearchEpics);
