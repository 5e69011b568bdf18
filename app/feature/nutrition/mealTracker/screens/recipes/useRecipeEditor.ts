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
import { type FormEdit, useEditor } from '@/ui/form/useEditor';

type Values = RecipeValues & { foods: MealFoodEntry[] };
/** A step of the directions in the editor. */
export type Step = { key: number; text: string };
/** `steps` is set while the editor for the directions is open, and `isPickerOpen` while the user selects foods. */
type View = { steps?: Step[]; isPickerOpen?: boolean };

/** The editor state of a recipe's form. */
export const useRecipeEditor = (recipe: SavedMealEntry | undefined, onSave: (edit: FormEdit<Values>) => void) => {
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
    // Reads the store, because the user may press "Save" right after deleting a food, before React has rendered.
    onSave: ({ values, ...edit }) => onSave({ ...edit, values: { ...values, foods: getTrackedFoods(getState()) } }),
  });

  useTrackedFoods(editor.values.foods, (foods) => editor.change({ foods }));
  return { ...editor, ids };
};
