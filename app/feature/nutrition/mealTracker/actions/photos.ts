import type { AddMealRequest } from '@/common/nutrition/types';
import { createAction } from '@/core/store/action';
import type { UploadQueueItem } from '@/core/uploads/types';
import type { TempMealImage } from '@/feature/nutrition/mealTracker/types';

/* Photos of logged meals. Until the server has one, the meal shows the phone's own copy. */

/** Keeps the picture of a meal, by its guid, or of a template, by its id. */
export const saveTempMealImage = createAction('SAVE_TEMP_MEAL_IMAGE', (tempMealImage: TempMealImage) => ({
  payload: { tempMealImage },
}));
export const deleteTempMealImage = createAction('DELETE_TEMP_MEAL_IMAGE', (mealId: string | number) => ({
  payload: { mealId },
}));
export const deleteTempMealImages = createAction('DELETE_TEMP_MEAL_IMAGES', (mealIds: (string | number)[]) => ({
  payload: { mealIds },
}));

/** `imageId` is that of the item in the upload queue. */
export const addFailedMealImage = createAction('ADD_FAILED_IMAGE_TO_UPLOAD', (mealId: string, imageId: number) => ({
  payload: { mealId, imageId },
}));
/** Forgets the failed photo of one meal: a new one was taken. */
export const removeFailedMealImage = createAction('REMOVE_FAILED_IMAGE_TO_UPLOAD', (mealId: string) => ({
  payload: { mealId },
}));
export const clearFailedMealImage = createAction('CLEAR_FAILED_IMAGE_TO_UPLOAD');

export const uploadMealPhoto = createAction('UPLOAD_MEAL_PHOTO', (file: UploadQueueItem) => ({ payload: { file } }));
export const retryMealPhotoUpload = createAction('RETRY_MEAL_PHOTO_UPLOAD');

/** Sends the photo of new meals whose answer the app didn't live to see. `since`: when they were sent. */
export const findMealsOfPhoto = createAction<{ meals: AddMealRequest[]; photo: string; since: number }>(
  'FIND_MEALS_OF_PHOTO',
);
