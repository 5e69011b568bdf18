import { useDispatch } from 'react-redux';
import type { ScreenProps } from '@/common/navigation/types';
import { useAppSelector } from '@/core/store/select';
import { getDayOfMeal, getMealByGuid } from '@/feature/nutrition/dailyNutrition/selectors';
import { editDescription } from '@/feature/nutrition/mealTracker/actions/meal';
import { MealDescription } from '@/feature/nutrition/mealTracker/components/description/MealDescription';

/** The editor for the description of a logged meal. */
export function MealItemEditDescription({ route: { params } }: ScreenProps<'MealItemEditDescription'>) {
  const { id: mealGuid, date } = params;
  const dispatch = useDispatch();
  const meal = useAppSelector(getMealByGuid(mealGuid));
  const id = useAppSelector((state) => getDayOfMeal(mealGuid)(state)?.id);
  if (!meal || id === undefined) return null;

  return (
    <MealDescription
      description={meal.description}
      handleSave={(description) => dispatch(editDescription({ id, mealGuid, description, date }))}
      meal={mealGuid}
    />
  );
}
