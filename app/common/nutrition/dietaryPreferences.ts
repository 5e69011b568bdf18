import type { DietaryPreference, Exclude, RecipeTag } from '@/common/nutrition/mealPlanOptions';

type Rule = { exclude: Exclude[]; tags: RecipeTag[] };
/** What a preference leaves out by itself, and how it wants recipes to be marked. Any other one changes nothing. */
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

/** What the server is to leave out: the user's own choice, and what follows from the preferences. */
export const getMixedExcludeByDietaryPreference = (own: readonly Exclude[], preferences: Preferences) => [
  ...new Set([...own, ...getExcludeByDietaryPreference(preferences)]),
];
/** Of such a list, what the user has chosen: the rest can't be taken back while the preferences stay. */
export const getOwnExclude = (mixed: readonly Exclude[], preferences: Preferences) => {
  const locked = getExcludeByDietaryPreference(preferences);
  return mixed.filter((one) => !locked.includes(one));
};

/** Is a recipe's tag one that users choose, and not the mark of a preference? */
export const isOwnTag = (tag: RecipeTag) => !Object.values(rules).some(({ tags }) => tags.includes(tag));
