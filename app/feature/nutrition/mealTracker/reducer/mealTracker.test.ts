/*
 * Sends sequences of actions through the complete reducer of the meal tracker and checks the state
 * they leave, since most of these rules concern what an earlier action means for a later one.
 * `run` applies the actions in order, either from the start or from the result of an earlier run,
 * and `begin` is the untouched state for comparison. Small builders create the meals, pages and
 * foods. The last test calls `seenMealsReducer` directly, because that state isn't a part of the
 * combined reducer.
 */
import { getMealsToTrack } from '@/common/nutrition/mealRequests';
import type { Food, SavedMealListItem, SelectedFood } from '@/common/nutrition/types';
import type { Action } from '@/core/store/action';
import * as recipes from '@/feature/nutrition/mealTracker/actions/clientRecipes';
import * as discover from '@/feature/nutrition/mealTracker/actions/discover';
import * as foods from '@/feature/nutrition/mealTracker/actions/food';
import {
  addSelectedFood,
  replaceSelectedFood,
  setInitialSelectedFoods,
} from '@/feature/nutrition/mealTracker/actions/foodPicker';
import {
  addMealTrackedFood,
  setMealFoodSelectedServing,
} from '@/feature/nutrition/mealTracker/actions/mealFoodTracking';
import { setPastSelectedMealMultiplier, setPastSelectedMeals } from '@/feature/nutrition/mealTracker/actions/pastMeals';
import { deleteSavedMealEntry, setSavedMealEntry } from '@/feature/nutrition/mealTracker/actions/savedMeals';
import { keepMealList } from '@/feature/nutrition/mealTracker/actions/seenMeals';
import { mealTrackerReducer } from '@/feature/nutrition/mealTracker/reducer/mealTracker';
import { seenMealsReducer } from '@/feature/nutrition/mealTracker/reducer/seenMeals';
import { FAVORITES, type MealTrackerState } from '@/feature/nutrition/mealTracker/types';
import { saveSessionUser } from '@/feature/people/clients/actions/session';

/**
 * Without `from`, `reduce` still receives an explicit `undefined` as its start value. The first
 * action therefore meets an undefined state, and every part begins with its initial state. If the
 * argument were left out, the first action itself would be taken as the state.
 */
const run = (actions: Action[], from?: MealTrackerState) =>
  actions.reduce<any>(mealTrackerReducer, from) as MealTrackerState;
/**
 * No reducer handles this type, so the result consists of the initial states.
 */
const begin = run([{ type: 'START' }]);

const meal = (mealTemplateId: number): SavedMealListItem => ({
  mealTemplateId,
  mealName: 'Soup',
  templateType: 'group',
});
/**
 * The total is always 9, whatever the number of ids.
 */
const page = (...ids: number[]) => ({ mealTemplates: ids.map(meal), total: 9 });

test('a selected recipe can still be logged after a search has replaced the list', () => {
  const { discoverMeals } = run([
    discover.setDiscoverMeals(page(1, 2, 3)),
    discover.setDiscoverSelectedMeals(2),
    discover.setDiscoverSelectedMealMultiplier(2, 1.5),
    discover.setDiscoverMeals(page(7)),
    // The next page starts with a known recipe, because another user has added one in the meantime.
    discover.setDiscoverMealsMore(page(7, 8)),
  ]);
  // Recipe 7 is on both pages but is listed once.
  expect(discoverMeals.allIds).toEqual([7, 8]);
  // Recipe 2 is in neither of the later pages. It can be found in `mealsById` only because
  // replacing the list keeps the selected recipes.
  expect(getMealsToTrack(discoverMeals.selectedMeals, discoverMeals.mealsById, 'lunch')).toEqual([
    expect.objectContaining({ mealTemplateId: 2, multiplier: 1.5 }),
  ]);
});

test('selecting a meal again resets it to one serving', () => {
  // The same action selects and deselects. The steps are: selected with 1, changed to 3,
  // deselected, a multiplier of 2 that finds no meal, and selected again with 1.
  const pick = setPastSelectedMeals('a');
  const { selectedMeals } = run([
    pick,
    setPastSelectedMealMultiplier('a', 3),
    pick,
    setPastSelectedMealMultiplier('a', 2),
    pick,
  ]).pastMealsTabReducer;
  expect(selectedMeals).toEqual([{ id: 'a', multiplier: 1 }]);
});

test('an edited recipe keeps its photo, and deleting the last recipe leaves an empty list', () => {
  const media = { id: 4, modified: '1' };
  // The edit contains only the id and the new name, so `media` must come from the stored recipe.
  const edited = run([
    recipes.setClientRecipes({ mealTemplates: [{ ...meal(5), media }], total: 1 }),
    recipes.editClientRecipe({ mealTemplateId: 5, mealName: 'Stew' }),
  ]);
  expect(edited.clientRecipes.mealsById[5]).toMatchObject({ mealName: 'Stew', media });
  // Continues from the edited state, whose total is 1, so one removal must bring it to exactly 0.
  expect(run([recipes.removeClientRecipe(5)], edited).clientRecipes).toMatchObject({ allIds: [], total: 0 });
});

