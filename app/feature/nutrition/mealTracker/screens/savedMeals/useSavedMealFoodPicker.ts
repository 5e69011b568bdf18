import { useState } from 'react';
import { useDispatch, useStore } from 'react-redux';
import { formatSelectedFoodsById, isMealFoodCalsOverLimit } from '@/common/nutrition/foods';
import type { MealFoodEntry, SelectedFood } from '@/common/nutrition/types';
import type { RootState } from '@/core/store/state';
import { addSavedMealFood } from '@/feature/nutrition/mealTracker/actions/savedMeals';
import { showCalsOverTheLimitAlert } from '@/feature/nutrition/mealTracker/alerts';
import { savedMeal } from '@/feature/nutrition/mealTracker/selectors/savedMeals';
import { selectFoodsOf } from '@/feature/nutrition/mealTracker/unsavedFoods';

/** Changes the foods of a favourite. The picker starts with the current foods and returns the complete new list. */
export const useSavedMealFoodPicker = () => {
  const dispatch = useDispatch();
  const { getState } = useStore<RootState>();
  const [meal, setMeal] = useState<{ id: number; seen: MealFoodEntry[] }>();
  const open = (id: number) => {
    const seen = savedMeal(getState(), id)?.foods ?? [];
    for (const action of selectFoodsOf(getState(), id, seen)) dispatch(action);
    setMeal({ id, seen });
  };
  const close = () => setMeal(undefined);
  const onSubmit = (picked: Record<number, SelectedFood>, ids: number[]) => {
    if (!meal) return;
    const foods = formatSelectedFoodsById(picked, ids);
    if (isMealFoodCalsOverLimit(foods)) return showCalsOverTheLimitAlert();
    dispatch(addSavedMealFood(meal.id, foods, meal.seen));
    close();
  };
  return { open, picker: { visible: meal !== undefined, foods: meal?.seen, onClose: close, onSubmit } };
};
