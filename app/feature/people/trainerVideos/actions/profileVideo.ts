import { createAction } from '@/core/store/action';
import type { UploadQueueItem } from '@/core/uploads/types';

export const openProfileVideo = createAction('OPEN_PROFILE_VIDEO');
/** Dispatched with the file of a recorded or chosen video. */
export const profileVideoRecorded = createAction('PROFILE_VIDEO_RECORDED', (fileInfo: UploadQueueItem['fileInfo']) => ({
  payload: { fileInfo },
}));
/** Dispatched when the upload queue reaches this video. */
export const uploadProfileVideo = createAction('UPLOAD_PROFILE_VIDEO', (file: UploadQueueItem) => ({
  payload: { file },
}));
export const removeProfileVideo = createAction('REMOVE_PROFILE_VIDEO', (id: number | string) => ({ payload: { id } }));
/** Loads the video's record again. */
export const updateProfileVideo = createAction('UPDATE_PROFILE_VIDEO');

export const toggleProfileVideoProcessing = createAction('TOGGLE_PROFILE_VIDEO_PROCESSING', (processing: boolean) => ({
  payload: { processing },
}));
export const showActivityIndicator = createAction('PROFILE_VIDEO_ACTIVITY_INDICATOR', (inProgress: boolean) => ({
  payload: { inProgress },
}));
