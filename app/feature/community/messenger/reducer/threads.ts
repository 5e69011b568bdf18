import { createReducer } from '@/core/store/reducer';
import {
  clientThreadsAppend,
  clientThreadsSave,
  saveThreadById,
  threadArchived,
  threadsAppend,
  threadsSave,
  threadsUnread,
  threadsViewFilter,
} from '@/feature/community/messenger/actions/threadStore';
import { isUserGroup } from '@/feature/community/messenger/messengerHelpers';
import { putThreads } from '@/feature/community/messenger/reducer/tables';
import { type StoredThread, type ThreadsState, ThreadsView } from '@/feature/community/messenger/types';

const initialState: ThreadsState = {
  user: {},
  threads: {},
  total: null,
  allThreadIds: [],
  clientThreadsIds: {},
  totalThreadsUnreadCount: { unread: false, count: 0 },
  view: ThreadsView.Inbox,
};

const isInView = ({ view }: ThreadsState, { archived = false }: StoredThread) =>
  archived === (view === ThreadsView.Archived);

/** Returns the known threads of the current view that have messages, newest first. */
const findKnown = (state: ThreadsState) =>
  Object.values(state.threads)
    .filter((thread) => thread.lastSentTime && isInView(state, thread) && !isUserGroup(thread))
    .sort((one, other) => ((one.lastSentTime ?? '') < (other.lastSentTime ?? '') ? 1 : -1))
    .map(({ threadID }) => threadID);

/** Moves a thread to its place in the list. The list is sorted by the time of the latest message. */
const place = (state: ThreadsState, threadId: number) => {
  const thread = state.threads[threadId];
  const { lastSentTime = '' } = thread;
  const { allThreadIds: ids, total } = state;
  const others = ids.filter((id) => id !== threadId);
  const isShown = isInView(state, thread);
  const wasListed = others.length < ids.length;
  // True if all threads are loaded. Otherwise an old thread may belong on a page that isn't loaded yet.
  const isWhole = ids.length >= (total ?? 0);
  const next = others.findIndex((id) => (state.threads[id].lastSentTime ?? '') < lastSentTime);
  if (isShown && next >= 0) others.splice(next, 0, threadId);
  else if (isShown && (wasListed || isWhole)) others.push(threadId);
  state.allThreadIds = others;
  if (wasListed || isWhole) state.total = (total ?? 0) + others.length - ids.length;
};

export const threadsReducer = createReducer(initialState, (on) => {
  on.addCase(threadsSave, (state, { payload: { data } }) => {
    state.allThreadIds = putThreads(state, data.threads);
    state.total = data.total;
  })
    .addCase(threadsAppend, (state, { payload: { data } }) => {
      state.allThreadIds.push(...putThreads(state, data.threads));
      state.total = data.total;
    })
    .addCase(threadsUnread, (state, { payload: { data } }) => {
      Object.assign(state.totalThreadsUnreadCount, data);
    })
    .addCase(saveThreadById, (state, { payload: { data } }) => {
      const { lastSentTime, archived } = state.threads[data.threadID] ?? {};
      putThreads(state, [data]);
      const thread = state.threads[data.threadID];
      const isMoved = thread.lastSentTime !== lastSentTime || thread.archived !== archived;
      if (isMoved && state.total !== null && !isUserGroup(thread)) place(state, data.threadID);
    })
    .addCase(threadArchived, (state, { payload: { threadId, isArchived } }) => {
      const thread = state.threads[threadId];
      if (!thread) return;
      thread.archived = isArchived;
      if (state.total !== null && !isUserGroup(thread)) place(state, threadId);
    })
    .addCase(clientThreadsSave, (state, { payload: { clientId, data } }) => {
      state.clientThreadsIds[clientId] = { list: putThreads(state, data.threads), total: data.total };
    })
    .addCase(clientThreadsAppend, (state, { payload: { clientId, data } }) => {
      const ids = putThreads(state, data.threads);
      const known = state.clientThreadsIds[clientId];
      if (!known) return;
      known.list.push(...ids);
      known.total = data.total;
    })
    .addCase(threadsViewFilter, (state, { payload: { view } }) => {
      if (state.view === view) return;
      state.view = view;
      // Until the list of the selected view (inbox or archive) has been loaded, shows the threads of this view that the store
      // already contains.
      state.allThreadIds = findKnown(state);
      state.total = null;
    });
});
