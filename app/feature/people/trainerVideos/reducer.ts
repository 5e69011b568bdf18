import { type ActionReducerMapBuilder, isAnyOf } from '@reduxjs/toolkit';
import type { SlicePersistence } from '@/core/persistence/types';
import { createReducer } from '@/core/store/reducer';
import * as profile from '@/feature/people/trainerVideos/actions/profileVideo';
import * as welcome from '@/feature/people/trainerVideos/actions/welcomeVideo';
import type { TrainerVideoState } from '@/feature/people/trainerVideos/types';

export const persist: SlicePersistence<TrainerVideoState> = { whitelist: ['recorded'] };

const initialState: TrainerVideoState = { compressing: false, processing: false };

/** The recording is let go of once it has been made ready. */
const keepRecorded = (
  on: ActionReducerMapBuilder<TrainerVideoState>,
  recorded: typeof welcome.welcomeVideoRecorded | typeof profile.profileVideoRecorded,
  toggleCompressing: typeof welcome.toggleWelcomeVideoCompressing | typeof profile.toggleProfileVideoCompressing,
) =>
  on
    .addCase(recorded, (state, { payload }) => ({ ...state, recorded: payload.fileInfo }))
    .addCase(toggleCompressing, ({ recorded: file, ...state }, { payload: { compressing } }) => ({
      ...state,
      compressing,
      recorded: compressing ? file : null,
    }));

export const welcomeVideoReducer = createReducer(initialState, (on) => {
  keepRecorded(on, welcome.welcomeVideoRecorded, welcome.toggleWelcomeVideoCompressing).addMatcher(
    isAnyOf(welcome.toggleWelcomeVideoProcessing, welcome.showActivityIndicator),
    (state, { payload }) => ({ ...state, ...payload }),
  );
});

export const profileVideoReducer = createReducer(initialState, (on) => {
  keepRecorded(on, profile.profileVideoRecorded, profile.toggleProfileVideoCompressing).addMatcher(
    isAnyOf(profile.toggleProfileVideoProcessing, profile.showActivityIndicator),
    (state, { payload }) => ({ ...state, ...payload }),
  );
});
