import { createAction } from '@/core/store/action';
import type { UploadRequest } from '@/core/uploads/types';

/* What features ask of the upload queue, and how their handlers answer it. */

export const addFile = createAction<UploadRequest>('ADD_FILE');
/** The item has arrived. It is named, so that a late or second report can't end another item's upload. */
export const nextFile = createAction<{ id: number }>('NEXT_FILE');
/** `isRefused`: the server has answered, so it isn't for want of a connection. */
export const uploadFailed = createAction<{ id: number; isRefused?: boolean }>('UPLOAD_FAILED');
export const uploadFailedAll = createAction('UPLOAD_FAILED_ALL');
export const openUploader = createAction('OPEN_UPLOADER');

/** The queue's own signals: start the next item when none is in progress; begin again with the one that was. */
export const start = createAction('START_UPLOADER');
export const reset = createAction('RESET_UPLOADER');
