import { createAction } from '@/core/store/action';
import type { PlanWorkout } from '@/feature/training/programs/phases/types';
import type { ChosenWorkout, LibraryName } from '@/feature/training/workoutLibrary/importing/types';

const forPhase = (planID: number) => ({ payload: { planID } });
export const openImportMasterProgram = createAction('OPEN_IMPORT_MASTER_PROGRAM', forPhase);
export const openImportMasterWorkouts = createAction('OPEN_IMPORT_MASTER_WORKOUTS', forPhase);

/** Loads the first page of both libraries. */
export const fetchWorkoutList = createAction('FETCH_WORKOUT_LIST');
/** Loads the next page. `from` is the list whose end the user has reached. */
export const fetchMoreDataForMasterWorkout = createAction(
  'FETCH_MORE_DATA_MASTER_WORKOUT',
  (from: 'masterWorkout', type: LibraryName) => ({ payload: { from, type } }),
);
export const searchMasterWorkout = createAction<{ workoutName: string }>('SEARCH_MASTER_WORKOUT');

/**
 * Copies workouts into a phase. `onDone` is called after each workout that was copied or that the trainer has skipped.
 */
export const importWorkouts = createAction<{
  planID: number;
  userID: number;
  workouts: readonly ChosenWorkout[];
  onDone: (id: number) => void;
}>('SAVE_SELECTED_WORKOUT');

// Actions that change the loaded workouts in the store

const prepare = (workoutList: PlanWorkout[], total: number, type: LibraryName) => ({
  payload: { workoutList, total, type },
});
export const storeWorkoutList = createAction('STORE_WORKOUT_LIST', prepare);
export const appendWorkoutList = createAction('APPEND_WORKOUT_LIST', prepare);
/** Dispatched if the first page couldn't be loaded. */
export const workoutListFailed = createAction('WORKOUT_LIST_FAILED', (type: LibraryName) => ({ payload: { type } }));
export const isFetchMoreWorkouts = createAction('IS_WORKOUTS_FETCH_MORE', (isFetchMore: boolean) => ({
  payload: { isFetchMore },
}));
export const storeSearchedMasterWorkoutList = createAction(
  'STORE_SEARCHED_MASTER_WORKOUT_LIST',
  (searchedMasterWorkoutList: PlanWorkout[]) => ({ payload: { searchedMasterWorkoutList } }),
);
export const searchMasterWorkoutProgress = createAction('SEARCH_MASTER_WORKOUT_PROGRESS', (isSearching: boolean) => ({
  payload: { isSearching },
}));
export const clearSearchMasterWorkoutList = createAction('CLEAR_SEARCH_MASTER_WORKOUT_LIST');
