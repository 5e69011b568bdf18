import {
  getMixedExcludeByDietaryPreference,
  getOwnExclude,
  getTagsByDietaryPreference,
  isOwnTag,
} from '@/common/nutrition/dietaryPreferences';
import type { MealFilters } from '@/common/nutrition/mealFilters';

type Value<Field extends keyof MealFilters> = MealFilters[Field] extends (infer One)[]
  ? One
  : NonNullable<MealFilters[Field]>;
/** The state of the form's checkboxes: for each field, the values that are checked. */
export type MealFilterForm = { [Field in keyof MealFilters]: Partial<Record<Value<Field> & string, boolean>> };

const tick = <One extends string>(values: readonly One[]) =>
  Object.fromEntries(values.map((value) => [value, true])) as Partial<Record<One, boolean>>;
const read = <One extends string>(ticked: Partial<Record<One, boolean>>) =>
  (Object.keys(ticked) as One[]).filter((value) => ticked[value]);

/**
 * The initial state of the form for these filters. Excluded ingredients and tags that belong to a dietary preference
 * aren't checked, since users can't change them.
 */
export const getInitialFilters = (filters: MealFilters): MealFilterForm => ({
  mealTypes: tick(filters.mealTypes),
  prepTime: tick(filters.prepTime ? [filters.prepTime] : []),
  dietaryPreference: tick(filters.dietaryPreference),
  excludes: tick(getOwnExclude(filters.excludes, filters.dietaryPreference)),
  tags: tick(filters.tags.filter(isOwnTag)),
  sides: tick(filters.sides),
});

/**
 * Returns the filters that are checked in the form, and adds the excluded ingredients and tags of each dietary
 * preference.
 */
export const readFilterForm = (form: MealFilterForm): MealFilters => {
  const dietaryPreference = read(form.dietaryPreference);
  return {
    mealTypes: read(form.mealTypes),
    prepTime: read(form.prepTime)[0] ?? null,
    dietaryPreference,
    excludes: getMixedExcludeByDietaryPreference(read(form.excludes), dietaryPreference),
    tags: [...read(form.tags), ...getTagsByDietaryPreference(dietaryPreference)],
    sides: read(form.sides),
  };
};