const serving = { name: 'cup', amount: 1, calories: 100, proteins: 1, carbs: 2, fat: 3 };
const picked: SelectedFood = { foodId: 7, name: 'Oats', sampleServing: serving };

test('a meal contains a selected food once, and ignores the serving of any other food', () => {
  const { mealFoodTracking } = run([
    addMealTrackedFood(7, picked),
    addMealTrackedFood(7, picked),
    setMealFoodSelectedServing(7, { ...serving, amount: 2 }),
    setMealFoodSelectedServing(8, serving),
  ]);
  expect(mealFoodTracking.selectedFoodAllIds).toEqual([7]);
  // Compares the whole map, so an entry created for food 8 would fail the test.
  expect(mealFoodTracking.selectedFood).toEqual({ 7: { ...picked, sampleServing: { ...serving, amount: 2 } } });
});

/**
 * The serving has no nutrients, which is why a later test expects 0 calories.
 */
const food = (foodId: number): Food => ({ foodId, name: 'Oats', serving: [{ name: 'cup', amount: 1, nutrients: [] }] });
/**
 * A full page: as many foods as `count`, with ids that start at 1.
 */
const full = Array.from({ length: begin.mealFood.count }, (_, index) => food(index + 1));

test('loads favourites until the last page, also if a food becomes a favourite in the meantime', () => {
  // The first page brings 50 of 53 favourites. Food 90 then goes to the top, which makes 51 ids
  // and a total of 54. Food 52 only gets its flag, so it changes neither number.
  const first = run([
    foods.setFoodList('favoriteFood', { foods: full, total: 53, isLast: false }),
    foods.setFavoriteFood(90, true),
    // This favourite is on the next page. Showing it must not change where that page starts.
    foods.setFavoriteFoodState(52, true),
  ]);
  expect(first.mealFood.favoriteFood).toMatchObject({ total: 54, isComplete: false });
  expect(first.mealFood.favoriteFood.allIds.slice(0, 2)).toEqual([90, 1]);
  // This page repeats food 50, which the first page already contained.
  const all = run(
    [foods.setFoodListMore('favoriteFood', { foods: [food(50), food(51)], total: 54, isLast: true })],
    first,
  );
  expect(all.mealFood.favoriteFood.isComplete).toBe(true);
  // Food 90, foods 1 to 50 and food 51 make 52. Counting food 50 twice would give 53.
  expect(all.mealFood.favoriteFood.allIds).toHaveLength(52);
});

test('the details of a food update the rows that show it, and a failed load is stored', () => {
  const { mealFood } = run([
    foods.setFoodDetails(3, { isLoading: false, data: food(3) }),
    foods.setFoodDetails(4, { isLoading: false }),
  ]);
  expect(mealFood.mealFoodListById[3]?.sampleServing).toMatchObject({ name: 'cup', calories: 0 });
  // The entry exists although it has no data, and that is how a failed load is recognised.
  expect(mealFood.mealFoodById[4]).toEqual({ isLoading: false });
});

test('clears all data when another client is selected', () => {
  const used = run([addMealTrackedFood(7, picked), discover.setDiscoverMeals(page(1))]);
  // The cast is there because the test needs no other field of the user. The action makes the
  // parts start from `undefined`, just as they did for `begin`.
  expect(run([saveSessionUser({ userid: 12 } as any)], used)).toEqual(begin);
});

test('deleting a custom food deselects it, unless the meal already contained it', () => {
  const eaten = { foodId: 7, name: 'Oats', unit: 'cup', amount: 1, calories: 100, proteins: 1, carbs: 2, fat: 3 };
  // Food 7 comes from the meal and is replaced by 9, while 8 is newly added. Deleting both custom
  // foods may deselect only 8, because 9 has taken the place of a food that was already in the
  // meal.
  const { foodTracking } = run([
    setInitialSelectedFoods([eaten]),
    // A changed food may get a new id.
    replaceSelectedFood(7, 9, { ...picked, foodId: 9 }),
    addSelectedFood(8, picked),
    foods.deleteCustomMealFoodEntry(8),
    foods.deleteCustomMealFoodEntry(9),
  ]);
  expect(foodTracking.selectedFoodAllIds).toEqual([9]);
});

test('a removed favourite stays available in the other stored lists', () => {
  // Both lists contain meals 5 and 6, and only the key of the first one starts with `FAVORITES`.
  const state = [
    keepMealList(`${FAVORITES} 11`, page(5, 6)),
    keepMealList('recipes', page(5, 6)),
    setSavedMealEntry(5, { ...meal(5), foods: [] }),
    deleteSavedMealEntry(5),
  ].reduce(seenMealsReducer, undefined);
  const listed = state?.lists.map(({ item }) => item.mealTemplates.map(({ mealTemplateId }) => mealTemplateId));
  // The list that was stored last comes first: recipes still have 5 and 6, favourites only 6. The
  // opened meal 5 stays among the entries as well.
  expect([listed, state?.entries.length]).toEqual([[[5, 6], [6]], 1]);
});
