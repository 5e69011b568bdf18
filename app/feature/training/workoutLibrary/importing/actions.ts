import { createAction } from '@/core/store/action';
import type { PlanWorkout } from '@/feature/training/programs/phases/types';
import type { CopyRequest, LibraryName } from '@/feature/training/workoutLibrary/importing/types';

export const openImportMasterProgram = createAction('OPEN_IMPORT_MASTER_PROGRAM');
export const openImportMasterWorkouts = createAction('OPEN_IMPORT_MASTER_WORKOUTS');

/** Loads the first page of both libraries. */
export const fetchWorkoutList = createAction('FETCH_WORKOUT_LIST');
/** Loads the next one. `from` is the list that has come to its end. */
export const fetchMoreDataForMasterWorkout = createAction(
  'FETCH_MORE_DATA_MASTER_WORKOUT',
  (from: 'masterWorkout', type: LibraryName) => ({ payload: { from, type } }),
);
export const searchMasterWorkout = createAction<{ workoutName: string }>('SEARCH_MASTER_WORKOUT');

/** Chooses a workout, or takes the choice back. */
export const selectWorkout = createAction('SELECT_WORKOUT', (workoutObject: PlanWorkout, multipleSelect = true) => ({
  payload: { workoutObject, multipleSelect },
}));
/** Leaves without copying anything. */
export const resetSelectedWorkout = createAction('RESET_SELECTED_WORKOUT');

/** Copies the first workout of the queue. The count says how many there are when the copying begins. */
export const saveSelectedWorkout = createAction('SAVE_SELECTED_WORKOUT', (numberOfSelectedWorkout?: number) => ({
  payload: { numberOfSelectedWorkout },
}));
export const keepBothWorkout = createAction('KEEP_BOTH_WORKOUT', (workoutObject: CopyRequest) => ({
  payload: { workoutObject },
}));
export const replaceWorkout = createAction('REPLACE_WORKOUT', (workoutObject: CopyRequest) => ({
  payload: { workoutObject },
}));
export const removeWorkoutFromQueue = createAction('REMOVE_WORKOUT_FROM_QUEUE');

// What is held of all this

const prepare = (workoutList: PlanWorkout[], total: number, type: LibraryName) => ({
  payload: { workoutList, total, type },
});
export const storeWorkoutList = createAction('STORE_WORKOUT_LIST', prepare);
export const appendWorkoutList = createAction('APPEND_WORKOUT_LIST', prepare);
/** The first page could not be loaded. */
export const workoutListFailed = createAction('WORKOUT_LIST_FAILED', (type: LibraryName) => ({ payload: { type } }));
export const saveSelectedWorkoutList = createAction(
  'SAVE_SELECTED_WORKOUT_LIST',
  (newSelectedWorkoutList: PlanWorkout[]) => ({ payload: { newSelectedWorkoutList } }),
);
export const resetSelectedWorkoutList = createAction('RESET_SELECTED_WORKOUT_LIST');
export const toggleShowProgressBar = createAction('TOGGLE_SHOW_PROGRESS_BAR', (showProgressBar: boolean) => ({
  payload: { showProgressBar },
}));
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
