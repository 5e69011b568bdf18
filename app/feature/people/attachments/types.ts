import type { UploadQueueItem } from '@/core/uploads/types';

/** The type of a client's files in the upload queue. The server uses the same value for files that belong to a user. */
export const USER_ATTACHMENT = 'userAttachment';
/** The upload queue's type for a PDF that becomes a client's meal plan. */
export const MEAL_PLAN_PDF = 'mealPlanPdf';

/** A document or photo that staff store for a client. */
export type AttachmentFile = {
  id: number;
  fileName?: string;
  /** The MIME type. */
  contentType?: string;
  /** The time in UTC. */
  created?: string;
  /** The name of the user who added the file. */
  creatorName?: string;
};

/** A file that is being uploaded. */
export type FileInfo = {
  /** The user who adds the file. */
  userID: number;
  uri: string;
  /** The file name with its extension. */
  fileName: string;
  contentType?: string;
  /** The id of the client whose file it is. */
  attachTo: number;
  attachType: string;
  /** The type of the upload, if it isn't a client's file. */
  type?: string;
  mealPlanName?: string;
  /** The meal plan that the client had when the PDF was chosen. The PDF replaces it. */
  replaces?: number;
  /** The ids of the files that the client had before this upload. They show whether a file on the server is a new one. */
  known?: number[];
};
/** A file in the upload queue, as the list shows it. */
export type WaitingFile = FileInfo & { queue: Pick<UploadQueueItem, 'id' | 'failed'> };

export const FILESTATUS = { FAILED: 'failed', UPLOADING_PROGRESS: 'uploading', SUCCEED: 'succeed' } as const;
export type FileStatus = (typeof FILESTATUS)[keyof typeof FILESTATUS];

/** The sources of a new file. `MEAL_PLAN_PDF` only offers PDFs. */
export const FILE_SOURCE = { CAMERA: 'camera', FILE: 'file', GALLERY: 'gallery', MEAL_PLAN_PDF } as const;
export type FileSource = (typeof FILE_SOURCE)[keyof typeof FILE_SOURCE];

/** The files on the server by client id. A client without an entry has files that aren't loaded yet. */
export type UserAttachmentState = {
  [clientID: number]: AttachmentFile[];
  /** True while a client's files are loading, by client id. */
  isLoading: Record<number, boolean>;
  isDownloadingFile: boolean;
};

declare module '@/core/store/state' {
  interface RootState {
    userAttachment: UserAttachmentState;
  }
}

declare module '@/common/navigation/types' {
  interface ScreenParams {
    /** Without `uri`, the screen opens the camera. */
    AttachmentPhotoDialog: { id: number; uri?: string };
  }
}
