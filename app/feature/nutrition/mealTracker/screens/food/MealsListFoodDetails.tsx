import { useDispatch } from 'react-redux';
import type { ScreenProps } from '@/common/navigation/types';
import { useAppSelector } from '@/core/store/select';
import { editMealFood } from '@/feature/nutrition/mealTracker/actions/meal';
import { MealFoodDetails } from '@/feature/nutrition/mealTracker/components/food/MealFoodDetails';
import { ApplyServing } from '@/feature/nutrition/mealTracker/screens/food/ApplyServing';
import { canManageFood } from '@/feature/nutrition/mealTracker/selectors/settings';

/** The details of a food in a logged meal. */
export function MealsListFoodDetails({ route: { params } }: ScreenProps<'MealsListFoodDetails'>) {
  const { nutritionId, mealGuid, foodId, date, index } = params;
  const dispatch = useDispatch();
  const canManage = useAppSelector(canManageFood);
  return (
    <ApplyServing
      disabled={!canManage}
      foodId={foodId}
      onApply={() => dispatch(editMealFood(nutritionId, mealGuid, foodId, date, index))}
    >
      <MealFoodDetails foodId={foodId} />
    </ApplyServing>
  );
}
