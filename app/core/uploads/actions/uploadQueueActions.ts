import { createAction } from '@/core/store/action';
import type { UploadQueueItem } from '@/core/uploads/types';

/* Actions that change the state of the upload queue. Only the queue dispatches them, except for `uploadProgress`. */

type Named = { id: number | string };

/** The progress of the current upload, in whole percent. */
export const uploadProgress = createAction<number>('UPLOAD_PROGRESS');
/** Sets the current upload. Without an item there is none. */
export const setInProgress = createAction<UploadQueueItem | undefined>('SET_IN_PROGRESS');
export const addToQueue = createAction<UploadQueueItem>('ADD_TO_QUEUE');
export const removeFromQueue = createAction<Named>('REMOVE_FROM_QUEUE');
export const removeProgressFile = createAction('REMOVE_PROGRESS_FILE');
/** An upload has succeeded. */
export const uploaded = createAction<Named>('FILE_UPLOADED');
export const setUploadFailed = createAction<Named & { isRefused?: boolean }>('SET_UPLOAD_FAILED');
export const retryUpload = createAction<Named>('UPLOAD_RETRY');
export const setUploadFailedAll = createAction('SET_UPLOAD_FAILED_ALL');
/** Changes the data of a waiting upload. */
export const setFileInfo = createAction<Named & Pick<UploadQueueItem, 'fileInfo'>>('SET_UPLOAD_FILE_INFO');
export const setUploadDone = createAction('SET_UPLOAD_DONE');
export const removeAllDone = createAction('REMOVE_ALL_DONE');
