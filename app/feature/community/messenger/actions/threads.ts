import { createAction } from '@/core/store/action';

/* Actions on threads that screens and other features can dispatch. */

// Actions that open screens

const ofThread = (type: string) => createAction(type, (threadId: number) => ({ payload: { threadId } }));

/** Opens a private thread. */
export const openMessengerThread = ofThread('OPEN_MESSENGER_THREAD');
/** Opens a private thread in place of the current screen. */
export const switchMessengerThread = ofThread('SWITCH_MESSENGER_THREAD');
/** Opens the thread with one other user, or creates it. */
export const openThreadByUserId = createAction('OPEN_THREAD_BY_USER_ID', (recipientId: number) => ({
  payload: { recipientId },
}));
/** Opens the thread with one other user in place of the current screen. Doesn't create a thread. */
export const switchThreadByUserId = createAction('SWITCH_THREAD_BY_USER_ID', (recipientId: number) => ({
  payload: { recipientId },
}));
export const createNewThread = createAction('CREATE_NEW_THREAD', (recipients: number[]) => ({
  payload: { recipients },
}));
/** Opens the thread of a group. */
export const openGroup = createAction('OPEN_GROUP', (threadId: number, groupId: number) => ({
  payload: { threadId, groupId },
}));
/** Opens the thread of a group if only the group's id is known. */
export const openGroupById = createAction('OPEN_GROUP_BY_ID', (groupId: number) => ({ payload: { groupId } }));
/** Opens the list of workout templates, from which the user can share one in the thread. */
export const openImportWodScreen = ofThread('OPEN_IMPORT_WOD_SCREEN');

// Actions that load threads and messages

/** Loads the record of a thread. */
export const getThreadById = ofThread('GET_THREAD_BY_ID');
/** Loads the newest messages of a thread: `count` messages, or one page. */
export const getThreadMessages = createAction('GET_THREAD_MESSAGES', (threadId: number, count?: number) => ({
  payload: { threadId, count },
}));
/** Loads the next page of older messages. */
export const appendMessages = ofThread('APPEND_MESSAGES');
/** Reloads all messages of a thread that the app already has. */
export const updateThreadMessageList = ofThread('UPDATE_THREAD_MESSAGE_LIST');
export const checkTrainerProfile = createAction('CHECK_TRAINER_PROFILE', (trainerID: number) => ({
  payload: { trainerID },
}));

/** Reloads the beginning of the thread list: `count` threads, or one page. */
export const fetchThreadList = createAction('GET_THREAD_LIST_V4', (count?: number) => ({ payload: { count } }));
/** Loads the threads that the trainer and a client have in common. */
export const fetchClientThreadList = createAction('GET_CLIENT_THREAD_LIST_V4', (clientID: number) => ({
  payload: { clientID },
}));
/** Reloads all threads that the app already has. */
export const updateThreadList = createAction('UPDATE_THREAD_LIST_V4');
export const appendThreads = createAction('APPEND_THREADS');
export const appendClientThreads = createAction('APPEND_CLIENT_THREADS', (clientId: number) => ({
  payload: { clientId },
}));
export const getThreadsUnread = createAction('GET_THREADS_UNREAD');

// Actions that change a thread on the server

/** Marks a thread as read. `group` is true for the thread of a group. */
export const markThreadRead = createAction('MARK_THREAD_READ', (threadId: number, group = false) => ({
  payload: { threadId, group },
}));
export const setThreadStatus = createAction('SET_THREAD_STATUS', (threadId: number, status: 'unread') => ({
  payload: { threadId, status },
}));
/** Moves a thread into the archive or out of it. The thread's screen closes at once. */
export const setArchiveThread = createAction('SET_ARCHIVE_THREAD', (threadId: number, isArchived: boolean) => ({
  payload: { threadId, isArchived },
}));
/** Shows the other users that the user is typing. Can be dispatched at every key press. */
export const sendThreadTyping = createAction('SEND_THREAD_TYPING', (threadID: number) => ({ payload: { threadID } }));
