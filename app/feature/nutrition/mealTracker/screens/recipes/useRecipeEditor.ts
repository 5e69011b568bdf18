import { useEffect, useEffectEvent, useState } from 'react';
import { useDispatch } from 'react-redux';
import { asPicked, formatSelectedFoodsById } from '@/common/nutrition/foods';
import type { MealFoodEntry, SavedMealEntry } from '@/common/nutrition/types';
import { useAppSelector } from '@/core/store/select';
import { setInitialMealTrackingSelected } from '@/feature/nutrition/mealTracker/actions/mealFoodTracking';
import {
  newRecipe,
  type RecipeValues,
  setClientRecipeInitialValues,
} from '@/feature/nutrition/mealTracker/screens/recipes/recipeForm';
import { getMealTrackedFoodIds, getMealTrackedFoods } from '@/feature/nutrition/mealTracker/selectors/mealFoodTracking';
import { type Edit, useEditor } from '@/ui/form/useEditor';

type Values = RecipeValues & { foods: MealFoodEntry[] };
/** A step of the directions, while they are written. */
export type Step = { key: number; text: string };
/** The directions lie over the form while they are being written. */
type View = { steps?: Step[] };

/** What a client writes down of a recipe. */
export const useRecipeEditor = (recipe: SavedMealEntry | undefined, onSave: (edit: Edit<Values>) => void) => {
  const dispatch = useDispatch();
  const ids = useAppSelector(getMealTrackedFoodIds);
  const picked = useAppSelector(getMealTrackedFoods);
  const [record] = useState<Values>(() => ({
    ...(recipe ? setClientRecipeInitialValues(recipe) : newRecipe),
    foods: asPicked(recipe?.foods ?? []),
  }));
  const editor = useEditor<Values, View>({
    name: 'clientRecipe',
    id: recipe?.mealTemplateId,
    keys: { foods: 'foodId' },
    record,
    onSave,
  });

  // Foods are picked, and get their servings, in the store. It begins with the form's, and the form follows it.
  const [isFollowing, setFollowing] = useState(false);
  const begin = useEffectEvent(() => {
    dispatch(setInitialMealTrackingSelected(editor.values.foods));
    setFollowing(true);
  });
  useEffect(() => begin(), []);
  const follow = useEffectEvent(() => editor.change({ foods: formatSelectedFoodsById(picked, ids) }));
  // biome-ignore lint/correctness/useExhaustiveDependencies: each change of the foods is followed.
  useEffect(() => {
    if (isFollowing) follow();
  }, [ids, isFollowing, picked]);

  return { ...editor, ids };
};
