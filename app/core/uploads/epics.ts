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
 * The next item starts a moment after the change that makes way for it: handlers report a last progress after their end,
 * which is not the next item's.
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

/** A cancel without an id means the upload under way. */
const cancelEpic: Epic = (actions, { getState }) =>
  actions.pipe(
    ofType(cancelUpload),
    mergeMap(({ payload: item = getState().uploader.inProgressItem }) =>
      thenStart(queueActions.removeFromQueue({ id: item.id })),
    ),
  );

/** What comes back after a restart was cut off, and its file may be gone: the user decides. */
const restoredEpic: Epic = (actions, { getState }) =>
  actions.pipe(
    ofType(appRehydrateFinished),
    filter(() => getState().uploader.queue.length > 0),
    map(() => uploadFailedAll()),
  );

/**
 * What was taken or picked is of no more use when it has arrived or was given up. Screens may go on showing it until the
 * app starts anew; by then only what the store speaks of is wanted.
 */
const dropUnusedEpic: Epic = (actions, { getState }) =>
  actions.pipe(
    ofType(appRehydrateFinished),
    tap(() => takenFiles.dropUnused(() => JSON.stringify(getState())).catch(crashLogger.recordError)),
    ignoreElements(),
  );

/** Goes on with a photo that was chosen while the app was ended. */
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

/** Signing out empties the queue, and what was being sent must stop with it. */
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
 * When the epics are started anew, the item in progress has lost its handler, and is sent again. One that this happens to
 * twice may be what broke them, and has failed. At the app's start the queue is empty.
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
