import type { SlicePersistence } from '@/core/persistence/types';
import { createReducer } from '@/core/store/reducer';
import {
  selectLocationAction,
  selectLocationByID,
  setConnectedLocationsAction,
  toggleLoadingAction,
} from '@/feature/schedule/classes/actions';
import type { ClassesState } from '@/feature/schedule/classes/types';

export const persist: SlicePersistence<ClassesState> = { blacklist: ['inProgress'] };

const initialState: ClassesState = { locations: [], inProgress: false };

export const classesReducer = createReducer(initialState, (on) => {
  on.addCase(setConnectedLocationsAction, (state, { payload }) => {
    const { locations } = payload;
    const { selectedLocation } = state;
    state.locations = locations;
    // It may have been chosen before anything but its id was known.
    state.selectedLocation =
      locations.find((one) => one.externalApplicationID === selectedLocation?.externalApplicationID) ??
      selectedLocation;
  });
  on.addCase(toggleLoadingAction, (state, { payload }) => {
    state.inProgress = payload.inProgress;
  });
  on.addCase(selectLocationAction, (state, { payload }) => {
    state.selectedLocation = payload.location;
  });
  on.addCase(selectLocationByID, (state, { payload }) => {
    state.selectedLocation = state.locations.find(
      ({ externalApplicationID }) => externalApplicationID === payload.externalApplicationID,
    );
  });
});
