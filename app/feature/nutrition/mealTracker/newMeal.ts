import type { MealFoodEntry } from '@/common/nutrition/types';
import type { MealData } from '@/feature/nutrition/mealTracker/types';

/** What the screen of a new meal holds. Its days and type are in the store, since other screens choose them, too. */
export type NewMeal = Required<Pick<MealData, 'time'>> &
  Pick<MealData, 'photo'> & {
    /** The photo that it was opened with. */
    begunWith?: string;
    text: string;
    isPickerOpen: boolean;
    foods?: MealFoodEntry[];
  };

/** Has anything of it been entered, or is being picked? */
export const isBegun = ({ photo, text, isPickerOpen, foods = [] }: NewMeal) =>
  photo !== undefined || text.trim() !== '' || isPickerOpen || foods.length > 0;
