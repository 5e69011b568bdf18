/*
 * Holds the upload queue and a separate copy of the item being uploaded. The copy isn't derived
 * from the queue, so a case that concerns both has to change both. Cases that end the current
 * upload replace the copy with `idle`, which allows the epics to start the next item. Progress is
 * written to the copy alone.
 */
import type { SlicePersistence } from '@/core/persistence/types';
import { createReducer } from '@/core/store/reducer';
import * as actions from '@/core/uploads/actions/uploadQueueActions';
import type { UploaderState, UploadQueueItem } from '@/core/uploads/types';
import * as helpers from '@/core/uploads/uploadQueueHelpers';

/**
 * Queue ids start at 1, so -1 matches no item of the queue.
 */
const idle: UploadQueueItem = { id: -1, fileInfo: {}, type: '', progress: 0, failed: false };
const initial: UploaderState = { queue: [], inProgressItem: idle };

export const uploaderReducer = createReducer(initial, (builder) =>
  builder
    .addCase(actions.uploadProgress, ({ inProgressItem }, { payload }) => {
      inProgressItem.progress = payload;
    })
    .addCase(actions.setInProgress, (state, { payload }) => {
      state.inProgressItem = payload ?? idle;
    })
    .addCase(actions.addToQueue, ({ queue }, { payload }) => {
      helpers.addToQueue(queue, payload);
    })
    .addCase(actions.removeFromQueue, (state, { payload: { id } }) => {
      state.queue = helpers.removeFromQueue(state.queue, id);
      if (state.inProgressItem.id === id) state.inProgressItem = idle;
    })
    .addCase(actions.removeProgressFile, (state) => {
      // The id is read from the copy, so the copy may be reset only after this line.
      state.queue = helpers.removeFromQueue(state.queue, state.inProgressItem.id);
      state.inProgressItem = idle;
    })
    .addCase(actions.setUploadFailed, (state, { payload: { id } }) => {
      state.queue = helpers.setFailed(state.queue, id, true);
      // The failed copy keeps its id, and `startEpic` starts nothing while that id is above 0. The
      // epic for failures therefore dispatches `setInProgress` without a payload next.
      if (state.inProgressItem.id === id) state.inProgressItem.failed = true;
    })
    .addCase(actions.retryUpload, (state, { payload: { id } }) => {
      state.queue = helpers.setFailed(state.queue, id, false);
    })
    .addCase(actions.setFileInfo, ({ queue }, { payload: { id, fileInfo } }) => {
      // Merges the new data into the old, so keys that aren't given keep their values. With an
      // unknown id, the data goes into a throwaway object and the queue stays as it is.
      Object.assign(queue.find((item) => item.id === id)?.fileInfo ?? {}, fileInfo);
    })
    .addCase(actions.setUploadFailedAll, (state) => {
      state.queue = helpers.setFailedAll(state.queue);
      state.inProgressItem = idle;
    })
    .addCase(actions.setUploadDone, (state) => {
      state.queue = helpers.setDone(state.queue, state.inProgressItem.id);
      state.inProgressItem = idle;
    })
    .addCase(actions.removeAllDone, (state) => {
      state.queue = helpers.removeAllDone(state.queue);
    }),
);

/** The current upload isn't persisted, since none is running after a restart. */
export const persist: SlicePersistence<UploaderState> = { whitelist: ['queue'] };
