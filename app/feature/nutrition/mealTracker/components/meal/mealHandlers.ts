import type { LoggedMeal } from '@/common/nutrition/types';
import type { CopyType } from '@/feature/nutrition/mealTracker/types';

/** What a day's screen does with one of its meals. */
export type MealHandlers = {
  onOpenCamera: (meal: LoggedMeal) => void;
  onAddFood: (meal: LoggedMeal) => void;
  onDeleteMeal: (mealGuid: string) => void;
  onCopyMeal: (type: CopyType, meal: LoggedMeal) => void;
};
