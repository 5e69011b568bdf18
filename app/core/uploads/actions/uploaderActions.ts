import { createAction } from '@/core/store/action';
import type { UploadRequest } from '@/core/uploads/types';

/* Actions that features dispatch to use the upload queue and to report results to it. */

export const addFile = createAction<UploadRequest>('ADD_FILE');
/** Reports that an upload has succeeded. It contains the id, so that a late or repeated report can't end the next upload. */
export const nextFile = createAction<{ id: number }>('NEXT_FILE');
/**
 * Reports that an upload has failed. `isRefused` means that the server has rejected it, so a missing connection isn't the
 * reason.
 */
export const uploadFailed = createAction<{ id: number; isRefused?: boolean }>('UPLOAD_FAILED');
export const uploadFailedAll = createAction('UPLOAD_FAILED_ALL');
export const openUploader = createAction('OPEN_UPLOADER');

/** Begins the next upload if there is no current one. Only the queue dispatches this action. */
export const start = createAction('START_UPLOADER');
/** Repeats the current upload. Only the queue dispatches this action. */
export const reset = createAction('RESET_UPLOADER');
