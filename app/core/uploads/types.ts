import type { Action } from '@/core/store/action';

/** A file that a feature wants sent. */
export type UploadRequest = {
  /** The kind of upload. It decides which feature sends the file. */
  type: string;
  /** What that feature needs to send it: `uri` is the local file, `fileType` its MIME type, `fileName` the name shown. */
  fileInfo: Record<string, any>;
  /** Whatever else the feature needs with it. */
  [further: string]: any;
};

/** A file on its way to the server. */
export type UploadQueueItem = UploadRequest & {
  /** Above 0; the record that stands for "nothing" has -1. */
  id: number;
  /** False once it is tried again. Nothing as long as it never failed. */
  failed?: boolean;
  done?: boolean;
  /** Whole percent. Only the item in progress has the current value. */
  progress?: number;
};

/**
 * The one queue through which every file reaches the server, one at a time, in the order of arrival. An item that failed
 * waits until the user retries or cancels it. The item in progress stays in `queue`; what is shown of its progress stands
 * in `inProgressItem`, whose id is -1 when nothing is being sent. Filled by `addFile`.
 */
export type UploaderState = { queue: UploadQueueItem[]; inProgressItem: UploadQueueItem };

/**
 * By the kind of upload, the action with which the feature sends an item. Its handler reports `uploadProgress` and ends
 * with `nextFile` or `uploadFailed`, both naming the item, and stops with `untilCancelled`.
 */
export type UploadActions = Record<string, (item: UploadQueueItem) => Action>;

declare module '@/core/store/state' {
  interface RootState {
    uploader: UploaderState;
  }
  interface Services {
    uploadActions: UploadActions;
  }
}
