import { createAction } from '@/core/store/action';
import type { UploadQueueItem } from '@/core/uploads/types';
import {
  type AttachmentFile,
  type FileInfo,
  type FileSource,
  USER_ATTACHMENT,
} from '@/feature/people/attachments/types';

// Actions that screens dispatch

export const getAttachmentList = createAction('ATTACHMENT_GET_LIST', (id: number) => ({ payload: { id } }));
/** Adds a file to the upload queue. Without `attachType` it is a client's file. */
export const addAttachmentFile = createAction(
  'ATTACHMENT_ADD_FILE',
  ({ attachType = USER_ATTACHMENT, ...file }: Omit<FileInfo, 'attachType'> & { attachType?: string }) => ({
    payload: { fileInfo: { ...file, attachType } satisfies FileInfo },
  }),
);
/** Dispatched when the upload queue reaches this file. */
export const uploadAttachmentFile = createAction('ATTACHMENT_UPLOAD_FILE', (file: UploadQueueItem) => ({
  payload: { file },
}));
export const deleteAttachmentFile = createAction('ATTACHMENT_DELETE_FILE', (id: number, attachTo: number) => ({
  payload: { id, attachType: USER_ATTACHMENT, attachTo },
}));
/** Downloads a client's file and opens it. */
export const getAttachmentFile = createAction(
  'ATTACHMENT_GET_FILE',
  (id: number, profileID: number, fileName?: string, contentType?: string) => ({
    payload: { id, profileID, fileName, contentType },
  }),
);
/** Lets the user choose a file to add to this client. */
export const openFileBrowser = createAction(
  'ATTACHMENT_OPEN_FILE_BROWSER',
  (id: number, type: FileSource, attachType?: string) => ({ payload: { id, type, attachType } }),
);

/** Stores a client's files. Without `data`, they count as not loaded. */
export const saveList = createAction('USER_ATTACHMENT_SAVE_LIST', (id: number, data?: AttachmentFile[]) => ({
  payload: { id, data },
}));
export const deleteFile = createAction('USER_ATTACHMENT_DELETE', (attachTo: number, fileID: number) => ({
  payload: { attachTo, fileID },
}));
export const toggleLoading = createAction('USER_ATTACHMENT_LOADING', (id: number, isLoading: boolean) => ({
  payload: { id, isLoading },
}));
export const toggleDownloadingFile = createAction('USER_ATTACHMENT_DOWNLOADING', (isDownloadingFile: boolean) => ({
  payload: { isDownloadingFile },
}));
