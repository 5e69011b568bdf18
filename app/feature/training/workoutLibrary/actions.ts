import { createAction } from '@/core/store/action';
import type { WorkoutList } from '@/feature/training/programs/phases/types';
import type { LibraryView } from '@/feature/training/workoutLibrary/types';

/** Loads the next page if `isMore` is true. Otherwise reloads the first page. */
export const fetchLibrary = createAction('WORKOUT_LIBRARY_FETCH', (view: LibraryView, isMore = false) => ({
  payload: { view, isMore },
}));
export const storeLibrary = createAction('WORKOUT_LIBRARY_STORE', (view: LibraryView, list: Partial<WorkoutList>) => ({
  payload: { view, list },
}));
