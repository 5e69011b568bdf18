import { getOwnExclude, isOwnTag } from '@/common/nutrition/dietaryPreferences';
import {
  type DietaryPreference,
  type Exclude,
  mealPlanOptions,
  type RecipeTag,
} from '@/common/nutrition/mealPlanOptions';
import type { MealName } from '@/common/nutrition/types';

/** The filters of a recipe list. `excludes` and `tags` also contain those that belong to a dietary preference. */
export type MealFilters = {
  mealTypes: MealName[];
  prepTime: (typeof mealPlanOptions.prepTime)[15 | 30 | 45 | 60]['value'] | null;
  dietaryPreference: DietaryPreference[];
  excludes: Exclude[];
  tags: RecipeTag[];
  sides: (keyof typeof mealPlanOptions.sides)[];
};

/** The number of filters that the user has selected. Doesn't count the ones that belong to a dietary preference. */
export const countSelectedFilters = (filters: MealFilters) =>
  filters.mealTypes.length +
  (filters.prepTime ? 1 : 0) +
  filters.dietaryPreference.filter((one) => one !== mealPlanOptions.dietaryPreference.noPreferences.value).length +
  getOwnExclude(filters.excludes, filters.dietaryPreference).length +
  filters.tags.filter(isOwnTag).length +
  filters.sides.length;
