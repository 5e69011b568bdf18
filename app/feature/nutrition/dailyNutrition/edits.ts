import { isOwnTag } from '@/common/nutrition/dietaryPreferences';
import { asPicked, prepareFoodForServer } from '@/common/nutrition/foods';
import type { EditedMeal, LoggedMeal, MealTemplateRequest, SavedMealEntry } from '@/common/nutrition/types';
import { changesOf, mergeEdit } from '@/core/server/mergeEdit';
import type { Edit } from '@/core/server/types';

/* Converts meals and recipes to the form in which a user's edits are merged into the server's current record. */

/** The fields of a logged meal that can be changed. */
export const toChangeable = ({ mealTime, name, newerName, description, foods = [] }: LoggedMeal) => ({
  mealTime,
  name,
  newerName,
  description,
  foods: prepareFoodForServer(foods),
});

export const toEditedMeal = ({ mealName, description, foods }: EditedMeal): EditedMeal => ({
  mealName,
  description,
  foods: foods && prepareFoodForServer(foods),
});

/** A recipe with the fields of its form. */
export type Recipe = Omit<MealTemplateRequest, 'userId' | 'templateType'>;
export const toRecipe = (entry: SavedMealEntry): Recipe => {
  const { mealName, recipeServingAmount, mealTypes, includes, cookInstruction } = entry;
  return {
    ...{ mealName, recipeServingAmount, mealTypes, includes, cookInstruction },
    prepareTime: entry.prepareTime ?? null,
    cookTime: entry.cookTime ?? null,
    tags: entry.tags?.filter(isOwnTag),
    foods: asPicked(entry.foods),
  };
};
export const toRecipeRequest = (userId: number, recipe: Recipe): MealTemplateRequest => ({
  ...recipe,
  foods: prepareFoodForServer(recipe.foods),
  userId,
  templateType: 'client',
});

/**
 * Undoes one edit. `shown` is the record as it is on screen now. Returns only the fields to reset, so that later edits stay.
 */
export const takeBack = <Item extends object>({ seen, edited }: Edit<Item>, shown: Item) =>
  changesOf(shown, mergeEdit(edited, seen, shown, { foods: 'foodId' }));
