import { isAnyOf } from '@reduxjs/toolkit';
import { convertHeight } from '@/common/units/units';
import {
  heightUnitChanged,
  storeGroupNotification,
  storeReferralCredit,
  storeUserGroups,
  userProfileAction,
  userProfileAssign,
  userProfilesDelete,
  userProfilesUpdate,
  userProfileUpdate,
} from '@/common/user/actions';
import type { UserProfileState } from '@/common/user/types';
import { deepMerge } from '@/core/store/deepMerge';
import { createReducer } from '@/core/store/reducer';

export const userProfileReducer = createReducer<UserProfileState>({}, (on) => {
  on.addCase(userProfileUpdate, (state, { payload: { userid, profile } }) => {
    state[userid] = deepMerge(state[userid] ?? {}, profile);
  })
    .addCase(userProfilesUpdate, (state, { payload }) => ({ ...state, ...payload.profiles }))
    .addCase(heightUnitChanged, (state, { payload: { unit } }) => {
      for (const id of Object.keys(state).map(Number).filter(Boolean)) {
        const { height } = state[id];
        if (height) state[id].height = convertHeight(height, unit);
      }
    })
    .addCase(userProfilesDelete, (state, { payload }) => {
      delete state[payload.id];
    })
    .addCase(storeReferralCredit, (state, { payload }) => {
      state.credit = payload.credit;
    })
    .addCase(storeUserGroups, (state, { payload }) => {
      state.userGroups = payload.userGroups;
    })
    .addCase(storeGroupNotification, (state, { payload }) => {
      state.groupNotification = payload.groupNotification;
    })
    .addMatcher(isAnyOf(userProfileAction, userProfileAssign), (state, { payload: { userid, profile } }) => {
      if (profile) state[userid] = { ...state[userid], ...profile };
    });
});
