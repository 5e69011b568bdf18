import { isAnyOf } from '@reduxjs/toolkit';
import type { SlicePersistence } from '@/core/persistence/types';
import { createReducer } from '@/core/store/reducer';
import * as actions from '@/feature/training/programs/library/actions';
import { PROGRAM_LISTS, type ProgramLibraryState } from '@/feature/training/programs/library/types';
import { openImportMasterProgram } from '@/feature/training/workoutLibrary/importing/actions';

export const persist: SlicePersistence<ProgramLibraryState> = { whitelist: ['programs'] };

const initialState: ProgramLibraryState = {
  programs: {},
  searchedPrograms: [],
  trainingPlanList: {},
  workoutList: {},
  inProgress: false,
  datePickerVisible: false,
};

export const programReducer = createReducer(initialState, (on) => {
  // Clear the phases and workouts when the library opens, because they may be weeks old.
  on.addCase(openImportMasterProgram, (state) => {
    state.trainingPlanList = {};
    state.workoutList = {};
  })
    .addCase(actions.getPrograms, ({ programs }) => {
      for (const type of PROGRAM_LISTS) if (!programs[type]) delete programs[type];
    })
    .addCase(actions.saveProgramList, (state, { payload: { type, programs } }) => {
      state.programs[type] = programs;
    })
    .addCase(actions.programListsFailed, ({ programs }) => {
      for (const type of PROGRAM_LISTS) programs[type] ??= null;
    })
    .addCase(actions.saveTrainingPlanList, (state, { payload: { programId, data } }) => {
      state.trainingPlanList[programId] = data;
    })
    .addCase(actions.saveWorkoutList, (state, { payload: { planId, data, total } }) => {
      state.workoutList[planId] = data && { workoutList: data, total };
    })
    .addCase(actions.getTrainingPlanList, (state, { payload: { programId } }) => {
      if (!state.trainingPlanList[programId]) delete state.trainingPlanList[programId];
    })
    .addCase(actions.getWorkoutList, (state, { payload: { planId } }) => {
      if (!state.workoutList[planId]) delete state.workoutList[planId];
    })
    .addCase(actions.appendWorkoutListForMasterProgram, (state, { payload: { planId, workoutList, total } }) => {
      const held = state.workoutList[planId]?.workoutList ?? [];
      state.workoutList[planId] = { workoutList: [...held, ...workoutList], total };
    })
    .addCase(actions.saveSearchedPrograms, (state, { payload }) => {
      state.searchedPrograms = payload.searchedPrograms;
    })
    .addCase(actions.clearSearchedPrograms, (state) => {
      state.searchedPrograms = [];
    })
    .addCase(actions.changeDatePickerVisibility, (state, { payload }) => {
      state.datePickerVisible = payload.datePickerVisible;
    })
    .addMatcher(
      isAnyOf(actions.searchProgramProgress, actions.fetchingTrainingPlanInProgress),
      (state, { payload }) => {
        state.inProgress = payload.inProgress;
      },
    );
});
