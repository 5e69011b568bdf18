import { createAction } from '@/core/store/action';
import type { AttachmentPage, AttachmentType } from '@/feature/community/messenger/types';

/* Actions for the side panel of a thread, which shows workouts, files and other details. */

// Actions that open screens

export const openSidePanel = createAction('OPEN_SIDE_PANEL', (groupID: number, threadID: number) => ({
  payload: { groupID, threadID },
}));
/** Opens the list of programs, from which a leader selects one for the group. */
export const openAttachProgram = createAction('OPEN_ATTACH_PROGRAM_SCREEN', (groupID: number, title?: string) => ({
  payload: { groupID, title },
}));
/** Opens the form for the start date of a group's program. */
export const openEditProgram = createAction('OPEN_EDIT_PROGRAM_SCREEN', (groupID: number) => ({
  payload: { groupID },
}));
export const openFilesScreen = createAction('OPEN_FILES_SCREEN', (threadID: number) => ({ payload: { threadID } }));

// Actions for the workouts and files of a thread

const firstPage = (type: string) =>
  createAction(type, (threadID: number, start?: number, count?: number) => ({ payload: { threadID, start, count } }));
const nextPage = (type: string) =>
  createAction(type, (threadID: number, count?: number) => ({ payload: { threadID, count } }));
export const getWodAttachments = firstPage('GET_WOD_ATTACHMENTS');
export const getMoreWodAttachments = nextPage('GET_MORE_WOD_ATTACHMENTS');
export const getFilesAttachments = firstPage('GET_FILES_ATTACHMENTS');
export const getMoreFilesAttachments = nextPage('GET_MORE_FILES_ATTACHMENTS');
export const openFileAttachment = createAction(
  'OPEN_FILE_ATTACHMENT',
  (fileName: string, userId: number, id: number, contentType?: string) => ({
    payload: { fileName, userId, id, contentType },
  }),
);
/**
 * Lets the user select a document for the thread. Without a thread, it goes to the clients who are selected for a new message.
 */
export const attachFile = createAction('ATTACH_FILE', (threadID?: number) => ({ payload: { threadID } }));

// Actions that only change the store

const withPage = (type: string) =>
  createAction(type, (threadID: number, data: AttachmentPage, attachmentType: AttachmentType = 'file') => ({
    payload: { threadID, data, attachmentType },
  }));
export const setAttachments = withPage('SET_ATTACHMENTS');
export const appendAttachments = withPage('APPEND_ATTACHMENTS');
const progress = (type: string) =>
  createAction(type, (progress: boolean, attachmentType: AttachmentType) => ({
    payload: { progress, attachmentType },
  }));
export const attachmentsProgress = progress('ATTACHMENTS_PROGRESS');
export const attachmentsAppendProgress = progress('ATTACHMENTS_APPEND_PROGRESS');
