/*
 * Carries the photo of a favourite meal from the moment it is taken to the stored media data.
 * Taking a photo queues a file with the meal's template id in `attachTo`, and the upload reads the
 * id back from there. A failed upload is recorded with its meal and image id, and a retry empties
 * that record and asks for each image again. Deleting a meal and taking a newer photo both drop
 * the meal's earlier uploads first.
 */
import { concat, mergeMap, of } from 'rxjs';
import type { MealMedia } from '@/common/nutrition/types';
import { retryUpload } from '@/core/appEvents/actions';
import type { FileDescription } from '@/core/files/fileService';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import type { RootState } from '@/core/store/state';
import { addFile, nextFile, uploadFailed } from '@/core/uploads/actions/uploaderActions';
import { uploadProgress } from '@/core/uploads/actions/uploadQueueActions';
import { untilCancelled } from '@/core/uploads/untilCancelled';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import { EVENT_ACTION } from '@/core/usage/types';
import {
  addFailedSavedMealImage,
  clearFailedSavedMealImages,
  deleteSavedMealEntry,
  removeFailedSavedMealImage,
  retrySavedMealPhotoUpload,
  setSavedMealEntryMediaData,
  setSavedMealPhoto,
  setSavedMealsItemMediaData,
  uploadSavedMealPhoto,
} from '@/feature/nutrition/mealTracker/actions/savedMeals';
import { dropTemplatePhotos, findTemplatePhoto$, sendPhoto$ } from '@/feature/nutrition/mealTracker/mealPhotos';
import { getFailedSavedMealImages, savedMealsListItem } from '@/feature/nutrition/mealTracker/selectors/savedMeals';
import { MealUploadType } from '@/feature/nutrition/mealTracker/types';

const uploadEpic: Epic = (actions, _store, { dailyNutritionService, fileService }) =>
  actions.pipe(
    ofType(uploadSavedMealPhoto),
    mergeMap(({ payload: { photo } }) => {
      const { id } = photo;
      const fileInfo = photo.fileInfo as FileDescription;
      const mealTemplateId = Number(fileInfo.attachTo);
      // Moves the queue on with `nextFile` even if there is no media to store. With media, the
      // opened entry and the list item are both updated first, because each has its own action.
      const finish = (media?: MealMedia): Action[] => [
        ...(media
          ? [setSavedMealEntryMediaData(mealTemplateId, media), setSavedMealsItemMediaData(mealTemplateId, media)]
          : []),
        nextFile({ id }),
      ];
      const upload$ = fileService.uploadFile$(fileInfo, uploadProgress).pipe(
        mergeMap((answer): Action[] => {
          // Progress answers are already actions and pass through unchanged. The remaining answer
          // is the server's, with the media id.
          if (fileService.isUploadProgressAction(answer)) return [answer];
          // The current time is used only if `modified` is undefined. A number such as
          // 1700000000000 is stored as the text '1700000000000'. Without a media id nothing is
          // stored, but the queue still moves on.
          const { id: mediaId, modified = Date.now() } = answer;
          return finish(mediaId ? { id: mediaId, mediaType: 'image', modified: String(modified) } : undefined);
        }),
      );
      const sent = sendPhoto$(photo, {
        upload$,
        find$: findTemplatePhoto$(photo, dailyNutritionService),
        arrived: finish,
        // The last action stores the image id that `retryEpic` needs to ask for this upload again.
        failed: () => [
          uploadFailed({ id }),
          qlUsageThrowEvent(EVENT_ACTION.FAVORITE_PHOTO_UPLOAD_FAILED, { mealTemplateId }),
          addFailedSavedMealImage(mealTemplateId, id),
        ],
      });
      // The 100 is sent only after `sent` completes, because `concat` runs its parts in order.
      return concat(of(uploadProgress(0)), sent, of(uploadProgress(100))).pipe(untilCancelled(actions, photo));
    }),
  );

const retryEpic: Epic = (actions, { getState }) =>
  actions.pipe(
    ofType(retrySavedMealPhotoUpload),
    mergeMap(() => {
      const failed = Object.values(getFailedSavedMealImages(getState()));
      // Clears the record before the retries, so that a photo that fails again is recorded anew
      // and not wiped. Two failed photos give three actions, and an empty record gives none.
      return failed.length
        ? [clearFailedSavedMealImages(), ...failed.map(({ imageId }) => retryUpload({ id: imageId }))]
        : [];
    }),
  );

/**
 * Also forgets a failed upload of the meal. Otherwise `retryEpic`, which goes through the whole
 * record, would ask for the old image again.
 */
const dropPhotos = (state: RootState, mealTemplateId: number): Action[] => [
  ...dropTemplatePhotos(state, MealUploadType.savedMeal, mealTemplateId),
  removeFailedSavedMealImage(mealTemplateId),
];

const deletedEpic: Epic = (actions, { getState }) =>
  actions.pipe(
    ofType(deleteSavedMealEntry),
    mergeMap(({ payload }) => dropPhotos(getState(), payload)),
  );

/** Uploads a new photo of a favourite. Cancels pending uploads of older photos, which could otherwise replace it. */
const takeEpic: Epic = (actions, { getState }) =>
  actions.pipe(
    ofType(setSavedMealPhoto),
    mergeMap(({ payload: { mealTemplateId, imageUri } }): Action[] => [
      ...dropPhotos(getState(), mealTemplateId),
      addFile({
        type: MealUploadType.savedMeal,
        known: savedMealsListItem(getState(), mealTemplateId)?.media?.modified,
        fileInfo: {
          attachTo: mealTemplateId,
          attachType: 'mealTemplateMedia',
          fileType: 'image/jpeg',
          filename: 'savedMealPhoto',
          uri: imageUri,
        },
      }),
    ]),
  );

/** Epics for the photos of favourite meals. */
export const savedMealPhotoEpics = combineEpics(uploadEpic, retryEpic, deletedEpic, takeEpic);
