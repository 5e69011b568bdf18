import { unitsChanged } from '@/common/units/actions';
import type { SlicePersistence } from '@/core/persistence/types';
import { keepRecent } from '@/core/requests/recent';
import { createReducer } from '@/core/store/reducer';
import { exerciseDetails, exerciseDetailsProgress } from '@/feature/training/exerciseDetails/actions';
import { type ExerciseDetailsState, recentKey } from '@/feature/training/exerciseDetails/types';

export const persist: SlicePersistence<ExerciseDetailsState> = { copy: 'late', whitelist: ['recent'] };

const initialState: ExerciseDetailsState = {
  exercise: null,
  bestStats: {},
  pastStats: [],
  inProgress: false,
  recent: [],
};

export const exerciseDetailsReducer = createReducer(initialState, (on) => {
  on.addCase(exerciseDetails, (state, { payload: { userID, exercise, ...stats } }) => ({
    ...state,
    exercise,
    ...stats,
    recent: exercise ? keepRecent(state.recent, recentKey(userID, exercise.id), { exercise, ...stats }) : state.recent,
  }))
    .addCase(unitsChanged, () => initialState)
    .addCase(exerciseDetailsProgress, (state, { payload }) => {
      state.inProgress = payload.inProgress;
    });
});
