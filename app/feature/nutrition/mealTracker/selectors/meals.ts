import type { RootState } from '@/core/store/state';
import { MealUploadType, type PartnerAppConflictType } from '@/feature/nutrition/mealTracker/types';

/* Meals that are being logged or were logged lately, and their photos. */

export const getPastMealsNutrition = ({ mealTracker }: RootState) => mealTracker.pastMealsTabReducer.nutrition;
export const getPastMealsFetchStatus = ({ mealTracker }: RootState) => mealTracker.pastMealsTabReducer.fetchStatus;
export const getPastSelectedMeals = ({ mealTracker }: RootState) => mealTracker.pastMealsTabReducer.selectedMeals;

export const getRecentMealRecipes = ({ mealTracker }: RootState) => mealTracker.recentMealsRecipe.mealsByGuid;
export const getRecentMealRecipeByGuid = (mealGuid: string) => (state: RootState) =>
  getRecentMealRecipes(state)[mealGuid] ?? null;
export const getRecentMealRecipePhotoId = ({ mealTracker }: RootState) => mealTracker.recentMealsRecipe.mealPhotoId;
export const getRecentMealRecipeStatus = ({ mealTracker }: RootState) => mealTracker.recentMealsRecipe.fetchStatus;

export const getFailedMealImages = ({ mealTracker }: RootState) => mealTracker.meals.failedMealImages;
/** The phone's copy of a photo that the server hasn't got yet: of a meal by its guid, of a template by its id. */
export const getTempImage = ({ mealTracker }: RootState, id: string | number) => mealTracker.meals.tempImages[id];
/** The photos of a meal that haven't reached the server, those that failed among them. */
export const getMealUploads = ({ uploader }: RootState, mealGuid: string) =>
  uploader.queue.filter(
    ({ type, fileInfo }) => type === MealUploadType.meal && fileInfo.metaData?.details?.mealGuid === mealGuid,
  );
/** How much of a meal's photo has been sent, in percent. Nothing when none is on its way. */
export const getMealPhotoProgress =
  (mealGuid: string) =>
  (state: RootState): number | undefined => {
    const upload = getMealUploads(state, mealGuid).find(({ failed }) => !failed);
    const { inProgressItem } = state.uploader;
    return upload && (upload.id === inProgressItem.id ? inProgressItem.progress : 0);
  };

/** How the partner that keeps food diaries knows the user in view; nothing for those who have no account there. */
export const getMFPUserData = ({ mealTracker }: RootState) => mealTracker.mfpUpsellBanner.mfpUser;

export const getPartnerConflictData =
  <Type extends PartnerAppConflictType>(type: Type) =>
  ({ mealTracker }: RootState) =>
    mealTracker.partnerConflicts[type];
