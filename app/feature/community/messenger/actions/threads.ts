import { createAction } from '@/core/store/action';

/* What screens and other features ask of the messenger concerning threads. */

// Opening

const ofThread = (type: string) => createAction(type, (threadId: number) => ({ payload: { threadId } }));

/** Opens a private thread. */
export const openMessengerThread = ofThread('OPEN_MESSENGER_THREAD');
/** The same in place of the screen in front. */
export const switchMessengerThread = ofThread('SWITCH_MESSENGER_THREAD');
/** Opens the thread with one other user, or begins it. */
export const openThreadByUserId = createAction('OPEN_THREAD_BY_USER_ID', (recipientId: number) => ({
  payload: { recipientId },
}));
/** Opens the thread with one other user in place of the screen in front. It begins none. */
export const switchThreadByUserId = createAction('SWITCH_THREAD_BY_USER_ID', (recipientId: number) => ({
  payload: { recipientId },
}));
export const createNewThread = createAction('CREATE_NEW_THREAD', (recipients: number[]) => ({
  payload: { recipients },
}));
/** Opens the thread in which the members of a group talk. */
export const openGroup = createAction('OPEN_GROUP', (threadId: number, groupId: number) => ({
  payload: { threadId, groupId },
}));
/** The same where only the group is known. */
export const openGroupById = createAction('OPEN_GROUP_BY_ID', (groupId: number) => ({ payload: { groupId } }));
/** Opens the master workouts, of which some can be shared into the thread. */
export const openImportWodScreen = ofThread('OPEN_IMPORT_WOD_SCREEN');

// Loading

/** Loads a thread's record. */
export const getThreadById = ofThread('GET_THREAD_BY_ID');
/** Loads the newest messages: so many, or a page of the usual size. */
export const getThreadMessages = createAction('GET_THREAD_MESSAGES', (threadId: number, count?: number) => ({
  payload: { threadId, count },
}));
/** Loads the next page of older messages. */
export const appendMessages = ofThread('APPEND_MESSAGES');
/** Loads again as many messages as there are. */
export const updateThreadMessageList = ofThread('UPDATE_THREAD_MESSAGE_LIST');
export const checkTrainerProfile = createAction('CHECK_TRAINER_PROFILE', (trainerID: number) => ({
  payload: { trainerID },
}));

/** Loads the first page of the thread list anew: so many threads, or a page of the usual size. */
export const fetchThreadList = createAction('GET_THREAD_LIST_V4', (count?: number) => ({ payload: { count } }));
/** Loads the threads that the trainer shares with a client. */
export const fetchClientThreadList = createAction('GET_CLIENT_THREAD_LIST_V4', (clientID: number) => ({
  payload: { clientID },
}));
/** Loads again as many threads as there are. */
export const updateThreadList = createAction('UPDATE_THREAD_LIST_V4');
export const appendThreads = createAction('APPEND_THREADS');
export const appendClientThreads = createAction('APPEND_CLIENT_THREADS', (clientId: number) => ({
  payload: { clientId },
}));
export const getThreadsUnread = createAction('GET_THREADS_UNREAD');

// Changes

/** The user has seen all that a thread holds. `group` says that it is a group's. */
export const markThreadRead = createAction('MARK_THREAD_READ', (threadId: number, group = false) => ({
  payload: { threadId, group },
}));
export const setThreadStatus = createAction('SET_THREAD_STATUS', (threadId: number, status: 'unread') => ({
  payload: { threadId, status },
}));
/** Puts a thread into the archive, or takes it out. Its screen closes at once. */
export const setArchiveThread = createAction('SET_ARCHIVE_THREAD', (threadId: number, isArchived: boolean) => ({
  payload: { threadId, isArchived },
}));
/** Tells the others that the user is writing. It may be sent at every letter. */
export const sendThreadTyping = createAction('SEND_THREAD_TYPING', (threadID: number) => ({ payload: { threadID } }));
