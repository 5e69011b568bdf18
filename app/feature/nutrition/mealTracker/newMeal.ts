import type { MealFoodEntry } from '@/common/nutrition/types';
import type { MealData } from '@/feature/nutrition/mealTracker/types';

/** The entries of the form for a new meal. Its dates and type are in the store, because other screens can change them too. */
export type NewMeal = Required<Pick<MealData, 'time'>> &
  Pick<MealData, 'photo'> & {
    /** The photo with which the form was opened. */
    begunWith?: string;
    text: string;
    isPickerOpen: boolean;
    foods?: MealFoodEntry[];
  };

/** Whether the user has entered something or is selecting foods. */
export const isBegun = ({ photo, text, isPickerOpen, foods = [] }: NewMeal) =>
  photo !== undefined || text.trim() !== '' || isPickerOpen || foods.length > 0;
