import { getOwnExclude, isOwnTag } from '@/common/nutrition/dietaryPreferences';
import {
  type DietaryPreference,
  type Exclude,
  mealPlanOptions,
  type RecipeTag,
} from '@/common/nutrition/mealPlanOptions';
import type { MealName } from '@/common/nutrition/types';

/** What a list of recipes is narrowed to. What follows from a dietary preference is among `excludes` and `tags`, too. */
export type MealFilters = {
  mealTypes: MealName[];
  prepTime: (typeof mealPlanOptions.prepTime)[15 | 30 | 45 | 60]['value'] | null;
  dietaryPreference: DietaryPreference[];
  excludes: Exclude[];
  tags: RecipeTag[];
  sides: (keyof typeof mealPlanOptions.sides)[];
};

/** How many choices the user has made. */
export const countSelectedFilters = (filters: MealFilters) =>
  filters.mealTypes.length +
  (filters.prepTime ? 1 : 0) +
  filters.dietaryPreference.filter((one) => one !== mealPlanOptions.dietaryPreference.noPreferences.value).length +
  getOwnExclude(filters.excludes, filters.dietaryPreference).length +
  filters.tags.filter(isOwnTag).length +
  filters.sides.length;
