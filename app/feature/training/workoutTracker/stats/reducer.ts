import { isAnyOf } from '@reduxjs/toolkit';
import { unitsChanged } from '@/common/units/actions';
import type { SlicePersistence } from '@/core/persistence/types';
import { findRecent, keepRecent } from '@/core/requests/recent';
import { createReducer } from '@/core/store/reducer';
import { saveSessionUser } from '@/feature/people/clients/actions/session';
import { recentKey } from '@/feature/training/exerciseDetails/types';
import {
  bestStats,
  exerciseImageDownloaded,
  getStats,
  handleProgress,
  pastStats,
  removedStats,
} from '@/feature/training/workoutTracker/stats/actions';
import type { ExerciseStatsState } from '@/feature/training/workoutTracker/stats/types';

export const persist: SlicePersistence<ExerciseStatsState> = {
  copy: 'late',
  whitelist: ['recent'],
};

const initialState: ExerciseStatsState = {
  bestStats: {},
  pastStats: [],
  statsRequestInProgress: false,
  data: {},
  exercises: {},
  recent: [],
};

export const exerciseReducer = createReducer(initialState, (on) => {
  on.addCase(getStats, (state, { payload }) => {
    const { asked } = state;
    if (asked?.exerciseId === payload.exerciseId && asked.userID === payload.userID) return;
    const known = findRecent(state.recent, recentKey(payload.userID, payload.exerciseId));
    Object.assign(state, { asked: payload, bestStats: {}, pastStats: [], ...known });
  })
    .addCase(bestStats, (state, { payload }) => {
      state.bestStats = payload;
    })
    .addCase(pastStats, (state, { payload }) => {
      state.pastStats = payload;
      const { asked, bestStats, recent } = state;
      if (asked)
        state.recent = keepRecent(recent, recentKey(asked.userID, asked.exerciseId), { bestStats, pastStats: payload });
    })
    .addCase(unitsChanged, (state) => {
      state.recent = [];
    })
    .addCase(handleProgress, (state, { payload }) => {
      state.statsRequestInProgress = payload;
    })
    .addCase(exerciseImageDownloaded, (state, { payload: { data } }) => {
      state.data = data;
      state.exercises[data.exerciseId] = data.version;
    })
    .addMatcher(isAnyOf(removedStats, saveSessionUser), ({ recent }) => ({ ...initialState, recent }));
});
