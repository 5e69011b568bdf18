import type { RootState } from '@/core/store/state';
import { MealUploadType, type PartnerAppConflictType } from '@/feature/nutrition/mealTracker/types';

/* Selectors for past meals, the open past meal, and photos. */

export const getPastMealsNutrition = ({ mealTracker }: RootState) => mealTracker.pastMealsTabReducer.nutrition;
export const getPastMealsFetchStatus = ({ mealTracker }: RootState) => mealTracker.pastMealsTabReducer.fetchStatus;
export const getPastSelectedMeals = ({ mealTracker }: RootState) => mealTracker.pastMealsTabReducer.selectedMeals;

export const getRecentMealRecipes = ({ mealTracker }: RootState) => mealTracker.recentMealsRecipe.mealsByGuid;
export const getRecentMealRecipeByGuid = (mealGuid: string) => (state: RootState) =>
  getRecentMealRecipes(state)[mealGuid] ?? null;
export const getRecentMealRecipePhotoId = ({ mealTracker }: RootState) => mealTracker.recentMealsRecipe.mealPhotoId;
export const getRecentMealRecipeStatus = ({ mealTracker }: RootState) => mealTracker.recentMealsRecipe.fetchStatus;

export const getFailedMealImages = ({ mealTracker }: RootState) => mealTracker.meals.failedMealImages;
/** The local photo until the upload is done. `id` is the guid of a meal or the id of a template. */
export const getTempImage = ({ mealTracker }: RootState, id: string | number) => mealTracker.meals.tempImages[id];
/** The pending and failed photo uploads of a meal. */
export const getMealUploads = ({ uploader }: RootState, mealGuid: string) =>
  uploader.queue.filter(
    ({ type, fileInfo }) => type === MealUploadType.meal && fileInfo.metaData?.details?.mealGuid === mealGuid,
  );
/** The progress of a meal's photo upload in percent. `undefined` if there is no upload. */
export const getMealPhotoProgress =
  (mealGuid: string) =>
  (state: RootState): number | undefined => {
    const upload = getMealUploads(state, mealGuid).find(({ failed }) => !failed);
    const { inProgressItem } = state.uploader;
    return upload && (upload.id === inProgressItem.id ? inProgressItem.progress : 0);
  };

/** The selected user's account in the connected food diary app. `null` if there is none. */
export const getMFPUserData = ({ mealTracker }: RootState) => mealTracker.mfpUpsellBanner.mfpUser;

export const getPartnerConflictData =
  <Type extends PartnerAppConflictType>(type: Type) =>
  ({ mealTracker }: RootState) =>
    mealTracker.partnerConflicts[type];
