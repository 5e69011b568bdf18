import { useEffect } from 'react';
import { Keyboard } from 'react-native';
import { useDispatch } from 'react-redux';
import type { SampleServing } from '@/common/nutrition/types';
import { useAppSelector } from '@/core/store/select';
import { getFoodDetails, openFoodDetails } from '@/feature/nutrition/mealTracker/actions/food';
import { FoodItem } from '@/feature/nutrition/mealTracker/components/food/FoodItem';
import { getFoodListItem } from '@/feature/nutrition/mealTracker/selectors/food';
import { getMealTrackedFoods } from '@/feature/nutrition/mealTracker/selectors/mealFoodTracking';
import { FoodScreenType } from '@/feature/nutrition/mealTracker/types';

const noServings: SampleServing[] = [];

/** `foodId` is the key of the selected food. It is negative for a food without an id. */
export const MealSelectedFoodRow = ({ foodId }: { foodId: number }) => {
  const dispatch = useDispatch();
  const food = useAppSelector((state) => getMealTrackedFoods(state)[foodId]);
  const ownId = food?.foodId;
  const details = useAppSelector((state) => (ownId === undefined ? undefined : getFoodListItem(state, ownId)));
  const isMissing = !details;
  useEffect(() => {
    if (ownId !== undefined && isMissing) dispatch(getFoodDetails(ownId));
  }, [dispatch, ownId, isMissing]);

  if (!food) return null;
  const open = () => {
    dispatch(openFoodDetails(foodId, FoodScreenType.mealTracking));
    Keyboard.dismiss();
  };
  return (
    <FoodItem
      foodId={foodId}
      foodName={food.name}
      initialServing={food.sampleServing}
      isUsda={food.isUsda}
      onItemPress={ownId === foodId ? open : undefined}
      screenType={FoodScreenType.mealTracking}
      servings={details?.serving ?? noServings}
    />
  );
};
