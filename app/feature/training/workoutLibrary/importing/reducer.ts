/*
 * Keeps the loaded libraries and the search results in the store. A library is missing while it
 * first loads, `null` after an error and a list with its total once loaded. For the search,
 * `isOutdated` is set by a new phrase and reset only by results or by clearing, so it outlasts a
 * failed request.
 */
import { combineReducers } from '@reduxjs/toolkit';
import type { SlicePersistence } from '@/core/persistence/types';
import { createReducer } from '@/core/store/reducer';
import * as actions from '@/feature/training/workoutLibrary/importing/actions';
import type { ImportWorkoutState, VideoWorkoutState } from '@/feature/training/workoutLibrary/importing/types';

export const persist: SlicePersistence<VideoWorkoutState> = { notPersisted: true };

const initialState: ImportWorkoutState = {
  workoutsByType: {},
  isFetchMore: false,
  searchedMasterWorkoutList: [],
  isSearching: false,
  isOutdated: false,
};

const importWorkout = createReducer(initialState, (on) => {
  on.addCase(actions.fetchWorkoutList, (state) => {
    // Keeps loaded lists visible during a reload but drops failed ones, so that they show as
    // loading again. A loaded `shared` and a `mine` of `null` become just `shared`.
    const { shared, mine } = state.workoutsByType;
    state.workoutsByType = { ...(shared && { shared }), ...(mine && { mine }) };
  })
    .addCase(actions.storeWorkoutList, (state, { payload: { type, total, workoutList } }) => {
      // Replaces the whole list, including pages appended earlier.
      state.workoutsByType[type] = { total, workoutList };
    })
    .addCase(actions.appendWorkoutList, (state, { payload: { type, total, workoutList } }) => {
      const held = state.workoutsByType[type]?.workoutList ?? [];
      state.workoutsByType[type] = { total, workoutList: [...held, ...workoutList] };
    })
    .addCase(actions.workoutListFailed, (state, { payload: { type } }) => {
      // Writes `null` only if nothing is held, so a failed reload leaves the old rows in place.
      state.workoutsByType[type] ??= null;
    })
    .addCase(actions.isFetchMoreWorkouts, (state, { payload }) => {
      state.isFetchMore = payload.isFetchMore;
    })
    .addCase(actions.searchMasterWorkout, (state) => {
      // The old results stay in the store until the new ones arrive.
      state.isOutdated = true;
    })
    .addCase(actions.storeSearchedMasterWorkoutList, (state, { payload }) => {
      state.searchedMasterWorkoutList = payload.searchedMasterWorkoutList;
      state.isOutdated = false;
    })
    .addCase(actions.searchMasterWorkoutProgress, (state, { payload }) => {
      state.isSearching = payload.isSearching;
    })
    .addCase(actions.clearSearchMasterWorkoutList, (state) => {
      state.searchedMasterWorkoutList = [];
      state.isOutdated = false;
    });
});

export const videoWorkoutReducer = combineReducers({ importWorkout });
