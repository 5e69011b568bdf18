import type { SlicePersistence } from '@/core/persistence/types';
import { createReducer } from '@/core/store/reducer';
import { storeLibrary } from '@/feature/workoutLibrary/actions';
import type { WorkoutLibraryState } from '@/feature/workoutLibrary/types';

const initialState: WorkoutLibraryState = { shared: { total: 0 }, mine: { total: 0 } };

export const workoutLibraryReducer = createReducer(initialState, (on) => {
  on.addCase(storeLibrary, (state, { payload: { view, list } }) => {
    state[view] = { ...state[view], ...list };
  });
});

export const persist: SlicePersistence<WorkoutLibraryState> = { notPersisted: true };
