import type { Action } from '@/core/store/action';

/** A file that a feature wants to upload. */
export type UploadRequest = {
  /** The type of upload. It decides which feature uploads the file. */
  type: string;
  /** The data that this feature needs: `uri` is the local file, `fileType` its MIME type, and `fileName` the displayed name. */
  fileInfo: Record<string, any>;
  /** Any other data that the feature needs. */
  [further: string]: any;
};

/** A file in the upload queue. */
export type UploadQueueItem = UploadRequest & {
  /** Greater than 0. An id of -1 means that there is no upload. */
  id: number;
  /** True after the upload has failed, false while it is being retried. Missing if it has never failed. */
  failed?: boolean;
  done?: boolean;
  /** In whole percent. Only up to date for the current upload. */
  progress?: number;
};

/**
 * The queue for all uploads. It uploads one file at a time, in their order. A failed upload waits until the user retries or
 * cancels it. `inProgressItem` is a copy of the current upload, which also stays in `queue`. Its id is -1 if there is none. Add
 * files with `addFile`.
 */
export type UploaderState = { queue: UploadQueueItem[]; inProgressItem: UploadQueueItem };

/**
 * For each type of upload, the action that makes the feature upload a file. Its handler reports `uploadProgress`, ends with
 * `nextFile` or `uploadFailed` and the upload's id, and uses `untilCancelled`.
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
