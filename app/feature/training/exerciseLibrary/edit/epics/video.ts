import { filter, map, mergeMap } from 'rxjs';
import { sendVideo$ } from '@/common/video/sendVideo';
import { inPlace } from '@/core/requests/inPlace';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import { strings } from '@/core/strings/strings';
import { addFile } from '@/core/uploads/actions/uploaderActions';
import {
  getExercise,
  removeVideo,
  saveExistingExercise,
  sendExerciseVideo,
  uploadExerciseVideo,
  videoFinishUpload,
} from '@/feature/training/exerciseLibrary/edit/actions';
import { currentExercise } from '@/feature/training/exerciseLibrary/edit/selectors';
import { cancelUploads } from '@/feature/training/exerciseLibrary/edit/videosOnTheWay';

const { videoType } = strings.manageExercise;

/**
 * Adds a video to the upload queue. Cancels older uploads for the same exercise, because they could otherwise end later
 * and replace the new video.
 */
const sendEpic: Epic = (actions, { getState }) =>
  actions.pipe(
    ofType(sendExerciseVideo),
    mergeMap(({ payload: { fileInfo, exerciseId } }) => [
      ...cancelUploads(getState(), exerciseId),
      addFile({ type: videoType, exerciseId, fileInfo }),
    ]),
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
    // Reload without a loading indicator. The upload ends at any time, and the indicator would cover the editor while the user
    // is typing.
    map(({ payload }) => inPlace(getExercise(payload.id))),
  );

const removeEpic: Epic = (actions, { getState }) =>
  actions.pipe(
    ofType(removeVideo),
    mergeMap(({ payload: { id } }) => {
      const stops = cancelUploads(getState(), id);
      return stops.length ? stops : [saveExistingExercise(id, { videoType: 'none' })];
    }),
  );

export const videoEpics = combineEpics(sendEpic, uploadEpic, finishEpic, removeEpic);
