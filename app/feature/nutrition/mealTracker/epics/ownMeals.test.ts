import { applyMiddleware, combineReducers, createStore } from 'redux';
import { defer, NEVER, of, Subject } from 'rxjs';
import { MealFoodType } from '@/common/nutrition/types';
import { stateOf } from '@/common/testing/people';
import * as User from '@/common/user/selectors';
import { workflowEpic } from '@/common/workflow/epics';
import { workflowReducer } from '@/common/workflow/reducer';
import { showInfo } from '@/core/requests/actions';
import { Status } from '@/core/requests/fetchStatus';
import { inPlace } from '@/core/requests/inPlace';
import type { Action } from '@/core/store/action';
import { combineEpics, createEpicMiddleware, type Epic } from '@/core/store/epics';
import type { RootState } from '@/core/store/state';
import { servicesWith } from '@/core/store/testing/servicesWith';
import { strings } from '@/core/strings/strings';
import { dailyNutritionReducer } from '@/feature/nutrition/dailyNutrition/reducer/dailyNutrition';
import { fetchMealRecipe } from '@/feature/nutrition/mealPlanner/actions/recipe';
import { fetchMealRecipeEpic } from '@/feature/nutrition/mealPlanner/epics/recipe';
import {
  deleteClientRecipe,
  fetchClientRecipesList,
  submitClientRecipe,
} from '@/feature/nutrition/mealTracker/actions/clientRecipes';
import { addDiscoverToFavoriteMeal, openDiscoverRecipe } from '@/feature/nutrition/mealTracker/actions/discover';
import { deleteCustomFood, getFood, submitCustomFood } from '@/feature/nutrition/mealTracker/actions/food';
import { setFoodSelectedServing } from '@/feature/nutrition/mealTracker/actions/foodPicker';
import { setMealTrackingDates } from '@/feature/nutrition/mealTracker/actions/mealFoodTracking';
import {
  addSavedMealFood,
  changeSavedMealName,
  clearSavedMealEntries,
  deleteSavedMeal,
  editSavedMealFood,
  saveToSavedMeals,
  setSavedMealEntry,
} from '@/feature/nutrition/mealTracker/actions/savedMeals';
import { clearSearchClientRecipes, searchClientRecipes } from '@/feature/nutrition/mealTracker/actions/search';
import { discoverMealsEpic } from '@/feature/nutrition/mealTracker/epics/discover';
import { foodEpics } from '@/feature/nutrition/mealTracker/epics/food';
import { clientRecipesEpic } from '@/feature/nutrition/mealTracker/epics/recipes';
import { savedMealEditEpic } from '@/feature/nutrition/mealTracker/epics/savedMealEdits';
import { savedMealsEpic } from '@/feature/nutrition/mealTracker/epics/savedMeals';
import { mealTrackerReducer } from '@/feature/nutrition/mealTracker/reducer/mealTracker';
import { seenMealsReducer } from '@/feature/nutrition/mealTracker/reducer/seenMeals';
import { selectFoodsOf } from '@/feature/nutrition/mealTracker/unsavedFoods';
import { network } from '@/platform/network/network';

const start = (epic: Epic, dailyNutritionService: object, favoriteMealsService = {}) => {
  const messages: string[] = [];
  const state = stateOf('fullClient');
  const others = Object.fromEntries(Object.keys(state).map((key) => [key, (slice = null) => slice]));
  const NavigationService: any = { selectors: { isScreenInRoutes: () => () => false, getSnapshot: () => undefined } };
  const unused = {
    favoriteMealsService,
    fileService: {},
    InfoBlock: { showSavedBlock: () => undefined },
    NavigationService,
  };
  const services = servicesWith({ ...unused, dailyNutritionService, User });
  const middleware = createEpicMiddleware(services);
  const store = createStore(
    combineReducers({
      ...others,
      mealTracker: mealTrackerReducer,
      dailyNutrition: dailyNutritionReducer,
      seenMeals: seenMealsReducer,
      workflowState: workflowReducer,
      log: (slice = null, action: Action) => {
        if (showInfo.match(action)) messages.push(action.payload.message ?? '');
        return slice;
      },
    }),
    { ...state, mealTracker: undefined } as any,
    applyMiddleware(middleware),
  );
  middleware.run(epic);
  const readAll = () => store.getState() as unknown as RootState;
  return { messages, send: store.dispatch, readAll, read: () => readAll().mealTracker };
};

