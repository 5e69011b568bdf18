import { createAction } from '@/core/store/action';
import type { CameraSettings, PhotoDay, PhotoToUpload, PhotoUpload, PoseName } from '@/feature/progress/photos/types';
import type { CalendarItem, MoveItem } from '@/feature/schedule/calendar/types';

// What the user asks for

/** Plans progress photos for these days. Those of a single day that has come are opened. */
export const schedulePhoto = createAction('SCHEDULE_PHOTO', (dates: string[]) => ({ payload: { dates } }));
/** Opens the photos of a day, taken or planned. They are those of the user in view, unless somebody else is named. */
export const openPhoto = createAction('OPEN_PHOTO', (id: string, date: string, type: string, userID?: number) => ({
  payload: { id, date, type, userID },
}));
/** Opens the list of all days with photos. */
export const openGallery = createAction('OPEN_GALLERY');
/** Opens a photo of that list. */
export const openGalleryPhoto = createAction('OPEN_GALLERY_PHOTO', (id: string, date: string, type: string) => ({
  payload: { id, date, type },
}));

/** Moves the photos of a day, or the plan to take some. What stands on the new day gives way when the item says so. */
export const movePhoto = createAction('MOVE_PHOTO', (item: MoveItem, existingItem?: CalendarItem) => ({
  payload: { item, existingItem },
}));
/** Deletes a planned photo, or one that was taken. */
export const deletePhoto = createAction('DELETE_PHOTO', (id: number | string, type: string) => ({
  payload: { id, type },
}));
/** Deletes all photos of a day. */
export const deleteTrackedPhoto = createAction('DELETE_TRACKED_PHOTO', (item: PhotoDay) => ({ payload: { item } }));
/** The same from the calendar: the photos that it shows, and none that have been added since. */
export const deleteTrackedPhotoCalendar = createAction(
  'DELETE_TRACKED_PHOTO_CALENDAR',
  (id: number | string, photoIDs: number[]) => ({ payload: { id, photoIDs } }),
);

/** Opens the flow that takes the photos of a day, or the one that is missing. */
export const takePhoto = createAction('TAKE_PHOTO', (date: string, pose?: PoseName, singlePose?: boolean) => ({
  payload: { date, pose, singlePose },
}));
/** Whose photos they are is said by who has taken them, and not by who is in view when they are sent. */
export const uploadPhoto = createAction(
  'UPLOAD_PHOTO',
  (userID: number, date: string, photos: readonly PhotoToUpload[]) => ({ payload: { userID, date, photos } }),
);
/** Stops the upload of a day, or gives up one that has failed. */
export const cancelPhotoUpload = createAction('CANCEL_PHOTO_UPLOAD', (userID: number, date: string) => ({
  payload: { userID, date },
}));

// What is loaded

/** Loads the days that a user's list holds, or so many. */
export const refreshPhotoGallery = createAction('REFRESH_PHOTO_GALLERY', (size?: number, userID?: number) => ({
  payload: { size, userID },
}));
/** Loads the next older days of the list. */
export const loadMoreGalleryItems = createAction('LOAD_MORE_GALLERY', (userID: number) => ({ payload: { userID } }));
/** Loads some days before this one. */
export const getPhotos = createAction('GET_PHOTOS', (userID: number, date: string) => ({ payload: { userID, date } }));

// What changes the slices

const ofUser = (userID: number, photos: PhotoDay[]) => ({ payload: { userID, photos } });
export const photosList = createAction('PHOTOS_LIST', ofUser);
/** Adds older days. */
export const photosListAppend = createAction('PHOTOS_LIST_APPEND', ofUser);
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
