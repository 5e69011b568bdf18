import type { AddMealRequest } from '@/common/nutrition/types';
import { createAction } from '@/core/store/action';
import type { UploadQueueItem } from '@/core/uploads/types';
import type { TempMealImage } from '@/feature/nutrition/mealTracker/types';

/* Actions for photos of logged meals. A meal shows the local copy of its photo until the upload is done. */

/** Stores the local photo of a meal, by its guid, or of a meal template, by its id. */
export const saveTempMealImage = createAction('SAVE_TEMP_MEAL_IMAGE', (tempMealImage: TempMealImage) => ({
  payload: { tempMealImage },
}));
export const deleteTempMealImage = createAction('DELETE_TEMP_MEAL_IMAGE', (mealId: string | number) => ({
  payload: { mealId },
}));
export const deleteTempMealImages = createAction('DELETE_TEMP_MEAL_IMAGES', (mealIds: (string | number)[]) => ({
  payload: { mealIds },
}));

/** `imageId` is the id of the item in the upload queue. */
export const addFailedMealImage = createAction('ADD_FAILED_IMAGE_TO_UPLOAD', (mealId: string, imageId: number) => ({
  payload: { mealId, imageId },
}));
/** Removes the failed photo of a meal, because there is a new one. */
export const removeFailedMealImage = createAction('REMOVE_FAILED_IMAGE_TO_UPLOAD', (mealId: string) => ({
  payload: { mealId },
}));
export const clearFailedMealImage = createAction('CLEAR_FAILED_IMAGE_TO_UPLOAD');

export const uploadMealPhoto = createAction('UPLOAD_MEAL_PHOTO', (file: UploadQueueItem) => ({ payload: { file } }));
export const retryMealPhotoUpload = createAction('RETRY_MEAL_PHOTO_UPLOAD');

/**
 * Uploads the photo of new meals after the app was killed before the server returned their ids. Searches for the meals on the
 * server first. `since` is the time of the request that added them.
 */
export const findMealsOfPhoto = createAction<{ meals: AddMealRequest[]; photo: string; since: number }>(
  'FIND_MEALS_OF_PHOTO',
);
