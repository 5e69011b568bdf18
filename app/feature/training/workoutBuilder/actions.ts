import type { BuilderItem, SupersetType, WorkoutExercise } from '@/common/workouts/types';
import type { Status } from '@/core/requests/fetchStatus';
import { createAction } from '@/core/store/action';
import type { UsageParams } from '@/core/usage/types';
import type {
  BuilderMode,
  BuilderSearch,
  BuiltWorkout,
  HandedBack,
  WorkoutBuilderState,
  WorkoutKind,
} from '@/feature/training/workoutBuilder/types';

// Actions that change the state of the workout builder

type Changes = {
  workout?: Partial<BuiltWorkout>;
  search?: Partial<BuilderSearch>;
  exerciseCache?: WorkoutBuilderState['exerciseCache'];
};
/** Merges the given values into the state. */
export const workoutBuilderData = createAction<Changes>('WORKOUT_BUILDER');
export const workoutBuilderSearchLoadMoreProgress = (loadMore: boolean) => workoutBuilderData({ search: { loadMore } });
export const setWorkoutBuilderFetchStatus = createAction<Status>('WORKOUT_BUILDER_FETCH_STATUS');
/** Clears the workout and the search. */
export const workoutBuilderClear = createAction('WORKOUT_BUILDER_CLEAR');
export const workoutBuilderLocalData = createAction(
  'WORKOUT_BUILDER_LOCAL_STATE',
  (workout: HandedBack & { id?: number }) => ({
    payload: { workout },
  }),
);
export const workoutBuilderLocalClear = createAction('WORKOUT_BUILDER_LOCAL_STATE_CLEAR');
export const showProgress = createAction('WORKOUT_BUILDER_PROGRESS', (inProgress: boolean) => ({
  payload: { inProgress },
}));

// Actions for the search for exercises to add

export const searchExercise = createAction<string>('WORKOUT_BUILDER_SEARCH_EXERCISE');
export const workoutBuilderSearchLoadMore = createAction('WORKOUT_BUILDER_SEARCH_LOAD_MORE');
/** Selects an exercise, or deselects it if it is selected. With `singleChoice`, it replaces the selected one. */
export const selectSearchExercise = createAction(
  'WORKOUT_BUILDER_SELECT_SEARCH_EXERCISE',
  (id: number, singleChoice = false) => ({ payload: { id, singleChoice } }),
);
export const clearSearchData = createAction('WORKOUT_BUILDER_CLEAR_SEARCH_DATA');
/** Adds the selected exercises to the workout, and returns to it. */
export const insertSearchData = createAction('INSERT_SEARCH_DATA');

// Actions that change the exercises of the workout

export const selectBuilderExercise = createAction('SELECT_BUILDER_EXERCISE', (id: string) => ({ payload: { id } }));
export const deleteSelectedExercises = createAction('DELETE_SELECTED_EXERCISES');
export const groupSelectedExercises = createAction(
  'GROUP_SELECTED_EXERCISES',
  (supersetType: Exclude<SupersetType, 'none'>) => ({ payload: { supersetType } }),
);
export const ungroupSuperset = createAction('UNGROUP_SUPERSET', (id: string) => ({ payload: { id } }));
export const moveBuilderExercise = createAction('MOVE_BUILDER_EXERCISE', (from: number, to: number) => ({
  payload: { from, to },
}));
export const addRest = createAction('WORKOUT_BUILDER_ADD_REST', (restRowTime: number) => ({
  payload: { restRowTime },
}));
export const updateWorkoutBuilderInstructions = createAction(
  'WORKOUT_BUILDER_INSTRUCTIONS',
  (instructions: string) => ({
    payload: { instructions },
  }),
);
/** The values that the user has changed in the editor of a row. If the row is a group, its members get them too. */
export type ItemValues = Partial<
  Pick<WorkoutExercise['def'], 'sets' | 'intervalTime' | 'restTime' | 'target' | 'targetDetail'>
>;
export const workoutBuilderUpdateItem = createAction(
  'WORKOUT_BUILDER_UPDATE_ITEM',
  (values: ItemValues, item: Pick<BuilderItem, 'listTrackingId'>) => ({ payload: { values, item } }),
);
export const workoutBuilderCircuitRounds = createAction('WORKOUT_BUILDER_CIRCUIT_ROUNDS', (rounds: number) => ({
  payload: { rounds },
}));

// Actions that open a workout in the builder

/** Starts a new workout of this type for the given days. */
export const workoutBuilderAddWOD = createAction('WORKOUT_BUILDER_ADD_WOD', (type: WorkoutKind, dates: string[]) => ({
  payload: { type, dates },
}));
/**
 * Starts a new workout for a training plan. If the plan already has a workout with this name, shows a message instead.
 */
export const workoutBuilderAddWorkoutDef = createAction<{
  type: WorkoutKind;
  name: string;
  trainingPlanID: number;
  /** Called after the user has closed the message that the name is already used. */
  onRefused?: () => void;
}>('WORKOUT_BUILDER_ADD_WORKOUT_DEF');
export const workoutBuilderEditWorkoutDef = createAction<{
  workoutId: number;
  trainingPlanID: number | null;
  qlUsageInfo?: UsageParams;
}>('WORKOUT_BUILDER_EDIT_WORKOUT_DEF');
/**
 * Opens the workout of a day in the builder. If the workout is already open in the tracker, `editState` is the
 * tracker's current version, which is opened instead.
 */
export const editWorkout = createAction<{
  workoutId: number;
  editState?: Pick<BuiltWorkout, 'name'> & HandedBack & { type: WorkoutKind };
  mode: typeof BuilderMode.SaveDailyWorkout | typeof BuilderMode.SaveDailyAndDef;
  qlUsageInfo?: UsageParams;
}>('WORKOUT_BUILDER_EDIT_DAILY_WORKOUT');

// Actions that save the workout

/** Saves the workout. Depending on its mode, dispatches one of the actions below. */
export const workoutBuilderSave = createAction('WORKOUT_BUILDER_SAVE');
export const workoutAddToPlan = createAction('WORKOUT_ADD_TO_PLAN');
export const workoutAddFreeStyle = createAction('WORKOUT_ADD_FREESTYLE');
export const workoutSaveWorkoutDef = createAction('WORKOUT_BUILDER_SAVE_WORKOUT_DEF');
export const workoutSaveDailyWorkout = createAction('WORKOUT_BUILDER_SAVE_DAILY');
export const workoutSaveLocalWorkout = createAction('WORKOUT_BUILDER_SAVE_LOCAL_CHANGES');
export const workoutSaveDailyAndDef = createAction('WORKOUT_BUILDER_SAVE_DAILY_AND_WORKOUT_DEF');
