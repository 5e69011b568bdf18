import type { SlicePersistence } from '@/core/persistence/types';
import { createReducer } from '@/core/store/reducer';
import { deleteFile, saveList, toggleDownloadingFile, toggleLoading } from '@/feature/people/attachments/actions';
import type { UserAttachmentState } from '@/feature/people/attachments/types';

export const persist: SlicePersistence<UserAttachmentState> = {
  copy: 'late',
  blacklist: ['isLoading', 'isDownloadingFile'],
};

const initialState: UserAttachmentState = { isLoading: {}, isDownloadingFile: false };

export const userAttachmentReducer = createReducer(initialState, (on) => {
  on.addCase(saveList, (state, { payload: { id, data } }) => {
    if (data) state[id] = data;
    else delete state[id];
  })
    .addCase(deleteFile, (state, { payload: { attachTo, fileID } }) => {
      state[attachTo] = (state[attachTo] ?? []).filter(({ id }) => id !== fileID);
    })
    .addCase(toggleLoading, (state, { payload: { id, isLoading } }) => {
      state.isLoading[id] = isLoading;
    })
    .addCase(toggleDownloadingFile, (state, { payload }) => {
      state.isDownloadingFile = payload.isDownloadingFile;
    });
});
