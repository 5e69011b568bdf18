import { isOwnTag } from '@/common/nutrition/dietaryPreferences';
import { type Exclude, mealPlanOptions, type RecipeTag } from '@/common/nutrition/mealPlanOptions';
import type { MealFoodEntry, MealName, SavedMealEntry } from '@/common/nutrition/types';
import { strings } from '@/core/strings/strings';
import { getSavedMealPhotoUri } from '@/feature/nutrition/mealTracker/mealPhotos';
import type { ClientRecipeData } from '@/feature/nutrition/mealTracker/types';
import { alert } from '@/platform/alert/alert';

/** A time of `null` is unknown. 0 means that no time is needed. */
export type RecipeValues = {
  mealName: string;
  recipeServingAmount: number;
  prepareTime: number | null;
  cookTime: number | null;
  mealTypes: MealName[];
  tags: RecipeTag[];
  includes: Exclude[];
  cookInstruction: { text: string }[];
  /** The address of the photo, on the phone or on the server. */
  image: string;
};

const { mealTrackerStrings, mealPlannerStrings, dialogs } = strings;
const { errors, noCookingAlert, simpleMealsAlert } = mealTrackerStrings.createCustomMeal;
const { noCooking, simpleMeals } = mealPlanOptions.tags;
const { meat, pork } = mealPlanOptions.exclude;

export const newRecipe: RecipeValues = {
  mealName: '',
  recipeServingAmount: 1,
  prepareTime: null,
  cookTime: null,
  mealTypes: [],
  tags: [],
  includes: [],
  cookInstruction: [],
  image: '',
};

export const setClientRecipeInitialValues = (recipe: SavedMealEntry): RecipeValues => {
  const { media, mealName, recipeServingAmount = 1, prepareTime = null, cookTime = null } = recipe;
  const { mealTypes = [], tags = [], includes = [], cookInstruction = [] } = recipe;
  return {
    ...{ mealName, recipeServingAmount, prepareTime, cookTime, mealTypes, includes, cookInstruction },
    tags: tags.filter(isOwnTag),
    image: media?.id === undefined ? '' : getSavedMealPhotoUri(media.id, media.modified, 'full'),
  };
};

type Errors = { mealNameError?: string; servingError?: string; foodsError?: string };

/** Returns the error messages by field. Returns none before the first attempt to save. */
export const validateClientRecipeForm = (
  { mealName, recipeServingAmount }: RecipeValues,
  foods: readonly MealFoodEntry[],
  nameExists: boolean,
  isChecked: boolean,
): Errors => {
  if (!isChecked) return {};
  const mealNameError = nameExists ? errors.mealNameExist : !mealName.trim() && errors.mealNameRequired;
  return {
    ...(mealNameError && { mealNameError }),
    ...(!recipeServingAmount && { servingError: errors.servingSize }),
    ...(!foods.length && { foodsError: errors.foods }),
  };
};

/** Adds meat if pork is selected. */
export const getSelectedIncludes = (chosen: Exclude[]): Exclude[] =>
  chosen.includes(pork.value) && !chosen.includes(meat.value) ? [meat.value, ...chosen] : chosen;

const minutes = [0, 5, 10, 15, 20, 25, 30, 40, 45, 50, 60, 75, 90, 120, 150, 180, 240];

export const getTimeText = (time: number | null) => {
  if (time === null) return mealPlannerStrings.recipe.mealPrepNotSet;
  return time ? `${time} ${mealTrackerStrings.min}` : mealPlannerStrings.recipe.noTime;
};
/** The options for a time. They include the recipe's current time, which may not be one of the usual options. */
export const createTimeOptions = (current: number | null) =>
  [null, ...new Set([...minutes, current ?? 0].sort((one, other) => one - other))].map((value) => ({
    value,
    label: getTimeText(value),
  }));

const MANY_FOODS = 10;

/** Asks before a recipe is saved with a tag that contradicts its other values. */
export const checkTagsBeforeSubmit = (data: ClientRecipeData, onSubmit: () => void) => {
  const { tags = [], foods, cookTime } = data;
  const ask = ({ title, subtitle }: { title: string; subtitle: string }, onConfirm: () => void) =>
    alert.show({
      title,
      message: subtitle,
      buttons: [
        { text: dialogs.cancel, style: 'cancel' },
        { text: dialogs.save, onPress: onConfirm },
      ],
    });
  const checkCooking = () => (tags.includes(noCooking.value) && cookTime ? ask(noCookingAlert, onSubmit) : onSubmit());
  if (tags.includes(simpleMeals.value) && foods.length > MANY_FOODS) ask(simpleMealsAlert, checkCooking);
  else checkCooking();
};
