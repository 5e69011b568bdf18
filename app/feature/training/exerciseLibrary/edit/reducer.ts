import { type Exercise, RECORD_TYPES } from '@/common/workouts/types';
import type { SlicePersistence } from '@/core/persistence/types';
import { createReducer } from '@/core/store/reducer';
import { exerciseGone, openNewExercise } from '@/feature/training/exerciseLibrary/actions';
import * as actions from '@/feature/training/exerciseLibrary/edit/actions';
import type { EditedExercise, ManageExerciseState } from '@/feature/training/exerciseLibrary/edit/types';
import { buildNewTag, buildTags, noTags } from '@/feature/training/exerciseLibrary/tags';

/** Stores the user's input, so that it survives a kill of the app. */
export const persist: SlicePersistence<ManageExerciseState> = { whitelist: ['currentExercise', 'halfMade'] };

const empty: EditedExercise = { name: '', recordType: RECORD_TYPES.STRENGTH, description: '', tags: noTags };
const initialState: ManageExerciseState = { currentExercise: empty, inProgress: {} };

const toEdited = (exercise: Exercise): EditedExercise => {
  const tags = buildTags(exercise);
  return { ...empty, ...exercise, tags, originalTags: tags };
};

const makeRoom = (state: ManageExerciseState) => {
  if (state.currentExercise.id === undefined) state.halfMade = state.currentExercise;
};

const areSame = (one: unknown, other: unknown) => JSON.stringify(one) === JSON.stringify(other);

export const manageExerciseReducer = createReducer(initialState, (on) => {
  on.addCase(openNewExercise, (state, { payload: { name, fileInfo } }) => {
    state.currentExercise = { ...empty, name, fileInfo };
  })
    .addCase(actions.resumeNewExercise, (state) => {
      state.currentExercise = state.halfMade ?? empty;
    })
    .addCase(actions.resetCurrentExercise, (state, { payload: { currentExercise } }) => {
      makeRoom(state);
      state.currentExercise = currentExercise ? toEdited(currentExercise) : empty;
    })
    .addCase(actions.getExercise, (state, { payload: { id } }) => {
      if (state.currentExercise.id === id) return;
      makeRoom(state);
      state.currentExercise = { ...empty, id };
    })
    .addCase(exerciseGone, (state, { payload: { id } }) => {
      if (state.currentExercise.id === id) state.currentExercise = { ...empty, id };
    })
    .addCase(actions.setEditExerciseData, (state, { payload: { exercise } }) => {
      const { id, tags, originalTags } = state.currentExercise;
      if (id !== exercise.id) return;
      const loaded = toEdited(exercise);
      // The user may select tags while the exercise is loading. Keep their selection.
      const isChoosing = originalTags && !areSame(tags, originalTags);
      state.currentExercise = isChoosing ? { ...loaded, tags } : loaded;
    })
    .addCase(actions.updateCurrentExercise, ({ currentExercise }, { payload }) => {
      Object.assign(currentExercise, payload.data);
    })

    .addCase(actions.updateTag, ({ currentExercise }, { payload: { type, value, singleChoice } }) => {
      Object.assign(currentExercise.tags, { [type]: buildNewTag(currentExercise.tags[type], value, singleChoice) });
    })
    .addCase(actions.resetExercisesTags, ({ currentExercise }) => {
      currentExercise.tags = noTags;
    })
    .addCase(actions.openEditTags, ({ currentExercise }) => {
      currentExercise.tags = currentExercise.originalTags ?? noTags;
    })

    .addCase(actions.showActivityIndicator, (state, { payload: { id, inProgress } }) => {
      state.inProgress[id] = inProgress;
    });
});
