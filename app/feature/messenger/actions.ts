import { createAction } from '@/core/store/action';

/** Opens the real-time socket again, unless it is open or opening. */
export const wsCheck = createAction('WS_CHECK');
/** Closes the real-time socket. */
export const webSocketDisconnect = createAction('WS_DISCONNECT');

/** Loads the first page of the thread list anew: so many threads, or a page of the usual size. */
export const fetchThreadList = createAction('GET_THREAD_LIST_V4', (count?: number) => ({ payload: { count } }));
export const getThreadsUnread = createAction('GET_THREADS_UNREAD');

/** Opens an empty message, for which the recipients are yet to be chosen. */
export const openNewMessageCompose = createAction('OPEN_NEW_MESSAGE_COMPOSE');

/** Opens the thread in which the members of a group talk. */
export const openGroup = createAction('OPEN_GROUP', (threadId: number, groupId: number) => ({
  payload: { threadId, groupId },
}));
/** The same where only the group is known. */
export const openGroupById = createAction('OPEN_GROUP_BY_ID', (groupId: number) => ({ payload: { groupId } }));
/** Opens the thread with one other user, or begins it. */
export const openThreadByUserId = createAction('OPEN_THREAD_BY_USER_ID', (recipientId: number) => ({
  payload: { recipientId },
}));
/** The user has seen all that a thread holds. `group` says that it is a group's. */
export const markThreadRead = createAction('MARK_THREAD_READ', (threadId: number, group = false) => ({
  payload: { threadId, group },
}));

// The side panel of a group's thread

export const openSidePanel = createAction('OPEN_SIDE_PANEL', (groupID: number, threadID: number) => ({
  payload: { groupID, threadID },
}));
/** Opens the programs from which a group can get one. */
export const openAttachProgram = createAction('OPEN_ATTACH_PROGRAM_SCREEN', (groupID: number, title?: string) => ({
  payload: { groupID, title },
}));
/** Opens the first day of a group's program. */
export const openEditProgram = createAction('OPEN_EDIT_PROGRAM_SCREEN', (groupID: number) => ({
  payload: { groupID },
}));