test('doesn\'t show "nothing found" for a term before the search has started', async () => {
  jest.useFakeTimers();
  const getTabMealsLibrary$ = jest.fn(() => of({ data: { mealTemplates: [], total: 0 } }));
  const { send, read } = start(clientRecipesEpic, { getTabMealsLibrary$ });
  const status = () => read().clientRecipes.fetchStatus;
  send(fetchClientRecipesList());
  expect(status()).toBe(Status.Success);
  send(searchClientRecipes('soup'));
  expect(status()).toBe(Status.Loading);
  // The search is cancelled before a request was sent, so the loading indicator must disappear.
  send(clearSearchClientRecipes());
  expect(status()).toBe(Status.Success);
  await jest.advanceTimersByTimeAsync(1000);
  expect(getTabMealsLibrary$).toHaveBeenCalledTimes(2);
  jest.useRealTimers();
});

test('a new serving applies to the opened food if a meal contains the same food twice', () => {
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

test('foods that couldn’t be added to a favourite are selected again when the food picker is opened for it', () => {
  const saved = new Subject();
  const { send, read, readAll } = start(combineEpics(savedMealEditEpic, workflowEpic), { setSavedMeal$: () => saved });
  const egg = { foodId: 1, name: 'Egg', unit: 'piece', amount: 1, calories: 80, proteins: 6, carbs: 1, fat: 5 };
  send(setSavedMealEntry(5, { mealTemplateId: 5, mealName: 'Eggs', templateType: 'user', foods: [egg] }));
  send(addSavedMealFood(5, [egg, { ...egg, foodId: 2 }], [egg]));
  saved.error(new Error('offline'));
  const { foods } = read().savedMeals.entries[5];
  expect(foods).toHaveLength(1);
  for (const action of selectFoodsOf(readAll(), 5, foods)) send(action);
  expect(read().foodTracking.selectedFoodAllIds).toEqual([1, 2]);
});

test('logs a recipe for the current date and meal type, also if the list was open since yesterday', () => {
  jest.useFakeTimers({ now: new Date(2026, 0, 6, 8) });
  const { send, read } = start(discoverMealsEpic, {});
  const dates = ['2026-01-05'];
  send(setMealTrackingDates(dates));
  send(openDiscoverRecipe({ id: 5, origin: 'tabRecipes', mealType: 'lunch', dates }));
  expect(read().mealFoodTracking).toMatchObject({ dates: ['2026-01-06'], mealType: 'breakfast' });
  jest.useRealTimers();
});

test('a second press on "Save" adds a food once', () => {
  const ask = jest.fn(() => NEVER);
  const { send } = start(foodEpics, { addCustomFood$: () => defer(ask) });
  for (const _tap of [1, 2]) send(submitCustomFood({ name: 'Rye', serving: [] } as any));
  expect(ask).toHaveBeenCalledTimes(1);
});

test('a food that is deleted during a load doesn’t come back with its response', async () => {
  const answers: Subject<any>[] = [];
  const getFoodList$ = () => {
    answers.push(new Subject());
    return answers[answers.length - 1];
  };
  const { send, read } = start(foodEpics, { getFoodList$, deleteCustomFood$: () => of({}) });
  const foods = [1, 2].map((foodId) => ({
    foodId,
    name: 'Rye',
    serving: [{ name: 'slice', amount: 1, nutrients: [] }],
  }));
  const both = { data: { foods, total: 2, isLast: true } };
  send(getFood(MealFoodType.Custom));
  answers[0].next(both);
  send(inPlace(getFood(MealFoodType.Custom)));
  send(deleteCustomFood(1));
  await new Promise(setImmediate);
  answers[1].next(both);
  expect(read().mealFood[MealFoodType.Custom].allIds).toEqual([2]);
});

test('without a response, shows the latest known version of a recipe, but a form waits for the response', () => {
  let answer = new Subject<any>();
  const getSavedMeal$ = () => {
    answer = new Subject();
    return answer;
  };
  const { messages, send, read } = start(combineEpics(fetchMealRecipeEpic, savedMealsEpic), { getSavedMeal$ });
  const shown = () => {
    const { entries, entryInProgress } = read().savedMeals;
    return [entries[5]?.mealName, entryInProgress[5]];
  };
  const open = (multiplier?: number) => send(inPlace(fetchMealRecipe(5, multiplier)));
  open();
  expect(shown()).toEqual([undefined, true]);
  answer.next({ data: { mealTemplateId: 5, mealName: 'Soup', foods: [] } });
  answer.complete();
  open();
  send(changeSavedMealName(5, 'Stew'));
  answer.next({ data: { mealTemplateId: 5, mealName: 'Soup', foods: [] } });
  expect(shown()).toEqual(['Stew', false]);

  // This is what happens when the list of favourites is reloaded.
  send(clearSavedMealEntries());
  open();
  answer.error(new Error('offline'));
  expect([shown(), messages]).toEqual([['Stew', false], []]);
  send(fetchMealRecipe(5));
  expect(shown()).toEqual(['Stew', true]);
  answer.error(new Error('offline'));

  send(clearSavedMealEntries());
  open(2);
  expect(shown()).toEqual(['Stew', false]);
  answer.error({ isAxiosError: true, response: { status: 404, data: { code: 404 } } });
  send(clearSavedMealEntries());
  open(2);
  expect(shown()).toEqual([undefined, true]);
  answer.next({ data: { mealTemplateId: 5, mealName: 'Soup', foods: [] } });
  answer.complete();
  // The amounts for two servings must not be used as the recipe's own.
  send(clearSavedMealEntries());
  open();
  expect(shown()).toEqual([undefined, true]);
});

test.each([
  addDiscoverToFavoriteMeal(5, 'tabDiscover'),
  saveToSavedMeals({ id: 5, mealGuid: 'lunch', mealName: 'Soup' }),
])('after $type the list of favourites contains the new one, also without a connection', async (save) => {
  const done$ = () => of({});
  const getSavedMealsList$ = () => of({ data: { mealTemplates: [{ mealTemplateId: 5 }], total: 1 } });
  const epics = combineEpics(discoverMealsEpic, savedMealsEpic);
  const server = { getSavedMealsList$, saveToSavedMeals$: done$ };
  const { send, read } = start(epics, server, { addDiscoverToFavoriteMeal$: done$ });
  send(save);
  await new Promise(setImmediate);
  expect(read().savedMeals.allIds).toEqual([5]);
});

const soup = { mealName: 'Soup', foods: [] } as any;
test.each([
  submitClientRecipe(soup),
  submitClientRecipe({ ...soup, mealTemplateId: 5 }),
  deleteClientRecipe({ mealTemplateId: 5 }),
  submitCustomFood({ name: 'Rye', serving: [] } as any),
  deleteCustomFood(1),
  saveToSavedMeals({ id: 5, mealGuid: 'lunch', mealName: 'Soup' }),
  deleteSavedMeal(5),
])('without a connection, $type shows a message at once and changes nothing', async (change) => {
  const ask = jest.fn(() => NEVER);
  const unheard = new Proxy({}, { get: () => () => defer(ask) });
  const epics = combineEpics(clientRecipesEpic, foodEpics, savedMealsEpic);
  const { messages, send, read } = start(epics, unheard, unheard);
  send(setSavedMealEntry(5, { mealTemplateId: 5, templateType: 'user', ...soup }));
  const before = read();
  const asked = jest.spyOn(network, 'isConnected').mockReturnValue(false);
  send(change);
  await new Promise(setImmediate);
  asked.mockRestore();
  expect(messages).toEqual([strings.dialogs.errorNoConnection]);
  expect(read()).toEqual(before);
  expect(ask).not.toHaveBeenCalled();
});
