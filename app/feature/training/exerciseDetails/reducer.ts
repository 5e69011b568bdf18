import type { SlicePersistence } from '@/core/persistence/types';
import { createReducer } from '@/core/store/reducer';
import { exerciseDetails, exerciseDetailsProgress } from '@/feature/training/exerciseDetails/actions';
import type { ExerciseDetailsState } from '@/feature/training/exerciseDetails/types';

export const persist: SlicePersistence<ExerciseDetailsState> = { notPersisted: true };

const initialState: ExerciseDetailsState = { exercise: null, bestStats: {}, pastStats: [], inProgress: false };

export const exerciseDetailsReducer = createReducer(initialState, (on) => {
  on.addCase(exerciseDetails, (state, { payload: { exercise, bestStats, pastStats } }) => ({
    ...state,
    exercise,
    bestStats,
    pastStats,
  })).addCase(exerciseDetailsProgress, (state, { payload }) => {
    state.inProgress = payload.inProgress;
  });
});
