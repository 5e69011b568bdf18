import type { SlicePersistence } from '@/core/persistence/types';
import { createReducer } from '@/core/store/reducer';
import * as actions from '@/feature/people/clients/actions/trainers';
import type { LocationTrainerPickerState, UserTrainersState } from '@/feature/people/clients/types/trainers';

/** The stored trainers provide names after a restart. Screens for choosing a trainer load the current list. */
export const persistTrainers: SlicePersistence<UserTrainersState> = { whitelist: ['data'] };

const initialState: UserTrainersState = {
  data: [],
  total: null,
  isLoading: false,
  isAppending: false,
  searchList: [],
  onSearch: false,
  byLocation: {},
};

export const userTrainersReducer = createReducer(initialState, (on) => {
  on.addCase(actions.saveTrainers, (state, { payload }) => {
    state.data = payload.data;
    state.total = payload.total;
  })
    .addCase(actions.appendTrainers, (state, { payload }) => {
      state.data.push(...payload.data);
    })
    .addCase(actions.updateTrainerSearch, (state, { payload }) => {
      state.searchList = payload.data;
    })
    .addCase(actions.clearTrainerSearch, (state) => {
      state.searchList = [];
    })
    .addCase(actions.toggleLoading, (state, { payload }) => {
      state.isLoading = payload.isLoading;
    })
    .addCase(actions.toggleAppending, (state, { payload }) => {
      state.isAppending = payload.isAppending;
    })
    .addCase(actions.toggleSearch, (state, { payload }) => {
      state.onSearch = payload.onSearch;
    })
    .addCase(actions.saveTrainersByLocation, ({ byLocation }, { payload: { locationID, users, total } }) => {
      byLocation[locationID] = { data: [...users], total };
    })
    // Ignore a response that arrives after a sign-out. The store then has no list for this location.
    .addCase(actions.appendTrainersByLocation, ({ byLocation }, { payload: { locationID, users } }) => {
      byLocation[locationID]?.data.push(...users);
    });
});

export const persistLocationTrainerPicker: SlicePersistence<LocationTrainerPickerState> = { notPersisted: true };

const nothingPicked: LocationTrainerPickerState = { pickerLocationID: null, pickerTrainerID: null };
export const locationTrainerPicker = createReducer(nothingPicked, (on) => {
  on.addCase(actions.updateLocationTrainer, (_state, { payload: { locationID = null, trainerID = null } }) => ({
    pickerLocationID: locationID,
    pickerTrainerID: trainerID,
  })).addCase(actions.clearPicker, () => nothingPicked);
});
