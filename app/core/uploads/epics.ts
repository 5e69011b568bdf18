import {
  asapScheduler,
  concat,
  defer,
  EMPTY,
  filter,
  ignoreElements,
  map,
  mergeMap,
  of,
  scheduled,
  switchMap,
  take,
  tap,
} from 'rxjs';
import { navigateTo } from '@/common/navigation/actions';
import { appRehydrateFinished, appStartFinished, cancelUpload, clearData, retryUpload } from '@/core/appEvents/actions';
import { crashLogger } from '@/core/errors/crashLogger';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import {
  addFile,
  nextFile,
  openUploader,
  reset,
  start,
  uploadFailed,
  uploadFailedAll,
} from '@/core/uploads/actions/uploaderActions';
import * as queueActions from '@/core/uploads/actions/uploadQueueActions';
import type { UploadQueueItem } from '@/core/uploads/types';
import { createId } from '@/core/uploads/uploadQueueHelpers';
import { takenFiles } from '@/platform/camera/takenFiles';
import { lostPhoto } from '@/platform/photoLibrary/lostPhoto';

/**
 * Emits the given actions, and starts the next upload a moment later. Without that pause, a late progress report of the
 * previous upload would count for the next one.
 */
const thenStart = (...changes: Action[]) => concat(of(...changes), scheduled([start()], asapScheduler));

const freshId = (queue: UploadQueueItem[]): number => {
  const id = createId();
  return queue.some((item) => item.id === id) ? freshId(queue) : id;
};

const addFileEpic: Epic = (actions, { getState }) =>
  actions.pipe(
    ofType(addFile),
    mergeMap(({ payload }) =>
      thenStart(queueActions.addToQueue({ ...payload, id: freshId(getState().uploader.queue) })),
    ),
  );

const startEpic: Epic = (actions, { getState }, { uploadActions }) =>
  actions.pipe(
    ofType(start),
    mergeMap(() => {
      const { queue, inProgressItem } = getState().uploader;
      const next = queue.find(({ failed, done }) => !failed && !done);
      if (!next || inProgressItem.id > 0) return EMPTY;
      const upload = uploadActions[next.type];
      if (upload) return of(queueActions.setInProgress({ ...next, progress: 0 }), upload(next));
      crashLogger.recordError(`Nobody uploads files of the type "${next.type}"`);
      return thenStart(queueActions.setUploadFailed({ id: next.id }));
    }),
  );

const nextFileEpic: Epic = (actions, { getState }) =>
  actions.pipe(
    ofType(nextFile),
    filter(({ payload: { id } }) => id === getState().uploader.inProgressItem.id),
    mergeMap(({ payload }) => thenStart(queueActions.removeProgressFile(), queueActions.uploaded(payload))),
  );

const uploadFailedEpic: Epic = (actions, { getState }) =>
  actions.pipe(
    ofType(uploadFailed),
    mergeMap(({ payload }) => {
      const isInProgress = payload.id === getState().uploader.inProgressItem.id;
      return thenStart(queueActions.setUploadFailed(payload), ...(isInProgress ? [queueActions.setInProgress()] : []));
    }),
  );

const retryEpic: Epic = (actions) =>
  actions.pipe(
    ofType(retryUpload),
    mergeMap(({ payload }) => thenStart(queueActions.retryUpload(payload))),
  );

/** Cancels the upload with this id or, without an id, the current one. */
const cancelEpic: Epic = (actions, { getState }) =>
  actions.pipe(
    ofType(cancelUpload),
    mergeMap(({ payload: item = getState().uploader.inProgressItem }) =>
      thenStart(queueActions.removeFromQueue({ id: item.id })),
    ),
  );

/**
 * After a restart of the app, marks the interrupted uploads as failed. Their files may be gone, so the user decides
 * whether to retry.
 */
const restoredEpic: Epic = (actions, { getState }) =>
  actions.pipe(
    ofType(appRehydrateFinished),
    filter(() => getState().uploader.queue.length > 0),
    map(() => uploadFailedAll()),
  );

/**
 * At the start of the app, deletes recorded and selected files that the state doesn't mention any more, because they
 * were uploaded or discarded. They can't be deleted earlier, since screens may show them until the app restarts.
 */
const dropUnusedEpic: Epic = (actions, { getState }) =>
  actions.pipe(
    ofType(appRehydrateFinished),
    tap(() => takenFiles.dropUnused(() => JSON.stringify(getState())).catch(crashLogger.recordError)),
    ignoreElements(),
  );

/** Android may kill the app while the user selects a photo. After the restart, this epic continues with the selected photo. */
const lostPhotoEpic: Epic = (actions) =>
  actions.pipe(
    ofType(appStartFinished),
    mergeMap(() => lostPhoto.take().catch(crashLogger.recordError)),
    filter((next) => !!next),
  );

const failAllEpic: Epic = (actions) =>
  actions.pipe(
    ofType(uploadFailedAll),
    map(() => queueActions.setUploadFailedAll()),
  );

/** Cancels the current upload at sign-out, which clears the queue. */
const signOutEpic: Epic = (actions) =>
  actions.pipe(
    ofType(queueActions.setInProgress),
    switchMap(({ payload: item }) =>
      item
        ? actions.pipe(
            ofType(clearData),
            take(1),
            map(() => cancelUpload({ id: item.id })),
          )
        : EMPTY,
    ),
  );

let interrupted: number | undefined;

/**
 * Continues the queue when the epics restart after an error. The current upload is repeated, because the epic that
 * handled it has stopped. If this happens twice with the same upload, the upload may have caused the error, so it
 * counts as failed. At the start of the app this does nothing, because the queue is still empty.
 */
const resumeEpic: Epic = (_actions, { getState }) =>
  defer(() => {
    const { queue, inProgressItem } = getState().uploader;
    if (!queue.length) return EMPTY;
    const { id } = inProgressItem;
    const next = id === interrupted ? uploadFailed({ id }) : reset();
    interrupted = id;
    return scheduled([next], asapScheduler);
  });

const resetEpic: Epic = (actions) =>
  actions.pipe(
    ofType(reset),
    mergeMap(() => thenStart(queueActions.setInProgress())),
  );

const openEpic: Epic = (actions) =>
  actions.pipe(
    ofType(openUploader),
    map(() => navigateTo('UploaderScreeen')),
  );

export const uploadQueueEpic = combineEpics(
  addFileEpic,
  startEpic,
  nextFileEpic,
  uploadFailedEpic,
  retryEpic,
  cancelEpic,
  restoredEpic,
  dropUnusedEpic,
  lostPhotoEpic,
  failAllEpic,
  signOutEpic,
  resumeEpic,
  resetEpic,
  openEpic,
);
