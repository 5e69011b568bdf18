import { map, mergeMap } from 'rxjs';
import { navigateTo } from '@/common/navigation/actions';
import { inPlace } from '@/core/requests/inPlace';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import { openEditExercise, openNewExercise } from '@/feature/training/exerciseLibrary/actions';
import { getExercise, openEditTags, resetCurrentExercise } from '@/feature/training/exerciseLibrary/edit/actions';
import { saveEpics } from '@/feature/training/exerciseLibrary/edit/epics/save';
import { videoEpics } from '@/feature/training/exerciseLibrary/edit/epics/video';
import { exerciseById } from '@/feature/training/exerciseLibrary/selectors';

const openNewEpic: Epic = (actions) =>
  actions.pipe(
    ofType(openNewExercise),
    map(() => navigateTo('AddExercise')),
  );

/**
 * Opens an exercise from the library. Shows its data from the search results until the full exercise has been loaded.
 */
const openEditEpic: Epic = (actions, { getState }) =>
  actions.pipe(
    ofType(openEditExercise),
    mergeMap(({ payload: { id, selectable, singleChoice, workoutId, exerciseExId } }) => [
      resetCurrentExercise(exerciseById(getState(), id)),
      inPlace(getExercise(id)),
      navigateTo('ExerciseEdit', { id, selectable, singleChoice, workoutId, exerciseExId }),
    ]),
  );

const openTagsEpic: Epic = (actions) =>
  actions.pipe(
    ofType(openEditTags),
    map(({ payload: { id } }) => navigateTo('ExerciseTags', { id })),
  );

export const exerciseEditorEpics = combineEpics(openNewEpic, openEditEpic, openTagsEpic, saveEpics, videoEpics);
