import { createAction } from '@/core/store/action';
import type { UploadQueueItem } from '@/core/uploads/types';

export const openWelcomeVideo = createAction('OPEN_WELCOME_VIDEO');
/** Dispatched with the file of a recorded or chosen video. */
export const welcomeVideoRecorded = createAction('WELCOME_VIDEO_RECORDED', (fileInfo: UploadQueueItem['fileInfo']) => ({
  payload: { fileInfo },
}));
/** Dispatched when the upload queue reaches this video. */
export const uploadWelcomeVideo = createAction('UPLOAD_WELCOME_VIDEO', (file: UploadQueueItem) => ({
  payload: { file },
}));
export const removeWelcomeVideo = createAction('REMOVE_WELCOME_VIDEO', (id: number | string) => ({ payload: { id } }));
/** Loads the video's record again. */
export const updateWelcomeVideo = createAction('UPDATE_WELCOME_VIDEO');

export const toggleWelcomeVideoProcessing = createAction('TOGGLE_WELCOME_VIDEO_PROCESSING', (processing: boolean) => ({
  payload: { processing },
}));
export const showActivityIndicator = createAction('WELCOME_VIDEO_ACTIVITY_INDICATOR', (inProgress: boolean) => ({
  payload: { inProgress },
}));
