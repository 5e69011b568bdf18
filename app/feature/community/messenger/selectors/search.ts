import type { RootState } from '@/core/store/state';
import type { MessengerUser, StoredThread } from '@/feature/community/messenger/types';

/* The results of a search in a trainer's threads. */

export const getSearchThreadsList = ({ messengerSearch }: RootState) => messengerSearch.search.searchThreadsIds;
export const getSearchThreadsTotal = ({ messengerSearch }: RootState) => messengerSearch.search.total;
export const getSearchThreadById =
  (threadId: number) =>
  ({ messengerSearch }: RootState): StoredThread | undefined =>
    messengerSearch.search.threads[threadId];
export const getSearchUserById =
  (userId: number) =>
  ({ messengerSearch }: RootState): MessengerUser | undefined =>
    messengerSearch.search.user[userId];

export const getSearchThreadProgress = ({ messengerSearch }: RootState) =>
  messengerSearch.progress.searchThreadProgress;
export const getSearchThreadAppendProgress = ({ messengerSearch }: RootState) =>
  messengerSearch.progress.searchThreadAppendProgress;
export const getSearchThreadsError = ({ messengerSearch }: RootState) => messengerSearch.error.searchThreadsError;
