import type { UploadQueueItem } from '@/core/uploads/types';

/** The kind under which a client's files wait in the upload queue, and to which the server attaches them. */
export const USER_ATTACHMENT = 'userAttachment';
/** The same for a PDF that becomes a client's meal plan. */
export const MEAL_PLAN_PDF = 'mealPlanPdf';

/** A document or photo that staff keep with a client. */
export type AttachmentFile = {
  id: number;
  fileName?: string;
  /** The MIME type. */
  contentType?: string;
  /** UTC. */
  created?: string;
  /** Who has added it. */
  creatorName?: string;
};

/** A file on its way to the server. */
export type FileInfo = {
  /** Who adds it. */
  userID: number;
  uri: string;
  /** With its extension. */
  fileName: string;
  contentType?: string;
  /** The client whose file it is. */
  attachTo: number;
  attachType: string;
  /** The kind of upload, when it isn't a client's file. */
  type?: string;
  mealPlanName?: string;
  /** The meal plan that the client had when the PDF was chosen. */
  replaces?: number;
  /** The client's files that were there before. */
  known?: number[];
};
/** A waiting file as the list shows it. */
export type WaitingFile = FileInfo & { queue: Pick<UploadQueueItem, 'id' | 'failed'> };

export const FILESTATUS = { FAILED: 'failed', UPLOADING_PROGRESS: 'uploading', SUCCEED: 'succeed' } as const;
export type FileStatus = (typeof FILESTATUS)[keyof typeof FILESTATUS];

/** Where a new file comes from; the last one only offers PDFs. */
export const FILE_SOURCE = { CAMERA: 'camera', FILE: 'file', GALLERY: 'gallery', MEAL_PLAN_PDF } as const;
export type FileSource = (typeof FILE_SOURCE)[keyof typeof FILE_SOURCE];

/** By client id, the files that the server has of them. Whoever isn't here has files that nobody has loaded yet. */
export type UserAttachmentState = {
  [clientID: number]: AttachmentFile[];
  isLoading: boolean;
  isDownloadingFile: boolean;
};

declare module '@/core/store/state' {
  interface RootState {
    userAttachment: UserAttachmentState;
  }
}

declare module '@/common/navigation/types' {
  interface ScreenParams {
    /** Without a photo's address, the user takes one there. */
    AttachmentPhotoDialog: { id: number; uri?: string };
  }
}
