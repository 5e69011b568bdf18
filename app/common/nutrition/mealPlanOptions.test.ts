/*
 * Checks that filters survive the way from the user's choice to the server's lists and back into
 * the form. A dietary preference adds ingredients and tags to these lists, and the tests make sure
 * that those additions are neither counted nor shown as the user's own.
 */
import {
  getMixedExcludeByDietaryPreference,
  getOwnExclude,
  getTagsByDietaryPreference,
} from '@/common/nutrition/dietaryPreferences';
import { getInitialFilters, readFilterForm } from '@/common/nutrition/mealFilterForm';
import { countSelectedFilters, type MealFilters } from '@/common/nutrition/mealFilters';
import { getUiOptimisedFilters } from '@/common/nutrition/mealPlanOptionLists';

test("the excluded ingredients of a preference are sent with the user's own, and can be separated again", () => {
  // Meat is both chosen and excluded by the preference, but appears once, at its first position.
  const sent = getMixedExcludeByDietaryPreference(['treeNuts', 'meat'], ['vegetarian']);
  expect(sent).toEqual(['treeNuts', 'meat', 'pork', 'fish', 'shellfish']);
  // Meat isn't returned, although the user chose it too: the mixed list doesn't record where an
  // entry came from.
  expect(getOwnExclude(sent, ['vegetarian'])).toEqual(['treeNuts']);
  expect(getTagsByDietaryPreference(['vegan', 'paleo'])).toEqual(['paleo']);
  // A preference that only a newer server knows.
  expect(getMixedExcludeByDietaryPreference(['soy'], ['keto' as 'vegan'])).toEqual(['soy']);
});

test('counts only the filters that the user selected', () => {
  const none: MealFilters = {
    mealTypes: [],
    prepTime: null,
    dietaryPreference: ['noPreferences'],
    excludes: [],
    tags: [],
    sides: [],
  };
  expect(countSelectedFilters(none)).toBe(0);
  // Each field counts one. Four of the excluded ingredients and the paleo tag come from the
  // preference, so only eggs and noCooking count there.
  expect(
    countSelectedFilters({
      mealTypes: ['lunch'],
      prepTime: '30',
      dietaryPreference: ['paleo'],
      excludes: ['dairy', 'gluten', 'soy', 'peanuts', 'eggs'],
      tags: ['paleo', 'noCooking'],
      sides: ['soup'],
    }),
  ).toBe(6);
});

test('the forms list all options in order', () => {
  const { caloriesPerDay, mealsPerDay, macroSplit, tags } = getUiOptimisedFilters();
  expect([caloriesPerDay.length, caloriesPerDay[1], caloriesPerDay.at(-1)?.value]).toEqual([
    27,
    { value: 1500, label: '1500 calories' },
    4000,
  ]);
  expect(mealsPerDay.map(({ value }) => value)).toEqual([3, 4, 5, 6]);
  expect(macroSplit[1].labelExtended).toBe('Low carb (20% carbs, 30% protein, 50% fat)');
  expect(tags.map(({ value }) => value)).not.toContain('paleo');
});

test('applying an unchanged filter form changes no filter', () => {
  const filters: MealFilters = {
    mealTypes: ['lunch'],
    prepTime: '15',
    dietaryPreference: ['paleo'],
    excludes: ['eggs', 'dairy', 'gluten', 'soy', 'peanuts'],
    tags: ['noCooking', 'paleo'],
    sides: [],
  };
  const form = getInitialFilters(filters);
  // Filters of the dietary preference aren't the user's own selection.
  expect([form.excludes, form.tags]).toEqual([{ eggs: true }, { noCooking: true }]);
  // Arrays are compared in order, so this works because `filters` lists the user's own entries
  // before those of the preference.
  expect(readFilterForm(form)).toEqual(filters);
  // An unchecked box can remain as a key with the value false, and must read as not selected.
  // Without paleo, its four ingredients and its tag disappear too.
  expect(readFilterForm({ ...form, prepTime: { 15: false }, dietaryPreference: {} })).toEqual({
    ...filters,
    prepTime: null,
    dietaryPreference: [],
    excludes: ['eggs'],
    tags: ['noCooking'],
  });
});
