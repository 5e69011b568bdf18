import { isAnyOf } from '@reduxjs/toolkit';
import type { SlicePersistence } from '@/core/persistence/types';
import { createReducer } from '@/core/store/reducer';
import * as actions from '@/feature/progress/photos/actions';
import { getPhotoIDs } from '@/feature/progress/photos/days';
import {
  type CameraSettingsState,
  type PhotoDay,
  type PhotosState,
  type PhotoUploadsState,
  poses,
} from '@/feature/progress/photos/types';
import { uploadKey } from '@/feature/progress/photos/uploadKey';

export const persist: SlicePersistence<PhotosState> = { blacklist: ['inProgress', 'isAppending'] };

const initialState: PhotosState = { days: {}, inProgress: {}, isAppending: {}, dontShowInstruction: false };

const newestFirst = (one: PhotoDay, other: PhotoDay) => (one.date < other.date ? 1 : -1);

export const photosReducer = createReducer(initialState, (on) => {
  on.addCase(actions.photosList, (state, { payload: { userID, photos } }) => {
    state.days[userID] = [...photos].sort(newestFirst);
  })
    .addCase(actions.photosListAppend, (state, { payload: { userID, photos } }) => {
      const known = state.days[userID] ?? [];
      // If another device has added a day, this page repeats a day of the previous page. So skip days that are already in the
      // list.
      const added = photos.filter(({ date }) => !known.some((day) => day.date === date));
      state.days[userID] = [...known, ...added].sort(newestFirst);
    })
    .addCase(actions.photosDeleted, ({ days }, { payload: { userID, ids } }) => {
      const shown = days[userID] ?? [];
      for (const day of shown) for (const pose of poses) if (ids.includes(day[pose] ?? 0)) delete day[pose];
      if (days[userID]) days[userID] = shown.filter((day) => getPhotoIDs([day]).length > 0);
    })
    .addCase(actions.photosListProgress, (state, { payload: { userID, progress } }) => {
      state.inProgress[userID] = progress;
    })
    .addCase(actions.photosListAppending, (state, { payload: { userID, isAppending } }) => {
      state.isAppending[userID] = isAppending;
    })
    .addCase(actions.photoDontShowInstruction, (state, { payload }) => {
      state.dontShowInstruction = payload.dontShowInstruction;
    });
});

/** Uploads aren't stored on the device, because they don't continue after the app was killed. */
export const persistPhotoUploads: SlicePersistence<PhotoUploadsState> = { notPersisted: true };

export const photoUploadsReducer = createReducer<PhotoUploadsState>({}, (on) => {
  on.addCase(actions.photoProgress, (state, { payload }) => {
    state[uploadKey(payload)] = payload;
  }).addMatcher(isAnyOf(actions.photoProgressRemove, actions.cancelPhotoUpload), (state, { payload }) => {
    delete state[uploadKey(payload)];
  });
});

export const cameraSettingsReducer = createReducer<CameraSettingsState>({}, (on) => {
  on.addCase(actions.changeCameraSettings, (state, { payload: { userID, change } }) => {
    state[userID] = { ...state[userID], ...change };
  });
});
