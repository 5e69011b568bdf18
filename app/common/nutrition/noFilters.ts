import type { MealFilters } from '@/common/nutrition/mealFilters';

/** In a file of its own: reducers need it when the app starts, and importing the options as well would slow down the start. */
export const noFilters: MealFilters = {
  mealTypes: [],
  prepTime: null,
  dietaryPreference: [],
  excludes: [],
  tags: [],
  sides: [],
};
