import { createAction } from '@/core/store/action';
import type { AttachmentId } from '@/feature/community/messenger/types';

/* Actions for the progress of loading and preparing. Epics dispatch them at the start and at the end. */

export const openFileProgress = createAction('OPEN_FILE_PROGRESS', (attachmentId: AttachmentId, progress: boolean) => ({
  payload: { attachmentId, progress },
}));

const ofThread = (type: string) =>
  createAction(type, (threadId: number, progress: boolean) => ({ payload: { threadId, progress } }));
/** True while a selected photo or video is being prepared. */
export const pickMediaFileProgress = ofThread('PICK_VIDEO_PROGRESS');
export const appendMessagesProgress = ofThread('APPEND_MESSAGES_PROGRESS');
export const loadMessagesProgress = ofThread('LOAD_MESSAGES_PROGRESS');
