import { combineEpics } from '@/core/store/epics';
import { exerciseEditorEpics } from '@/feature/manageExercise/edit/epics';
import { builderSearchEpics } from '@/feature/manageExercise/epics/builderSearch';
import { libraryEpics } from '@/feature/manageExercise/epics/library';

export const manageExerciseEpics = combineEpics(libraryEpics, builderSearchEpics, exerciseEditorEpics);
