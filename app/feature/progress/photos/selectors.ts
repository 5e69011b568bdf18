import * as User from '@/common/user/selectors';
import type { RootState } from '@/core/store/state';
import type { CameraSettings, PhotoDay } from '@/feature/progress/photos/types';
import { uploadKey } from '@/feature/progress/photos/uploadKey';

const NONE: PhotoDay[] = [];

/* Whose photos they are is the user in view, unless somebody else is named. */

export const getDays = (state: RootState, userID = User.id(state)) => state.photos.days[userID] ?? NONE;
/** Is it known which days there are, if any? */
export const isLoaded = (state: RootState, userID = User.id(state)) => state.photos.days[userID] !== undefined;
export const inProgress = (state: RootState, userID = User.id(state)) => state.photos.inProgress[userID] ?? false;
export const isAppending = (state: RootState, userID = User.id(state)) => state.photos.isAppending[userID] ?? false;

export const getUpload = (state: RootState, userID: number, date: string) =>
  state.photoUploads[uploadKey({ userID, date })];

const defaultSettings: CameraSettings = { timerDuration: 0, front: true, guides: true };

/** Each who signs in finds the camera as they have left it. */
export const getCameraSettings = (state: RootState): CameraSettings => ({
  ...defaultSettings,
  ...state.cameraSettings[User.id(state, true)],
});
