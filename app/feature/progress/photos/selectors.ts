import * as User from '@/common/user/selectors';
import type { RootState } from '@/core/store/state';
import type { CameraSettings, PhotoDay } from '@/feature/progress/photos/types';
import { uploadKey } from '@/feature/progress/photos/uploadKey';

const NONE: PhotoDay[] = [];

/* In these selectors `userID` is by default the selected user. */

export const getDays = (state: RootState, userID = User.id(state)) => state.photos.days[userID] ?? NONE;
/** False until the user's days have been loaded. An empty list can be loaded, too. */
export const isLoaded = (state: RootState, userID = User.id(state)) => state.photos.days[userID] !== undefined;
export const inProgress = (state: RootState, userID = User.id(state)) => state.photos.inProgress[userID] ?? false;
export const isAppending = (state: RootState, userID = User.id(state)) => state.photos.isAppending[userID] ?? false;

export const getUpload = (state: RootState, userID: number, date: string) =>
  state.photoUploads[uploadKey({ userID, date })];

const defaultSettings: CameraSettings = { timerDuration: 0, front: true, guides: true };

/** Returns the camera settings of the signed-in user. */
export const getCameraSettings = (state: RootState): CameraSettings => ({
  ...defaultSettings,
  ...state.cameraSettings[User.id(state, true)],
});
