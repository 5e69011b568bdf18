import { Status } from '@/core/requests/fetchStatus';
import type { RootState } from '@/core/store/state';
import { MealUploadType } from '@/feature/nutrition/mealTracker/types';
import type { Outcome } from '@/ui/loading/NoContent';

/* Selectors for the favourites, and for opened templates. */

const branch = ({ mealTracker }: RootState) => mealTracker.savedMeals;

export const savedMealsIdList = (state: RootState) => branch(state).allIds;
export const savedMealsListTotal = (state: RootState) => branch(state).total;
/** The favourites by id, including selected ones that are no longer in the list. */
export const getSavedMealsById = (state: RootState) => branch(state).byId;
export const savedMealsListItem = (state: RootState, id: number) => branch(state).byId[id];
export const getSavedMealTemplateType = (id: number) => (state: RootState) => branch(state).byId[id]?.templateType;
export const savedMealSearchTerm = (state: RootState) => branch(state).searchTerm;
export const savedMealsProgressStatus = (state: RootState) => branch(state).progressStatus;
export const getDataExists = (state: RootState) => branch(state).dataExists;
export const getSavedMealsInProgress = (state: RootState) => branch(state).inProgress;
export const getSavedSelectedMeals = (state: RootState) => branch(state).selectedMeals;
export const getFailedSavedMealImages = (state: RootState) => branch(state).failedSavedMealImages;

export const savedMeal = (state: RootState, id: number) => branch(state).entries[id];
export const savedMealInProgress = (state: RootState, id: number) => branch(state).entryInProgress[id] ?? false;
/** Whether a template is loading or loaded, or else the reason why it couldn't be loaded. */
export const savedMealOutcome = (state: RootState, id: number): Outcome =>
  savedMealInProgress(state, id) ? Status.Loading : (branch(state).entryError[id] ?? Status.Success);
export const savedMealCollapser = (state: RootState, id: number) => branch(state).collapsers[id] ?? false;

const uploads: string[] = [MealUploadType.savedMeal, MealUploadType.recipe];
/** The progress of a template's photo upload in percent. `null` if there is no upload. */
export const getSavedMealPhotoUploadProgress = ({ uploader }: RootState, id: number) => {
  const { type, fileInfo, progress = 0 } = uploader.inProgressItem;
  return uploads.includes(type) && fileInfo?.attachTo === id ? progress : null;
};
