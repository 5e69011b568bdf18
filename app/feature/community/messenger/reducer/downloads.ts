import type { SlicePersistence } from '@/core/persistence/types';
import { createReducer } from '@/core/store/reducer';
import { downloadFinished, downloadProgress } from '@/feature/community/messenger/actions/media';
import type { DownloadsState } from '@/feature/community/messenger/types';

export const persist: SlicePersistence<DownloadsState> = { notPersisted: true };

/** `downloadFinished` and `downloadFailed` have the same type, so this also handles failed downloads. */
export const downloadsReducer = createReducer({} as DownloadsState, (on) => {
  on.addCase(downloadProgress, (state, { payload }) => {
    state[payload.id] = payload;
  }).addCase(downloadFinished, (state, { payload: { id } }) => {
    delete state[id];
  });
});
