import { isAnyOf } from '@reduxjs/toolkit';
import type { SlicePersistence } from '@/core/persistence/types';
import { createReducer } from '@/core/store/reducer';
import * as profile from '@/feature/people/trainerVideos/actions/profileVideo';
import * as welcome from '@/feature/people/trainerVideos/actions/welcomeVideo';
import type { TrainerVideoState } from '@/feature/people/trainerVideos/types';

export const persist: SlicePersistence<TrainerVideoState> = { notPersisted: true };

const initialState: TrainerVideoState = { processing: false };

export const welcomeVideoReducer = createReducer(initialState, (on) => {
  on.addMatcher(isAnyOf(welcome.toggleWelcomeVideoProcessing, welcome.showActivityIndicator), (state, { payload }) => ({
    ...state,
    ...payload,
  }));
});

export const profileVideoReducer = createReducer(initialState, (on) => {
  on.addMatcher(isAnyOf(profile.toggleProfileVideoProcessing, profile.showActivityIndicator), (state, { payload }) => ({
    ...state,
    ...payload,
  }));
});
