import { useDispatch } from 'react-redux';
import type { ScreenProps } from '@/common/navigation/types';
import { useAppSelector } from '@/core/store/select';
import { setSavedMealDescription } from '@/feature/nutrition/mealTracker/actions/savedMeals';
import { MealDescription } from '@/feature/nutrition/mealTracker/components/description/MealDescription';
import { savedMeal } from '@/feature/nutrition/mealTracker/selectors/savedMeals';

/** The editor for the description of a favourite. */
export function SavedMealsEditDescription({ route: { params } }: ScreenProps<'SavedMealsEditDescription'>) {
  const { id } = params;
  const dispatch = useDispatch();
  const meal = useAppSelector((state) => savedMeal(state, id));
  if (!meal) return null;
  return (
    <MealDescription
      description={meal.description}
      handleSave={(description) => dispatch(setSavedMealDescription(id, description))}
      meal={id}
    />
  );
}
