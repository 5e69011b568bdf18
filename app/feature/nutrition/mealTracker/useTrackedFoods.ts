import { useEffect, useEffectEvent, useRef } from 'react';
import { useStore } from 'react-redux';
import { useIsInFront } from '@/common/navigation/useIsInFront';
import type { MealFoodEntry } from '@/common/nutrition/types';
import { useAppSelector } from '@/core/store/select';
import type { RootState } from '@/core/store/state';
import { setInitialMealTrackingSelected } from '@/feature/nutrition/mealTracker/actions/mealFoodTracking';
import { getTrackedFoods } from '@/feature/nutrition/mealTracker/selectors/mealFoodTracking';

/**
 * The foods of a meal or recipe that is being put together. They are picked and weighed in the store, which has one place for
 * them: theirs who is in front. The form keeps its own, and whoever comes back to it finds them again. `opening` is what it was
 * opened for.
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
  // biome-ignore lint/correctness/useExhaustiveDependencies: also when it is opened anew
  useEffect(() => {
    if (isInFront) begin();
  }, [isInFront, opening]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: each change of the foods is followed
  useEffect(() => follow(), [selectedFood, selectedFoodAllIds]);
};
