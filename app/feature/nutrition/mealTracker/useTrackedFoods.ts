import { useEffect, useEffectEvent, useRef } from 'react';
import { useStore } from 'react-redux';
import { useIsInFront } from '@/common/navigation/useIsInFront';
import type { MealFoodEntry } from '@/common/nutrition/types';
import { useAppSelector } from '@/core/store/select';
import type { RootState } from '@/core/store/state';
import { setInitialMealTrackingSelected } from '@/feature/nutrition/mealTracker/actions/mealFoodTracking';
import { getTrackedFoods } from '@/feature/nutrition/mealTracker/selectors/mealFoodTracking';

/**
 * Keeps the foods of a new meal or recipe while the user opens another one. The store has only the foods of one form. So each
 * form stores its own foods with `keep` and restores them from `kept`. `opening` changes when the form is opened again with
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
