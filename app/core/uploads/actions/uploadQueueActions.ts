import { createAction } from '@/core/store/action';
import type { UploadQueueItem } from '@/core/uploads/types';

/* What changes the state of the upload queue. But for the progress, the queue itself sends them. */

type Named = { id: number | string };

/** Whole percent of the item in progress. */
export const uploadProgress = createAction<number>('UPLOAD_PROGRESS');
/** Without an item nothing is in progress. */
export const setInProgress = createAction<UploadQueueItem | undefined>('SET_IN_PROGRESS');
export const addToQueue = createAction<UploadQueueItem>('ADD_TO_QUEUE');
export const removeFromQueue = createAction<Named>('REMOVE_FROM_QUEUE');
export const removeProgressFile = createAction('REMOVE_PROGRESS_FILE');
/** Tells whoever wants to know that the item has arrived. */
export const uploaded = createAction<Named>('FILE_UPLOADED');
export const setUploadFailed = createAction<Named & { isRefused?: boolean }>('SET_UPLOAD_FAILED');
export const retryUpload = createAction<Named>('UPLOAD_RETRY');
export const setUploadFailedAll = createAction('SET_UPLOAD_FAILED_ALL');
/** Changes what a waiting item is sent with. */
export const setFileInfo = createAction<Named & Pick<UploadQueueItem, 'fileInfo'>>('SET_UPLOAD_FILE_INFO');
export const setUploadDone = createAction('SET_UPLOAD_DONE');
export const removeAllDone = createAction('REMOVE_ALL_DONE');
