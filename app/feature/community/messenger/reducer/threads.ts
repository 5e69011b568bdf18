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
import { putThreads } from '@/feature/community/messenger/reducer/tables';
import { type ThreadsState, ThreadsView } from '@/feature/community/messenger/types';

const initialState: ThreadsState = {
  user: {},
  threads: {},
  total: null,
  allThreadIds: [],
  clientThreadsIds: {},
  totalThreadsUnreadCount: { unread: false, count: 0 },
  view: ThreadsView.Inbox,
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
      putThreads(state, [data]);
    })
    .addCase(threadArchived, (state, { payload: { threadId, isArchived } }) => {
      const thread = state.threads[threadId];
      if (thread) thread.archived = isArchived;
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
      // The other view's threads would stand under this one's title until its own come.
      state.allThreadIds = [];
      state.total = null;
    });
});
