/*
 * Holds the loaded workouts of both libraries and defines which part of them is stored for the
 * next start.
 */
import type { SlicePersistence } from '@/core/persistence/types';
import { createReducer } from '@/core/store/reducer';
import type { WorkoutList } from '@/feature/training/programs/phases/types';
import { storeLibrary } from '@/feature/training/workoutLibrary/actions';
import { LIBRARY_PAGE, type WorkoutLibraryState } from '@/feature/training/workoutLibrary/types';

const initialState: WorkoutLibraryState = { shared: { total: 0 }, mine: { total: 0 } };

export const workoutLibraryReducer = createReducer(initialState, (on) => {
  on.addCase(storeLibrary, (state, { payload: { view, list } }) => {
    // Fields that `list` leaves out keep their values, and the other library isn't touched.
    state[view] = { ...state[view], ...list };
  });
});

export const persist: SlicePersistence<WorkoutLibraryState> = {
  copy: 'late',
  transforms: [
    {
      branches: ['shared', 'mine'],
      // Without the status, a request that was cut off doesn't look pending after a restart.
      // `data` stays `undefined` if nothing was loaded.
      onPersist: ({ data, total }: WorkoutList) => ({ data: data?.slice(0, LIBRARY_PAGE), total }),
    },
  ],
};
