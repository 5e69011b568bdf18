/*
 * Builds the actions of a thread search from small factories, so that actions with the same
 * arguments share one payload shape. The search text asks for results, a `ThreadPage` carries them
 * to the store, and flags report progress and errors.
 */
import { createAction } from '@/core/store/action';
import type { ThreadPage } from '@/feature/community/messenger/types';

/* Actions for searching a trainer's threads. */

const withText = (type: string) => createAction(type, (searchText: string) => ({ payload: { searchText } }));
export const searchMessengerThreads = withText('SEARCH_THREADS_V4');
/** Loads the next page of the search results. */
export const appendSearchThreads = withText('APPEND_SEARCH_THREADS_V4');

const withPage = (type: string) => createAction(type, (data: ThreadPage) => ({ payload: { data } }));
export const searchThreadsSave = withPage('SEARCH_THREADS_SAVE');
export const searchThreadsAppend = withPage('SEARCH_THREADS_APPEND');
export const searchThreadsClear = createAction('SEARCH_THREADS_CLEAR');

/**
 * The two flags are separate actions, so loading a first page can be told apart from loading a
 * further one.
 */
const withProgress = (type: string) => createAction(type, (progress: boolean) => ({ payload: { progress } }));
export const searchThreadProgress = withProgress('SEARCH_THREAD_PROGRESS');
export const searchThreadAppendProgress = withProgress('SEARCH_THREAD_APPEND_PROGRESS');
export const searchThreadsError = createAction('SEARCH_THREADS_ERROR_V4', (error: boolean) => ({ payload: { error } }));
