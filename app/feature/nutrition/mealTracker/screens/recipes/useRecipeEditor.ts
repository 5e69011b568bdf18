import { useState } from 'react';
import { useStore } from 'react-redux';
import { asPicked } from '@/common/nutrition/foods';
import type { MealFoodEntry, SavedMealEntry } from '@/common/nutrition/types';
import { useAppSelector } from '@/core/store/select';
import type { RootState } from '@/core/store/state';
import {
  newRecipe,
  type RecipeValues,
  setClientRecipeInitialValues,
} from '@/feature/nutrition/mealTracker/screens/recipes/recipeForm';
import { getMealTrackedFoodIds, getTrackedFoods } from '@/feature/nutrition/mealTracker/selectors/mealFoodTracking';
import { useTrackedFoods } from '@/feature/nutrition/mealTracker/useTrackedFoods';
import { type Edit, useEditor } from '@/ui/form/useEditor';

type Values = RecipeValues & { foods: MealFoodEntry[] };
/** A step of the directions, while they are written. */
export type Step = { key: number; text: string };
/** The directions lie over the form while they are being written. */
type View = { steps?: Step[] };

/** What a client writes down of a recipe. */
export const useRecipeEditor = (recipe: SavedMealEntry | undefined, onSave: (edit: Edit<Values>) => void) => {
  const { getState } = useStore<RootState>();
  const ids = useAppSelector(getMealTrackedFoodIds);
  const [record] = useState<Values>(() => ({
    ...(recipe ? setClientRecipeInitialValues(recipe) : newRecipe),
    foods: asPicked(recipe?.foods ?? []),
  }));
  const editor = useEditor<Values, View>({
    name: 'clientRecipe',
    id: recipe?.mealTemplateId,
    keys: { foods: 'foodId' },
    record,
    // "Save" can follow a deleted food before that is drawn.
    onSave: ({ values, ...edit }) => onSave({ ...edit, values: { ...values, foods: getTrackedFoods(getState()) } }),
  });

  useTrackedFoods(editor.values.foods, (foods) => editor.change({ foods }));
  return { ...editor, ids };
};
