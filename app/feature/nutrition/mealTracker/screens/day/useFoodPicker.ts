import { useState } from 'react';
import { useStore } from 'react-redux';
import { formatSelectedFoodsById, isMealFoodCalsOverLimit } from '@/common/nutrition/foods';
import type { LoggedMeal, SelectedFood } from '@/common/nutrition/types';
import type { RootState } from '@/core/store/state';
import { addFood } from '@/feature/nutrition/mealTracker/actions/meal';
import { showCalsOverTheLimitAlert } from '@/feature/nutrition/mealTracker/alerts';
import { selectFoodsOf } from '@/feature/nutrition/mealTracker/unsavedFoods';

/** Changes the foods of a meal. The picker starts with the current foods and returns the complete new list. */
export const useFoodPicker = (date: string, id?: number) => {
  const { dispatch, getState } = useStore<RootState>();
  const [meal, setMeal] = useState<LoggedMeal>();
  const open = (opened: LoggedMeal) => {
    for (const action of selectFoodsOf(getState(), opened.mealGuid, opened.foods ?? [])) dispatch(action);
    setMeal(opened);
  };
  const close = () => setMeal(undefined);
  const onSubmit = (foods: Record<number, SelectedFood>, ids: number[]) => {
    if (!meal || id === undefined) return;
    const newFoods = formatSelectedFoodsById(foods, ids);
    if (isMealFoodCalsOverLimit(newFoods)) return showCalsOverTheLimitAlert();
    dispatch(addFood({ id, mealGuid: meal.mealGuid, newFoods, seen: meal.foods ?? [], date }));
    close();
  };
  return { open, picker: { visible: meal !== undefined, foods: meal?.foods, onClose: close, onSubmit } };
};
