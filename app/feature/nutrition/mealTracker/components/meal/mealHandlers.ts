import type { LoggedMeal } from '@/common/nutrition/types';
import type { CopyType } from '@/feature/nutrition/mealTracker/types';

/** The functions with which the screen of a day handles actions on one of its meals. */
export type MealHandlers = {
  onOpenCamera: (meal: LoggedMeal) => void;
  onAddFood: (meal: LoggedMeal) => void;
  onDeleteMeal: (mealGuid: string) => void;
  onCopyMeal: (type: CopyType, meal: LoggedMeal) => void;
};
