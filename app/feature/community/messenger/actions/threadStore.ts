import { createAction } from '@/core/store/action';
import type {
  Draft,
  MessageId,
  Place,
  StoredMessage,
  ThreadInfo,
  ThreadPage,
  ThreadsView,
  UnreadCount,
  WorkoutStatusPage,
  WorkoutStatusType,
} from '@/feature/community/messenger/types';

/* Actions that change the stored threads, and the progress of messages that are being sent or edited. */

// Actions that store threads

export const threadsSave = createAction('THREADS_SAVE', (data: ThreadPage) => ({ payload: { data } }));
export const threadsAppend = createAction('THREADS_APPEND', (data: ThreadPage) => ({ payload: { data } }));
export const threadsUnread = createAction('THREADS_UNREAD', (data: UnreadCount) => ({ payload: { data } }));
export const saveThreadById = createAction('SAVE_THREAD_BY_ID', (data: ThreadInfo) => ({ payload: { data } }));
export const threadArchived = createAction('THREAD_ARCHIVED', (threadId: number, isArchived: boolean) => ({
  payload: { threadId, isArchived },
}));
const ofClient = (type: string) =>
  createAction(type, (clientId: number, data: ThreadPage) => ({ payload: { data, clientId } }));
export const clientThreadsSave = ofClient('CLIENT_THREADS_SAVE');
export const clientThreadsAppend = ofClient('CLIENT_THREADS_APPEND');
export const threadsViewFilter = createAction('THREADS_VIEW_FILTER_V4', (view: ThreadsView) => ({
  payload: { view },
}));

/**
 * Creates an action that stores whether a list of threads is being loaded. With `clientId`, this is the client's list,
 * otherwise the user's own.
 */
const listProgress = (type: string) =>
  createAction(type, (loading: boolean, clientId?: number) => ({ payload: { loading, clientId } }));
export const threadListLoading = listProgress('LOADING_PROGRESS_THREADS_V4');
export const threadListLoadingMore = listProgress('LOADING_MORE_PROGRESS_THREADS_V4');

// Actions for sending messages. They identify a message by its local id, even after the server has given it another one.

export const messageIsSending = createAction(
  'MESSAGE_IS_SENDING',
  (threadId: number, localMessageId: MessageId, sending: boolean) => ({
    payload: { threadId, localMessageId, sending },
  }),
);
export const sendingMessageInThread = createAction(
  'SENDING_MESSAGE_IN_THREAD',
  (threadId: number, sending: boolean) => ({ payload: { threadId, sending } }),
);
const ofLocalMessage = (type: string) =>
  createAction(type, (localMessageId: MessageId) => ({ payload: { localMessageId } }));
export const sendMessageFailed = ofLocalMessage('SEND_MESSAGE_FAILED');
export const sendMessageSuccess = ofLocalMessage('SEND_MESSAGE_SUCCESS');
/** `uploadId` is the id of the item in the upload queue. */
export const fileUploadFailed = createAction('FILE_UPLOAD_FAILED', (messageId: MessageId, uploadId: number) => ({
  payload: { messageId, uploadId },
}));
const ofMessage = (type: string) => createAction(type, (messageId: MessageId) => ({ payload: { messageId } }));
export const removeFileUploadFailed = ofMessage('REMOVE_UPLOAD_FILE_FAILED_ID');

// Actions for editing messages

/** Stores the new text of a message until the server has accepted it. */
export const saveEditMessage = createAction('SAVE_EDIT_MESSAGE', (message: StoredMessage) => ({
  payload: { message },
}));
export const discardEdit = ofMessage('DISCARD_EDIT');
export const editMessageFailed = ofMessage('EDIT_MESSAGE_FAILED');
export const editMessageSuccess = ofMessage('EDIT_MESSAGE_SUCCESS');

// Other actions that change the store

export const saveDraft = createAction('SAVE_MESSAGE_DRAFT', (threadId: number, draft: Draft) => ({
  payload: { threadId, draft },
}));
export const messageWorkoutStatus = createAction(
  'MESSAGE_WORKOUT_STATUS',
  (messageId: MessageId, statusType: WorkoutStatusType, data: WorkoutStatusPage) => ({
    payload: { messageId, statusType, data },
  }),
);
/** Stores the position in a thread at which the user has left it. Without `place`, they were at the newest message. */
export const savePlace = createAction('SAVE_THREAD_PLACE', (threadId: number, place?: Place) => ({
  payload: { threadId, place },
}));
export const setLastMessageId = createAction('LAST_MESSAGE_ID', (threadId: number, messageId: MessageId) => ({
  payload: { threadId, messageId },
}));

const ofThread = (type: string) => createAction(type, (threadId: number) => ({ payload: { threadId } }));
export const loadMessagesError = ofThread('LOAD_MESSAGES_ERROR');
export const threadNotFoundError = ofThread('THREAD_NOT_FOUND_ERROR');
export const clearLoadMessagesError = ofThread('CLEAR_LOAD_MESSAGES_ERROR');
const ofList = (type: string) => createAction(type, (error: boolean) => ({ payload: { error } }));
export const trainerThreadsError = ofList('TRAINER_THREADS_ERROR_V4');
export const clientPrivateThreadsError = ofList('CLIENT_PRIVATE_THREADS_ERROR_V4');
