import { filter, mergeMap } from 'rxjs';
import { buildSource } from '@/common/workouts/exercisePictures';
import { catchFailure, SUCCESS_CODE } from '@/core/requests/helpers';
import { type Epic, ofType } from '@/core/store/epics';
import { getWorkoutExerciseImage, updateImageState } from '@/feature/training/workoutTracker/actions';
import { exerciseImageDownloaded } from '@/feature/training/workoutTracker/stats/actions';
import { documentsPath } from '@/platform/files/files';

export const exerciseImageEpic: Epic = (actions, { getState }, { fileService, User }) =>
  actions.pipe(
    ofType(getWorkoutExerciseImage),
    mergeMap(({ payload: { size, exercise, workoutId } }) => {
      const { source } = buildSource(exercise.media, size, User.mediaSexPreference(getState()));
      if (!source) return [];
      const { id: exerciseId, version } = exercise;
      const path = `${documentsPath}/exercise${exerciseId}.png`;
      return fileService.downloadS3File$(path, source.uri).pipe(
        filter(({ respInfo }) => respInfo.status === SUCCESS_CODE),
        mergeMap(() => [
          exerciseImageDownloaded({ exerciseId, path, version }),
          updateImageState({ workoutId, exerciseId, path }),
        ]),
        catchFailure(),
      );
    }),
  );
