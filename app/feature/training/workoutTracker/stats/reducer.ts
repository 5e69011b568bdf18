import type { SlicePersistence } from '@/core/persistence/types';
import { createReducer } from '@/core/store/reducer';
import { saveSessionUser } from '@/feature/people/clients/actions/session';
import {
  bestStats,
  exerciseImageDownloaded,
  getStats,
  handleProgress,
  pastStats,
  removedStats,
} from '@/feature/training/workoutTracker/stats/actions';
import type { ExerciseStatsState } from '@/feature/training/workoutTracker/stats/types';

export const persist: SlicePersistence<ExerciseStatsState> = { notPersisted: true };

const initialState: ExerciseStatsState = {
  bestStats: {},
  pastStats: [],
  statsRequestInProgress: false,
  data: {},
  exercises: {},
};

export const exerciseReducer = createReducer(initialState, (on) => {
  on.addCase(getStats, (state, { payload }) => {
    const { asked } = state;
    if (asked?.exerciseId === payload.exerciseId && asked.userID === payload.userID) return;
    Object.assign(state, { asked: payload, bestStats: {}, pastStats: [] });
  })
    .addCase(bestStats, (state, { payload }) => {
      state.bestStats = payload;
    })
    .addCase(pastStats, (state, { payload }) => {
      state.pastStats = payload;
    })
    .addCase(handleProgress, (state, { payload }) => {
      state.statsRequestInProgress = payload;
    })
    .addCase(exerciseImageDownloaded, (state, { payload: { data } }) => {
      state.data = data;
      state.exercises[data.exerciseId] = data.version;
    })
    .addCase(removedStats, () => initialState)
    .addCase(saveSessionUser, () => initialState);
});
