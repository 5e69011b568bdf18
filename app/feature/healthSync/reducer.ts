/*
 * Holds the health data, which starts with an empty queue and changes when saved data is restored.
 */
import { createReducer } from '@reduxjs/toolkit';
import { restoreHealthData } from '@/feature/healthSync/actions';
import type { HealthDataState } from '@/feature/healthSync/types';

const initialState: HealthDataState = { queue: [] };

/**
 * The merge is shallow: a restored queue replaces the current one, and keys missing from the saved
 * data keep their values.
 */
export const healthDataReducer = createReducer(initialState, (builder) =>
  builder.addCase(restoreHealthData, (state, { payload }) => ({ ...state, ...payload.restoreData })),
);
