import { useEffect, useEffectEvent, useRef } from 'react';
import { useStore } from 'react-redux';
import { useIsInFront } from '@/common/navigation/useIsInFront';
import type { MealFoodEntry } from '@/common/nutrition/types';
import { useAppSelector } from '@/core/store/select';
import type { RootState } from '@/core/store/state';
import { setInitialMealTrackingSelected } from '@/feature/nutrition/mealTracker/actions/mealFoodTracking';
import { getTrackedFoods } from '@/feature/nutrition/mealTracker/selectors/mealFoodTracking';

/**
 * Gives each form for a meal or recipe its own foods, although the store has the foods of only one form. A form stores them
 * with `keep`, and gets them back from `kept` when the user returns to it. `opening` changes when the form is opened again with
 * other data.
 */
export const useTrackedFoods = (
  kept: MealFoodEntry[] | undefined,
  keep: (foods: MealFoodEntry[]) => void,
  opening?: unknown,
) => {
  const { dispatch, getState } = useStore<RootState>();
  const { selectedFood, selectedFoodAllIds } = useAppSelector(({ mealTracker }) => mealTracker.mealFoodTracking);
  const isInFront = useIsInFront();
  const own = useRef<string>(undefined);
  const getOpening = () => getState().mealTracker.mealFoodTracking.opening;

  const begin = useEffectEvent(() => {
    if (own.current === getOpening()) return;
    if (kept) dispatch(setInitialMealTrackingSelected(kept));
    own.current = getOpening();
  });
  const follow = useEffectEvent(() => {
    if (own.current === getOpening()) keep(getTrackedFoods(getState()));
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: also runs when the form is opened again
  useEffect(() => {
    if (isInFront) begin();
  }, [isInFront, opening]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: runs after each change of the foods
  useEffect(() => follow(), [selectedFood, selectedFoodAllIds]);
};
