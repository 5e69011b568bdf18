import { combineReducers } from '@reduxjs/toolkit';
import type { SlicePersistence } from '@/core/persistence/types';
import { createReducer } from '@/core/store/reducer';
import {
  searchThreadAppendProgress,
  searchThreadProgress,
  searchThreadsAppend,
  searchThreadsClear,
  searchThreadsError,
  searchThreadsSave,
} from '@/feature/community/messenger/actions/search';
import { saveThreadById } from '@/feature/community/messenger/actions/threadStore';
import { putThreads } from '@/feature/community/messenger/reducer/tables';
import type { MessengerSearchState } from '@/feature/community/messenger/types';

/** The search isn't stored, so it is empty after a restart. */
export const persist: SlicePersistence<MessengerSearchState> = { notPersisted: true };

const nothingFound: MessengerSearchState['search'] = { threads: {}, user: {}, searchThreadsIds: [], total: 0 };
const nothingAsked: MessengerSearchState['progress'] = {
  searchThreadProgress: false,
  searchThreadAppendProgress: false,
};
const noError: MessengerSearchState['error'] = { searchThreadsError: false };

export const searchReducer = combineReducers({
  search: createReducer(nothingFound, (on) => {
    on.addCase(searchThreadsSave, (state, { payload: { data } }) => {
      state.searchThreadsIds = putThreads(state, data.threads);
      state.total = data.total;
    })
      .addCase(searchThreadsAppend, (state, { payload: { data } }) => {
        state.searchThreadsIds.push(...putThreads(state, data.threads));
        state.total = data.total;
      })
      // Updates a thread in the search results after a new message, or after the user has read the thread.
      .addCase(saveThreadById, (state, { payload: { data } }) => {
        if (data.threadID in state.threads) putThreads(state, [data]);
      })
      .addCase(searchThreadsClear, () => nothingFound);
  }),
  progress: createReducer(nothingAsked, (on) => {
    on.addCase(searchThreadProgress, (state, { payload: { progress } }) => {
      state.searchThreadProgress = progress;
    }).addCase(searchThreadAppendProgress, (state, { payload: { progress } }) => {
      state.searchThreadAppendProgress = progress;
    });
  }),
  error: createReducer(noError, (on) => {
    on.addCase(searchThreadsError, (state, { payload: { error } }) => {
      state.searchThreadsError = error;
    });
  }),
});
