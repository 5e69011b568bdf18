import { applyMiddleware, combineReducers, createStore } from 'redux';
import { of } from 'rxjs';
import { getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { stateOf } from '@/common/testing/people';
import * as User from '@/common/user/selectors';
import { Status } from '@/core/requests/fetchStatus';
import { createEpicMiddleware, type Epic } from '@/core/store/epics';
import type { RootState } from '@/core/store/state';
import { servicesWith } from '@/core/store/testing/servicesWith';
import { fetchClientRecipesList } from '@/feature/nutrition/mealTracker/actions/clientRecipes';
import { openDiscoverRecipe } from '@/feature/nutrition/mealTracker/actions/discover';
import { setFoodSelectedServing } from '@/feature/nutrition/mealTracker/actions/foodPicker';
import { setMealTrackingDates } from '@/feature/nutrition/mealTracker/actions/mealFoodTracking';
import { editSavedMealFood, setSavedMealEntry } from '@/feature/nutrition/mealTracker/actions/savedMeals';
import { clearSearchClientRecipes, searchClientRecipes } from '@/feature/nutrition/mealTracker/actions/search';
import { discoverMealsEpic } from '@/feature/nutrition/mealTracker/epics/discover';
import { clientRecipesEpic } from '@/feature/nutrition/mealTracker/epics/recipes';
import { savedMealEditEpic } from '@/feature/nutrition/mealTracker/epics/savedMealEdits';
import { mealTrackerReducer } from '@/feature/nutrition/mealTracker/reducer/mealTracker';

const start = (epic: Epic, dailyNutritionService: object) => {
  const state = stateOf('fullClient');
  const others = Object.fromEntries(Object.keys(state).map((key) => [key, (slice = null) => slice]));
  const NavigationService: any = { selectors: { isScreenInRoutes: () => () => false } };
  const unused = { favoriteMealsService: {}, fileService: {}, InfoBlock: {}, NavigationService };
  const services = servicesWith({ ...unused, dailyNutritionService, User });
  const middleware = createEpicMiddleware(services);
  const store = createStore(
    combineReducers({ ...others, mealTracker: mealTrackerReducer }),
    { ...state, mealTracker: undefined } as any,
    applyMiddleware(middleware),
  );
  middleware.run(epic);
  return { send: store.dispatch, read: () => (store.getState() as unknown as RootState).mealTracker };
};

test('nobody reads "nothing found" for a term that hasn’t been looked for', async () => {
  jest.useFakeTimers();
  const getTabMealsLibrary$ = jest.fn(() => of({ data: { mealTemplates: [], total: 0 } }));
  const { send, read } = start(clientRecipesEpic, { getTabMealsLibrary$ });
  const status = () => read().clientRecipes.fetchStatus;
  send(fetchClientRecipesList());
  expect(status()).toBe(Status.Success);
  send(searchClientRecipes('soup'));
  expect(status()).toBe(Status.Loading);
  // The field is left before anybody was asked: the list below mustn't wait for ever.
  send(clearSearchClientRecipes());
  expect(status()).toBe(Status.Success);
  await jest.advanceTimersByTimeAsync(1000);
  expect(getTabMealsLibrary$).toHaveBeenCalledTimes(2);
});

test('of a food that a meal holds twice, the one that was opened gets the new serving', () => {
  const setSavedMeal$ = jest.fn(() => of({}));
  const { send, read } = start(savedMealEditEpic, { setSavedMeal$ });
  const egg = { foodId: 1, name: 'Egg', unit: 'piece', amount: 1, calories: 80, proteins: 6, carbs: 1, fat: 5 };
  const entry = { mealTemplateId: 5, mealName: 'Eggs', templateType: 'user', foods: [egg, { ...egg, amount: 2 }] };
  send(setSavedMealEntry(5, entry as any));
  send(setFoodSelectedServing(1, { name: 'piece', amount: 3, calories: 240, proteins: 18, carbs: 3, fat: 15 }));
  send(editSavedMealFood(5, 1, 1));
  expect(read().savedMeals.entries[5].foods.map(({ amount }) => amount)).toEqual([1, 3]);
  expect(setSavedMeal$).toHaveBeenCalledTimes(1);
});

test('a recipe is logged for the day on which it is opened, however long the list of recipes has been', () => {
  const { send, read } = start(discoverMealsEpic, {});
  const dates = ['2026-01-05'];
  send(setMealTrackingDates(dates));
  send(openDiscoverRecipe({ id: 5, origin: 'tabRecipes', mealType: 'lunch', dates }));
  expect(read().mealFoodTracking.dates).toEqual([getAPIFormattedDate()]);
});
