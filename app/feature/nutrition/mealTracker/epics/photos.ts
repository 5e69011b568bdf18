import { concat, mergeMap, of } from 'rxjs';
import { retryUpload } from '@/core/appEvents/actions';
import { crashLogger } from '@/core/errors/crashLogger';
import type { FileDescription } from '@/core/files/fileService';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import { nextFile, uploadFailed, uploadFailedAll } from '@/core/uploads/actions/uploaderActions';
import { uploadProgress } from '@/core/uploads/actions/uploadQueueActions';
import { untilCancelled } from '@/core/uploads/untilCancelled';
import { getItemsByType } from '@/core/uploads/uploadQueueHelpers';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import { EVENT_ACTION } from '@/core/usage/types';
import { getMealByGuid } from '@/feature/nutrition/dailyNutrition/selectors';
import { retakePhoto } from '@/feature/nutrition/mealTracker/actions/meal';
import {
  addFailedMealImage,
  clearFailedMealImage,
  retryMealPhotoUpload,
  saveTempMealImage,
  uploadMealPhoto,
} from '@/feature/nutrition/mealTracker/actions/photos';
import {
  dropMealPhotos,
  findMealPhoto$,
  sendPhoto$,
  setImageActions,
} from '@/feature/nutrition/mealTracker/mealPhotos';
import { getFailedMealImages, getMealUploads, getTempImage } from '@/feature/nutrition/mealTracker/selectors/meals';
import { MealUploadType } from '@/feature/nutrition/mealTracker/types';
import { refreshCalendar } from '@/feature/schedule/calendar/actions';

const uploadEpic: Epic = (actions, _store, { dailyNutritionService, fileService }) =>
  actions.pipe(
    ofType(uploadMealPhoto),
    mergeMap(({ payload: { file } }) => {
      const { id } = file;
      const fileInfo = file.fileInfo as FileDescription;
      const { mealGuid } = fileInfo.metaData.details;
      const finish = () => [refreshCalendar(), nextFile({ id })];
      const fail = (failure: unknown): Action[] => {
        crashLogger.log('Meal Photo Upload Failed');
        crashLogger.recordError(new Error(`Meal photo upload failed: ${failure}`));
        const { MEAL_PHOTO_UPLOAD_FAILED } = EVENT_ACTION;
        return [
          uploadFailed({ id }),
          qlUsageThrowEvent(MEAL_PHOTO_UPLOAD_FAILED, { dailyNutritionId: fileInfo.attachTo, mealGuid }),
          addFailedMealImage(mealGuid, id),
        ];
      };
      const upload$ = fileService
        .uploadFile$(fileInfo, uploadProgress)
        .pipe(mergeMap((answer): Action[] => (fileService.isUploadProgressAction(answer) ? [answer] : finish())));
      const find$ = findMealPhoto$(file, dailyNutritionService);
      const sent = sendPhoto$(file, { upload$, find$, arrived: finish, failed: fail });
      // Shows the local photo again after a restart, because the loaded day doesn't have the photo yet.
      const shown = saveTempMealImage({ id: mealGuid, uri: fileInfo.uri });
      return concat(of(uploadProgress(0), shown), sent, of(uploadProgress(100))).pipe(untilCancelled(actions, file));
    }),
  );

/** Restarts uploads of photos that a kill of the app has interrupted, without asking. */
const interruptedEpic: Epic = (actions, { getState }) =>
  actions.pipe(
    ofType(uploadFailedAll),
    mergeMap(() =>
      Object.values(MealUploadType)
        .flatMap((type) => getItemsByType(getState().uploader, type))
        .filter(({ failed }) => !failed)
        .map(({ id }) => retryUpload({ id })),
    ),
  );

const retryEpic: Epic = (actions, { getState }) =>
  actions.pipe(
    ofType(retryMealPhotoUpload),
    mergeMap(() => {
      const failed = Object.values(getFailedMealImages(getState()));
      return failed.length
        ? [clearFailedMealImage(), ...failed.map(({ imageId }) => retryUpload({ id: imageId }))]
        : [];
    }),
  );

/** Takes a new photo for a meal. Cancels pending uploads of older photos, which could otherwise replace it. */
const retakeEpic: Epic = (actions, { getState }) => {
  /** The meals that have got a photo here. It may have arrived even if its upload seemed to fail and the user gave up. */
  const taken = new Set<string>();
  return actions.pipe(
    ofType(retakePhoto),
    mergeMap(({ payload: { photo, editedMealData } }): Action[] => {
      const { id, mealGuid } = editedMealData;
      const state = getState();
      // The loaded day may lack a photo that has arrived since. The phone still has its copy then, unless the user gave up.
      const hasOlder =
        taken.has(mealGuid) ||
        getTempImage(state, mealGuid) !== undefined ||
        getMealUploads(state, mealGuid).length > 0;
      taken.add(mealGuid);
      const isFirst = getMealByGuid(mealGuid)(state)?.hasImage === false && !hasOlder;
      return [...dropMealPhotos(state, mealGuid), ...setImageActions(id, mealGuid, photo, isFirst)];
    }),
  );
};

/** Epics for the photos of logged meals. */
export const mealPhotoEpics = combineEpics(uploadEpic, interruptedEpic, retryEpic, retakeEpic);
