import { createReducer } from '@/core/store/reducer';
import {
  appendMessagesProgress,
  loadMessagesProgress,
  openFileProgress,
  pickMediaFileProgress,
} from '@/feature/community/messenger/actions/progress';
import {
  clearLoadMessagesError,
  clientPrivateThreadsError,
  loadMessagesError,
  threadListLoading,
  threadListLoadingMore,
  threadNotFoundError,
  trainerThreadsError,
} from '@/feature/community/messenger/actions/threadStore';
import type { ListProgress, MessengerState } from '@/feature/community/messenger/types';

const nothingRuns: MessengerState['progress'] = {
  openFileProgress: {},
  appendMessages: {},
  loadMessagesProgress: {},
  pickMediaFileProgress: {},
};

export const progressReducer = createReducer(nothingRuns, (on) => {
  on.addCase(openFileProgress, (state, { payload: { attachmentId, progress } }) => {
    state.openFileProgress[attachmentId] = progress;
  })
    .addCase(appendMessagesProgress, (state, { payload: { threadId, progress } }) => {
      state.appendMessages[threadId] = progress;
    })
    .addCase(loadMessagesProgress, (state, { payload: { threadId, progress } }) => {
      state.loadMessagesProgress[threadId] = progress;
    })
    .addCase(pickMediaFileProgress, (state, { payload: { threadId, progress } }) => {
      state.pickMediaFileProgress[threadId] = progress;
    });
});

const noError: MessengerState['error'] = {
  loadMessagesError: {},
  trainerThreadsError: false,
  clientPrivateThreadsError: false,
  threadNotFoundError: {},
};

export const errorReducer = createReducer(noError, (on) => {
  on.addCase(loadMessagesError, (state, { payload: { threadId } }) => {
    state.loadMessagesError[threadId] = true;
  })
    .addCase(threadNotFoundError, (state, { payload: { threadId } }) => {
      state.threadNotFoundError[threadId] = true;
    })
    .addCase(clearLoadMessagesError, (state, { payload: { threadId } }) => {
      delete state.loadMessagesError[threadId];
      delete state.threadNotFoundError[threadId];
    })
    .addCase(trainerThreadsError, (state, { payload: { error } }) => {
      state.trainerThreadsError = error;
    })
    .addCase(clientPrivateThreadsError, (state, { payload: { error } }) => {
      state.clientPrivateThreadsError = error;
    });
});

const idle: ListProgress = { loading: false, loadingMore: false };

export const threadListProgressReducer = createReducer(
  { trainerView: idle, clientView: {} } as MessengerState['threadListProgress'],
  (on) => {
    const mark =
      (field: keyof ListProgress) =>
      (
        { trainerView, clientView }: MessengerState['threadListProgress'],
        { payload: { loading, clientId } }: ReturnType<typeof threadListLoading>,
      ) => {
        trainerView[field] = loading;
        if (clientId !== undefined) clientView[clientId] = { ...idle, ...clientView[clientId], [field]: loading };
      };
    on.addCase(threadListLoading, mark('loading')).addCase(threadListLoadingMore, mark('loadingMore'));
  },
);
