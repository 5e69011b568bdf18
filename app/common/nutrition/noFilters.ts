import type { MealFilters } from '@/common/nutrition/mealFilters';

/** Apart from the options, which no reducer needs when the app starts. */
export const noFilters: MealFilters = {
  mealTypes: [],
  prepTime: null,
  dietaryPreference: [],
  excludes: [],
  tags: [],
  sides: [],
};
