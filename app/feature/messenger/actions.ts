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
