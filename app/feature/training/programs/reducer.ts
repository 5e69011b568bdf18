import { combineReducers } from '@reduxjs/toolkit';
import type { ProgramPhaseList } from '@/common/programs/types';
import { mapEntries } from '@/core/persistence/mapEntries';
import type { SlicePersistence } from '@/core/persistence/types';
import type { FetchStatus } from '@/core/requests/fetchStatus';
import { createReducer } from '@/core/store/reducer';
import {
  userProgramsReset,
  userProgramsStoreList,
  userProgramsStoreStatus,
  userTrainingPlanStoreByUserID,
  userTrainingPlanStoreByUserProgramID,
  userTrainingPlanStoreCurrentUserIDPlan,
  userTrainingPlanStoreCurrentUserProgramIDPlan,
  userTrainingPlanStoreUserIDPlanStatus,
  userTrainingPlanStoreUserIDPlans,
  userTrainingPlanStoreUserProgramIDPlanStatus,
  userTrainingPlanStoreUserProgramIDPlans,
  userTrainingPlansReset,
} from '@/feature/training/programs/actions';
import type { UserProgramsState } from '@/feature/training/programs/types';

/** Removes the request status before storing, because pending requests don't survive a restart. */
const withoutStatus = <Entry extends { status?: FetchStatus }>(entries: Record<number, Entry>) =>
  mapEntries(entries, ({ status, ...entry }) => entry);

export const persist: SlicePersistence<UserProgramsState> = {
  transforms: [
    { branches: ['programs'], onPersist: withoutStatus },
    {
      branches: ['trainingPlans'],
      onPersist: ({ byUserID, byUserProgramID }: UserProgramsState['trainingPlans']) => ({
        byUserID: withoutStatus(byUserID),
        byUserProgramID: withoutStatus(byUserProgramID),
      }),
    },
  ],
};

const noPrograms: UserProgramsState['programs'] = {};
const noPlans: UserProgramsState['trainingPlans'] = { byUserID: {}, byUserProgramID: {} };

const programs = createReducer(noPrograms, (on) => {
  on.addCase(userProgramsStoreList, (state, { payload: { userID, userPrograms } }) => {
    state[userID] = { ...state[userID], data: userPrograms };
  });
  on.addCase(userProgramsStoreStatus, (state, { payload: { userID, status } }) => {
    state[userID] = { ...state[userID], status };
  });
  on.addCase(userProgramsReset, () => noPrograms);
});

const change = (lists: Record<number, ProgramPhaseList>, id: number, fields: ProgramPhaseList) => {
  lists[id] = { ...lists[id], ...fields };
};

const trainingPlans = createReducer(noPlans, (on) => {
  on.addCase(userTrainingPlanStoreUserIDPlans, ({ byUserID }, { payload: { userID, plans } }) =>
    change(byUserID, userID, { data: plans }),
  );
  on.addCase(userTrainingPlanStoreUserIDPlanStatus, ({ byUserID }, { payload: { userID, status } }) =>
    change(byUserID, userID, { status }),
  );
  on.addCase(userTrainingPlanStoreCurrentUserIDPlan, ({ byUserID }, { payload: { userID, selectedPlanID } }) =>
    change(byUserID, userID, { selectedPlanID }),
  );
  on.addCase(userTrainingPlanStoreByUserID, (state, { payload }) => ({ ...state, byUserID: payload.data }));

  on.addCase(userTrainingPlanStoreUserProgramIDPlans, ({ byUserProgramID }, { payload: { userProgramID, plans } }) =>
    change(byUserProgramID, userProgramID, { data: plans }),
  );
  on.addCase(
    userTrainingPlanStoreUserProgramIDPlanStatus,
    ({ byUserProgramID }, { payload: { userProgramID, status } }) => change(byUserProgramID, userProgramID, { status }),
  );
  on.addCase(
    userTrainingPlanStoreCurrentUserProgramIDPlan,
    ({ byUserProgramID }, { payload: { userProgramID, selectedPlanID } }) =>
      change(byUserProgramID, userProgramID, { selectedPlanID }),
  );
  on.addCase(userTrainingPlanStoreByUserProgramID, (state, { payload }) => ({
    ...state,
    byUserProgramID: payload.data,
  }));
  on.addCase(userTrainingPlansReset, () => noPlans);
});

export const userProgramsReducer = combineReducers({ programs, trainingPlans });
