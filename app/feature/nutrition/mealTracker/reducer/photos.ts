/*
 * Keeps two maps of meal photos, one for temporary images and one for images that failed. The maps
 * are independent: when an image fails, its temporary copy stays until it is deleted by its own
 * action. Deleting an id that isn't there has no effect.
 */
import { createReducer } from '@/core/store/reducer';
import * as actions from '@/feature/nutrition/mealTracker/actions/photos';
import type { MealPhotosState } from '@/feature/nutrition/mealTracker/types';

/** Reducer for the photos of logged meals, which are the part `meals` of the slice `mealTracker`. */
export const mealPhotosReducer = createReducer<MealPhotosState>({ tempImages: {}, failedMealImages: {} }, (on) => {
  on.addCase(actions.saveTempMealImage, ({ tempImages }, { payload: { tempMealImage } }) => {
    // The `id` of the image has to be the id of the meal, because the cases below delete by
    // `mealId`.
    tempImages[tempMealImage.id] = tempMealImage;
  })
    .addCase(actions.deleteTempMealImage, ({ tempImages }, { payload }) => {
      delete tempImages[payload.mealId];
    })
    .addCase(actions.deleteTempMealImages, ({ tempImages }, { payload }) => {
      for (const id of payload.mealIds) delete tempImages[id];
    })
    .addCase(actions.addFailedMealImage, ({ failedMealImages }, { payload }) => {
      // One failure is kept per meal, and a later one replaces it.
      failedMealImages[payload.mealId] = payload;
    })
    .addCase(actions.removeFailedMealImage, ({ failedMealImages }, { payload }) => {
      delete failedMealImages[payload.mealId];
    })
    .addCase(actions.clearFailedMealImage, (state) => {
      state.failedMealImages = {};
    });
});
