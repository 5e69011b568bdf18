import { combineReducers, createReducer } from '@reduxjs/toolkit';
import type { SlicePersistence } from '@/core/persistence/types';
import {
  userProgramsStoreList,
  userProgramsStoreStatus,
  userTrainingPlanStoreByUserID,
  userTrainingPlanStoreByUserProgramID,
} from '@/feature/userPrograms/actions';
import type { UserProgramsState } from '@/feature/userPrograms/types';

/** Programs and phases carry how their loading went, and come anew with the first calendar. */
export const persist: SlicePersistence<UserProgramsState> = { notPersisted: true };

const noPrograms: UserProgramsState['programs'] = {};
const noPlans: UserProgramsState['trainingPlans'] = { byUserID: {}, byUserProgramID: {} };

const programs = createReducer(noPrograms, (on) => {
  on.addCase(userProgramsStoreList, (state, { payload: { userID, userPrograms } }) => {
    state[userID] = { ...state[userID], data: userPrograms };
  });
  on.addCase(userProgramsStoreStatus, (state, { payload: { userID, status } }) => {
    state[userID] = { ...state[userID], status };
  });
});

const trainingPlans = createReducer(noPlans, (on) => {
  on.addCase(userTrainingPlanStoreByUserID, (state, { payload }) => ({ ...state, byUserID: payload.data }));
  on.addCase(userTrainingPlanStoreByUserProgramID, (state, { payload }) => ({
    ...state,
    byUserProgramID: payload.data,
  }));
});

export const userProgramsReducer = combineReducers({ programs, trainingPlans });
