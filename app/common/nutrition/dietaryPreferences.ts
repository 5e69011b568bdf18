import type { DietaryPreference, Exclude, RecipeTag } from '@/common/nutrition/mealPlanOptions';

type Rule = { exclude: Exclude[]; tags: RecipeTag[] };
/**
 * The ingredients that a preference excludes, and the tags that it requires in recipes. Preferences without a rule have no
 * effect.
 */
const rules: Partial<Record<DietaryPreference, Rule>> = {
  pescatarian: { exclude: ['meat', 'pork'], tags: [] },
  vegetarian: { exclude: ['meat', 'pork', 'fish', 'shellfish'], tags: [] },
  vegan: { exclude: ['meat', 'pork', 'fish', 'shellfish', 'dairy', 'eggs'], tags: [] },
  paleo: { exclude: ['dairy', 'gluten', 'soy', 'peanuts'], tags: ['paleo'] },
};

type Preferences = readonly DietaryPreference[];

export const getExcludeByDietaryPreference = (preferences: Preferences) => [
  ...new Set(preferences.flatMap((preference) => rules[preference]?.exclude ?? [])),
];
export const getTagsByDietaryPreference = (preferences: Preferences) => [
  ...new Set(preferences.flatMap((preference) => rules[preference]?.tags ?? [])),
];

/** The ingredients that the server must exclude: those that the user chose, and those that the preferences exclude. */
export const getMixedExcludeByDietaryPreference = (own: readonly Exclude[], preferences: Preferences) => [
  ...new Set([...own, ...getExcludeByDietaryPreference(preferences)]),
];
/**
 * Returns the excluded ingredients that the user chose, without those that a dietary preference excludes. The latter
 * can't be deselected as long as the preference is selected.
 */
export const getOwnExclude = (mixed: readonly Exclude[], preferences: Preferences) => {
  const locked = getExcludeByDietaryPreference(preferences);
  return mixed.filter((one) => !locked.includes(one));
};

/** True for recipe tags that users can choose, false for those that belong to a dietary preference. */
export const isOwnTag = (tag: RecipeTag) => !Object.values(rules).some(({ tags }) => tags.includes(tag));
