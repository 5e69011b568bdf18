import type { ScreenProps } from '@/common/navigation/types';
import { NewMeal } from '@/feature/nutrition/mealTracker/screens/logMeal/components/NewMeal';

/** Logs a meal by its photo and its description. */
export function MealDetails({ route: { params } }: ScreenProps<'MealDetails'>) {
  return <NewMeal mealData={params.mealData} />;
}
