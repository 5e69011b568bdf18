import { catchError, filter, map, mergeMap } from 'rxjs';
import { navigateTo } from '@/common/navigation/actions';
import { reloadEpic } from '@/common/navigation/reloadEpic';
import { sendVideo$ } from '@/common/video/sendVideo';
import { VIDEO_STATUSES } from '@/common/video/types';
import { cancelUpload } from '@/core/appEvents/actions';
import { handleServerError, ifConnected, startWithEndWith } from '@/core/requests/helpers';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import { strings } from '@/core/strings/strings';
import { addFile } from '@/core/uploads/actions/uploaderActions';
import { getItemsByType } from '@/core/uploads/uploadQueueHelpers';
import { profileVideo, type TrainerVideo, welcomeVideo } from '@/feature/people/trainerVideos/kinds';

const buildEpics = (video: TrainerVideo) => {
  const openEpic: Epic = (actions) =>
    actions.pipe(
      ofType(video.open),
      map(() => navigateTo(video.screen)),
    );

  /** A newer video replaces one that is still waiting or has failed, because the older one must not arrive later. */
  const recordedEpic: Epic = (actions, { getState }) =>
    actions.pipe(
      ofType(video.recorded),
      mergeMap(({ payload: { fileInfo } }) => [
        ...getItemsByType(getState().uploader, video.type).map(({ id }) => cancelUpload({ id })),
        addFile({ type: video.type, fileInfo }),
      ]),
    );

  const uploadEpic: Epic = (actions, { getState }, services) =>
    actions.pipe(
      ofType(video.upload),
      mergeMap(({ payload: { file } }) =>
        sendVideo$(actions, file, video.getOwner(getState()), services, video.toggleProcessing(true)),
      ),
    );

  const updateEpic: Epic = (actions, { getState }) =>
    actions.pipe(
      ofType(video.update),
      map(() => video.load(getState())),
    );

  /** Ends the processing state when the loaded record is ready, because the server's push message may not arrive. */
  const readyEpic: Epic = (actions, { getState }) =>
    actions.pipe(
      ofType(video.loaded.type),
      filter(() => video.getProgress(getState()).processing),
      filter(() => video.getVideo(getState())?.status === VIDEO_STATUSES.READY),
      map(() => video.toggleProcessing(false)),
    );

  const removeEpic: Epic = (actions, { getState }, { uploadVideoService }) =>
    actions.pipe(
      ofType(video.remove),
      mergeMap(({ payload: { id } }) =>
        uploadVideoService.removeVideo$(Number(id), video.getOwner(getState()), video.type).pipe(
          mergeMap(() => [video.forget(getState()), video.update()]),
          catchError(handleServerError(strings.dialogs.errorDelete)),
          startWithEndWith(video.showActivityIndicator(true), video.showActivityIndicator(false)),
          ifConnected,
        ),
      ),
    );

  const reloadVideoEpic = reloadEpic([video.screen], () => video.update());

  return combineEpics(openEpic, recordedEpic, uploadEpic, updateEpic, readyEpic, removeEpic, reloadVideoEpic);
};

export const welcomeVideoEpics = buildEpics(welcomeVideo);
export const profileVideoEpics = buildEpics(profileVideo);
