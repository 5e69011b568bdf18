import type { ScreenProps } from '@/common/navigation/types';
import { NewMeal } from '@/feature/nutrition/mealTracker/screens/logMeal/components/NewMeal';
import { useNewMeal } from '@/feature/nutrition/mealTracker/screens/logMeal/useNewMeal';

/** The form for a meal with a photo and a description. */
export function MealDetails({ route: { params } }: ScreenProps<'MealDetails'>) {
  return <NewMeal {...useNewMeal(params.mealData)} />;
}
