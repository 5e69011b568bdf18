import { useDispatch } from 'react-redux';
import { navigateBack } from '@/common/navigation/actions';
import type { ScreenProps } from '@/common/navigation/types';
import { useAppSelector } from '@/core/store/select';
import { editSavedMealFood } from '@/feature/nutrition/mealTracker/actions/savedMeals';
import { MealFoodDetails } from '@/feature/nutrition/mealTracker/components/food/MealFoodDetails';
import { ApplyServing } from '@/feature/nutrition/mealTracker/screens/food/ApplyServing';
import { isQmPhotoTracking } from '@/feature/nutrition/mealTracker/selectors/settings';

/** The details of a food in a saved meal. */
export function SavedMealsFoodDetails({ route: { params } }: ScreenProps<'SavedMealsFoodDetails'>) {
  const { mealId, foodId, index } = params;
  const dispatch = useDispatch();
  const apply = () => {
    dispatch(editSavedMealFood(mealId, foodId, index));
    dispatch(navigateBack());
  };
  return (
    <ApplyServing disabled={useAppSelector(isQmPhotoTracking)} foodId={foodId} onApply={apply}>
      <MealFoodDetails foodId={foodId} />
    </ApplyServing>
  );
}
