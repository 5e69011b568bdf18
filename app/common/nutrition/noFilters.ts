import type { MealFilters } from '@/common/nutrition/mealFilters';

/**
 * No selected filters. This constant has a file of its own, because reducers need it when the app starts. Importing the filters'
 * options as well would slow down the start.
 */
export const noFilters: MealFilters = {
  mealTypes: [],
  prepTime: null,
  dietaryPreference: [],
  excludes: [],
  tags: [],
  sides: [],
};
