import { createAction } from '@/core/store/action';
import type { CameraSettings, PhotoDay, PhotoToUpload, PhotoUpload, PoseName } from '@/feature/progress/photos/types';
import type { CalendarItem, MoveItem } from '@/feature/schedule/calendar/types';

// Actions that the user requests

/** Plans progress photos on these days. If `dates` is a single day that isn't in the future, its photos open. */
export const schedulePhoto = createAction('SCHEDULE_PHOTO', (dates: string[]) => ({ payload: { dates } }));
/** Opens the taken or planned photos of a day. They belong to `userID`, by default to the selected user. */
export const openPhoto = createAction('OPEN_PHOTO', (id: string, date: string, type: string, userID?: number) => ({
  payload: { id, date, type, userID },
}));
/** Opens the list of all days with photos. */
export const openGallery = createAction('OPEN_GALLERY');
/** Opens a photo from the list of all days. */
export const openGalleryPhoto = createAction('OPEN_GALLERY_PHOTO', (id: string, date: string, type: string) => ({
  payload: { id, date, type },
}));

/**
 * Moves a day's photos, or the plan to take them. If the new day already has photos or a plan, `existingItem` is that item, and
 * the moved one replaces it.
 */
export const movePhoto = createAction('MOVE_PHOTO', (item: MoveItem, existingItem?: CalendarItem) => ({
  payload: { item, existingItem },
}));
/** Deletes a planned item or a taken photo. */
export const deletePhoto = createAction('DELETE_PHOTO', (id: number | string, type: string) => ({
  payload: { id, type },
}));
/** Deletes all photos of a day. */
export const deleteTrackedPhoto = createAction('DELETE_TRACKED_PHOTO', (item: PhotoDay) => ({ payload: { item } }));
/** Deletes the photos of a day that the calendar has shown. Photos that were added to the day later aren't deleted. */
export const deleteTrackedPhotoCalendar = createAction(
  'DELETE_TRACKED_PHOTO_CALENDAR',
  (id: number | string, photoIDs: number[]) => ({ payload: { id, photoIDs } }),
);

/** Opens the screen for taking a day's photos, or only the missing one. */
export const takePhoto = createAction('TAKE_PHOTO', (date: string, pose?: PoseName, singlePose?: boolean) => ({
  payload: { date, pose, singlePose },
}));
/**
 * Uploads photos. `userID` is the client who was selected when the photos were taken. By the time of the upload another client
 * may be selected. `mayReplace` is true if the user has agreed to replace photos that the day already has.
 */
export const uploadPhoto = createAction(
  'UPLOAD_PHOTO',
  (userID: number, date: string, photos: readonly PhotoToUpload[], mayReplace = false) => ({
    payload: { userID, date, photos, mayReplace },
  }),
);
/** Stops the upload of a day's photos, or removes a failed one. */
export const cancelPhotoUpload = createAction('CANCEL_PHOTO_UPLOAD', (userID: number, date: string) => ({
  payload: { userID, date },
}));

// Actions that load photos

/** Reloads a user's list of days. Loads `size` days, by default as many as the list contains. */
export const refreshPhotoGallery = createAction('REFRESH_PHOTO_GALLERY', (size?: number, userID?: number) => ({
  payload: { size, userID },
}));
/** Loads the next older days of a user's list of photos. */
export const loadMoreGalleryItems = createAction('LOAD_MORE_GALLERY', (userID: number) => ({ payload: { userID } }));
/** Loads a user's photos of the days before `date`. */
export const getPhotos = createAction('GET_PHOTOS', (userID: number, date: string) => ({ payload: { userID, date } }));

// The epics dispatch the following actions to change the store.

const ofUser = (userID: number, photos: PhotoDay[]) => ({ payload: { userID, photos } });
export const photosList = createAction('PHOTOS_LIST', ofUser);
/** Adds older days to a user's list of photos. */
export const photosListAppend = createAction('PHOTOS_LIST_APPEND', ofUser);
/** Removes deleted photos from the list, because its reload may fail. */
export const photosDeleted = createAction('PHOTOS_DELETED', (userID: number, ids: number[]) => ({
  payload: { userID, ids },
}));
export const photosListProgress = createAction('PHOTOS_LIST_PROGRESS', (userID: number, progress: boolean) => ({
  payload: { userID, progress },
}));
export const photosListAppending = createAction('PHOTOS_LIST_APPENDING', (userID: number, isAppending: boolean) => ({
  payload: { userID, isAppending },
}));
export const photoDontShowInstruction = createAction(
  'PHOTOS_DONT_SHOW_INSTRUCTION',
  (dontShowInstruction: boolean) => ({
    payload: { dontShowInstruction },
  }),
);

export const photoProgress = createAction<PhotoUpload>('PHOTO_PROGRESS');
export const photoProgressRemove = createAction('PHOTO_PROGRESS_REMOVE', (userID: number, date: string) => ({
  payload: { userID, date },
}));

export const changeCameraSettings = createAction(
  'CAMERA_SETTINGS',
  (userID: number, change: Partial<CameraSettings>) => ({ payload: { userID, change } }),
);
