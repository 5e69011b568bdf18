import { concat, filter, groupBy, map, mergeMap, of, switchMap, takeUntil } from 'rxjs';
import { sendVideo$ } from '@/common/video/sendVideo';
import { appStartFinished, clearData } from '@/core/appEvents/actions';
import { catchFailure } from '@/core/requests/helpers';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import { strings } from '@/core/strings/strings';
import { addFile } from '@/core/uploads/actions/uploaderActions';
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

const uploadEpic: Epic = (actions, _store, services) =>
  actions.pipe(
    ofType(uploadExerciseVideo),
    mergeMap(({ payload: { file } }) =>
      sendVideo$(actions, file, file.exerciseId, services, videoFinishUpload(file.exerciseId)),
    ),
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
