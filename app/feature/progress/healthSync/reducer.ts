/*
 * Holds the state of the health data queue and of the selected graph. Restored data is laid over
 * the current queue state, so fields that it lacks stay. The graph's settings and loaded days
 * build up until a reset or a new session user brings back `noGraph`.
 */
import { isAnyOf } from '@reduxjs/toolkit';
import type { SlicePersistence } from '@/core/persistence/types';
import { createReducer } from '@/core/store/reducer';
import { saveSessionUser } from '@/feature/people/clients/actions/session';
import {
  resetGraph,
  restoreHealthData,
  setGraphConfig,
  setGraphIsTracked,
  setGraphProgress,
  updateGraphData,
} from '@/feature/progress/healthSync/actions';
import type { HealthDataState, SelectedGraphState } from '@/feature/progress/healthSync/types';

const initialState: HealthDataState = { queue: [] };

export const healthDataReducer = createReducer(initialState, (builder) =>
  builder.addCase(restoreHealthData, (state, { payload }) => ({ ...state, ...payload.restoreData })),
);

/**
 * No load is running after a restart, so `inProgress` isn't stored.
 */
export const persistSelectedGraph: SlicePersistence<SelectedGraphState> = { blacklist: ['inProgress'] };

const noGraph: SelectedGraphState = { duration: 3, inProgress: false, dataByDate: {}, addons: { isTracked: false } };

export const selectedGraphReducer = createReducer(noGraph, (on) => {
  on.addCase(setGraphConfig, (state, { payload }) => ({ ...state, ...payload }))
    .addCase(updateGraphData, ({ dataByDate }, { payload }) => {
      // Adds the new days to the loaded ones. A date that is in both takes the new value as a
      // whole.
      Object.assign(dataByDate, payload.data);
    })
    .addCase(setGraphProgress, (state, { payload }) => {
      state.inProgress = payload.inProgress;
    })
    .addCase(setGraphIsTracked, ({ addons }, { payload }) => {
      addons.isTracked = payload.isTracked;
    })
    .addMatcher(isAnyOf(resetGraph, saveSessionUser), () => noGraph);
});
