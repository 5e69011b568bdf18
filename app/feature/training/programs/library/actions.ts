import type { UserProgram } from '@/common/programs/types';
import { createAction } from '@/core/store/action';
import type {
  MasterPhase,
  MasterProgram,
  MasterWorkout,
  ProgramListName,
} from '@/feature/training/programs/library/types';

/** Loads the trainer's own programs and the shared programs of the business. */
export const getPrograms = createAction('GET_PROGRAMS');
export const searchPrograms = createAction('SEARCH_PROGRAMS', (searchQuery: string) => ({ payload: { searchQuery } }));

/** Loads the phases of a program, and the first workouts of a phase. */
export const getTrainingPlanList = createAction('GET_TRAINING_PLAN_LIST', (programId: number) => ({
  payload: { programId },
}));
export const getWorkoutList = createAction('GET_WORKOUT_LIST', (planId: number) => ({ payload: { planId } }));
/** Loads the next workouts of a phase. `from` is the list whose end the user has reached. */
export const fetchMoreDataForMasterProgram = createAction(
  'FETCH_MORE_DATA_MASTER_PROGRAM',
  (from: 'masterProgram', planId: number) => ({ payload: { from, planId } }),
);

/** Opens the phases of a client's program. */
export const openPhase = createAction('OPEN_PHASE', (userProgram: UserProgram) => ({ payload: { userProgram } }));

export const saveProgramList = createAction<{ type: ProgramListName; programs: MasterProgram[] }>('SAVE_PROGRAM_LIST');
export const programListsFailed = createAction('PROGRAM_LISTS_FAILED');
export const saveTrainingPlanList = createAction<{ programId: number; data: MasterPhase[] | null }>(
  'SAVE_TRAINING_PLAN_LIST',
);
export const saveWorkoutList = createAction<{ planId: number; data: MasterWorkout[] | null; total: number }>(
  'SAVE_WORKOUT_LIST',
);
export const appendWorkoutListForMasterProgram = createAction(
  'APPEND_WORKOUT_LIST_FOR_MASTER_PROGRAM',
  (workoutList: MasterWorkout[], total: number, planId: number) => ({ payload: { workoutList, total, planId } }),
);
export const fetchingTrainingPlanInProgress = createAction(
  'FETCHING_TRAINING_PLAN_IN_PROGRESS',
  (inProgress: boolean) => ({ payload: { inProgress } }),
);

export const searchProgramProgress = createAction('SEARCH_PROGRAM_PROGRESS', (inProgress: boolean) => ({
  payload: { inProgress },
}));
export const saveSearchedPrograms = createAction('SAVE_SEARCHED_PROGRAMS', (searchedPrograms: MasterProgram[]) => ({
  payload: { searchedPrograms },
}));
export const clearSearchedPrograms = createAction('CLEAR_SEARCHED_PROGRAMS');
export const changeDatePickerVisibility = createAction(
  'CHANGE_DATE_PICKER_VISIBILITY',
  (datePickerVisible: boolean) => ({
    payload: { datePickerVisible },
  }),
);
