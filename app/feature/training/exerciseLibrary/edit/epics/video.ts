import { concat, defer, filter, groupBy, map, mergeMap, of, switchMap, takeUntil, tap } from 'rxjs';
import type { VideoFile } from '@/common/video/types';
import { appStartFinished, clearData } from '@/core/appEvents/actions';
import { crashLogger } from '@/core/errors/crashLogger';
import { catchFailure, isConnected } from '@/core/requests/helpers';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import type { Services } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import { addFile, nextFile, uploadFailed } from '@/core/uploads/actions/uploaderActions';
import { uploadProgress } from '@/core/uploads/actions/uploadQueueActions';
import type { UploadQueueItem } from '@/core/uploads/types';
import { untilCancelled } from '@/core/uploads/untilCancelled';
import {
  convertExerciseVideo,
  exerciseVideoConverted,
  getExercise,
  removeVideo,
  saveExistingExercise,
  uploadExerciseVideo,
  videoFinishUpload,
} from '@/feature/training/exerciseLibrary/edit/actions';
import { currentExercise } from '@/feature/training/exerciseLibrary/edit/selectors';
import { cancelUploads, stopVideo } from '@/feature/training/exerciseLibrary/edit/videosOnTheWay';
import { takenFiles } from '@/platform/camera/takenFiles';

const { videoType } = strings.manageExercise;

/** An older video that still waits, or has failed, must not arrive after the newer one. */
const convertEpic: Epic = (actions, { getState }, { VideoRecording }) =>
  actions.pipe(
    ofType(convertExerciseVideo),
    groupBy(({ payload }) => payload.exerciseId),
    mergeMap((videos) =>
      videos.pipe(
        switchMap(({ payload: { fileInfo, exerciseId } }) =>
          concat(
            cancelUploads(getState(), exerciseId),
            VideoRecording.compressVideoToMediumQuality(fileInfo).pipe(
              map(({ data }) => addFile({ type: videoType, exerciseId, fileInfo: { ...fileInfo, ...data } })),
              catchFailure(),
            ),
            of(exerciseVideoConverted(exerciseId)),
          ).pipe(
            takeUntil(
              actions.pipe(
                ofType(clearData, exerciseVideoConverted),
                filter(({ payload }) => !payload || payload.exerciseId === exerciseId),
              ),
            ),
          ),
        ),
      ),
    ),
  );

/** What the phone was at work on when the app was killed. */
const resumeEpic: Epic = (actions, { getState }) =>
  actions.pipe(
    ofType(appStartFinished),
    mergeMap(() =>
      Object.entries(getState().manageExercise.compressing).map(([id, file]) => convertExerciseVideo(file, Number(id))),
    ),
  );

const send$ = ({ id, exerciseId, fileInfo }: UploadQueueItem, { uploadVideoService, VideoRecording }: Services) => {
  const video = fileInfo as VideoFile;
  return uploadVideoService.getVideoUploadUrl$(exerciseId, videoType).pipe(
    mergeMap(async (place) => ({ ...place, ...(await VideoRecording.attachVideoSize(video)) })),
    mergeMap(({ uploadUrl, id: fileId, width, height }) =>
      concat(
        of(uploadProgress(0)),
        uploadVideoService.uploadVideo$(video, uploadUrl, uploadProgress).pipe(filter(uploadProgress.match)),
        of(uploadProgress(100)),
        defer(() => uploadVideoService.finishVideoUpload$(fileId, width > 0 && height > width)).pipe(
          tap(() => takenFiles.drop(video.uri).catch(crashLogger.recordError)),
          mergeMap(() => [nextFile({ id }), videoFinishUpload(exerciseId)]),
        ),
      ),
    ),
  );
};

const uploadEpic: Epic = (actions, _store, services) =>
  actions.pipe(
    ofType(uploadExerciseVideo),
    mergeMap(({ payload: { file } }) => {
      const hasFailed = uploadFailed({ id: file.id });
      return isConnected().pipe(
        mergeMap((connected) => (connected ? send$(file, services) : of(hasFailed))),
        catchFailure(hasFailed),
        untilCancelled(actions, file),
      );
    }),
  );

const finishEpic: Epic = (actions, { getState }) =>
  actions.pipe(
    ofType(videoFinishUpload),
    filter(({ payload }) => currentExercise(getState()).id === payload.id),
    map(({ payload }) => getExercise(payload.id)),
  );

const removeEpic: Epic = (actions, { getState }) =>
  actions.pipe(
    ofType(removeVideo),
    mergeMap(({ payload: { id } }) => {
      const stops = stopVideo(getState(), id);
      return stops.length ? stops : [saveExistingExercise(id, { videoType: 'none' })];
    }),
  );

export const videoEpics = combineEpics(convertEpic, resumeEpic, uploadEpic, finishEpic, removeEpic);
