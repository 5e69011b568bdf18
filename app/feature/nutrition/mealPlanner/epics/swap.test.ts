import { applyMiddleware, createStore } from 'redux';
import { of, Subject } from 'rxjs';
import type { SavedMealEntry } from '@/common/nutrition/types';
import { stateOf } from '@/common/testing/people';
import * as User from '@/common/user/selectors';
import { Status } from '@/core/requests/fetchStatus';
import type { Action } from '@/core/store/action';
import { createEpicMiddleware } from '@/core/store/epics';
import { servicesWith } from '@/core/store/testing/servicesWith';
import { setMealPlanMeal } from '@/feature/nutrition/mealPlanner/actions/plan';
import {
  clearSwapMeal,
  fetchMealsLibrary,
  fetchMealsLibraryMore,
  setSwapMeal,
  setSwapMealShowOnlyMealsFitGoal,
  swapMeal,
  swapMealSearch,
} from '@/feature/nutrition/mealPlanner/actions/swap';
import { swapEpics } from '@/feature/nutrition/mealPlanner/epics/swap';
import { mealPlannerReducer } from '@/feature/nutrition/mealPlanner/reducer/mealPlanner';
import { getData, getProgressStatus, getSwapInProgress } from '@/feature/nutrition/mealPlanner/selectors/swap';

const CLARA = 11;

const NavigationService: any = { selectors: { currentScreenName: () => 'Main', currentScreenParams: () => ({}) } };
const soup = {
  mealTemplateId: 8,
  mealName: 'Soup',
  templateType: 'system',
  caloriesSummary: 210,
  foods: [],
} as const;
const swapForSoup = (multiplier: number) => swapMeal({ ...soup, multiplier } as unknown as SavedMealEntry);

test('a recipe that replaces a meal counts with all its servings', async () => {
  const mealToSwap = { mealPlanId: 4, dayId: 1, mealType: 'lunch', calories: 500 };
  const state = stateOf('fullClient', {
    mealPlanner: { swapMeal: { mealToSwap, data: [] } },
    mealPlanDays: { mealsByUser: { [CLARA]: { byDays: { 1: { caloriesSummary: 1800 } } } } },
  } as any);
  const seen: Action[] = [];
  const mealPlanService = { swapMeal$: () => of({}) as any };
  const middleware = createEpicMiddleware(servicesWith({ mealPlanService, NavigationService, User }));
  const store = createStore((slices = state, action: any) => {
    seen.push(action);
    return slices as any;
  }, applyMiddleware(middleware));
  middleware.run(swapEpics);

  store.dispatch(swapForSoup(3));
  // The epic waits for the connection check first.
  await new Promise(setImmediate);
  expect(seen.find(setMealPlanMeal.match)?.payload).toMatchObject({
    swappingMeal: { caloriesSummary: 630, multiplier: 3 },
    newCaloriesSummary: 1930,
  });
});

test("a second swap doesn't wait for the response to the first, and isn't ended by it", async () => {
  const answers: Subject<unknown>[] = [];
  const swapMeal$ = () => {
    const answer = new Subject<unknown>();
    answers.push(answer);
    return answer as any;
  };
  const middleware = createEpicMiddleware(
    servicesWith({ mealPlanService: { swapMeal$ }, NavigationService, User } as any),
  );
  const state = stateOf('fullClient', { mealPlanDays: { mealsByUser: {} } } as any);
  const reduce: any = (slices = state, action: any) => ({
    ...slices,
    mealPlanner: mealPlannerReducer(slices.mealPlanner as any, action),
  });
  const store = createStore(reduce, applyMiddleware(middleware));
  middleware.run(swapEpics);
  const isBusy = () => getSwapInProgress(store.getState() as any);
  const send = async (...actions: Action[]) => {
    for (const action of actions) store.dispatch(action);
    await new Promise(setImmediate);
  };
  const open = (mealType: 'breakfast' | 'lunch') =>
    setSwapMeal({ mealPlanId: 4, dayId: 1, mealType, multiplier: 1, templateType: 'system' });

  await send(open('breakfast'), swapForSoup(1), swapForSoup(1));
  expect([answers.length, isBusy()]).toEqual([1, true]);
  await send(clearSwapMeal(), open('lunch'));
  expect(isBusy()).toBe(false);
  await send(swapForSoup(1));
  expect([answers.length, isBusy()]).toEqual([2, true]);
  answers[0].complete();
  expect(isBusy()).toBe(true);
  answers[1].complete();
  expect(isBusy()).toBe(false);
});

test('the open list reloads after a change of its filters, and once after a typed search term', () => {
  jest.useFakeTimers();
  const requests: { term?: string; start: number; answer: (...ids: number[]) => void }[] = [];
  const getTabMealsLibrary$ = ({ searchTerm: term, start }: { searchTerm?: string; start: number }) => {
    const response = new Subject<any>();
    const answer = (...ids: number[]) => {
      response.next({ data: { mealTemplates: ids.map((mealTemplateId) => ({ mealTemplateId })), total: 9 } });
      response.complete();
    };
    requests.push({ term, start, answer });
    return response;
  };
  const middleware = createEpicMiddleware(
    servicesWith({ dailyNutritionService: { getTabMealsLibrary$ }, NavigationService, User } as any),
  );
  const state = stateOf('fullClient', { mealPlanDays: { mealsByUser: {} }, mealPlans: { data: {} } } as any);
  const reduce: any = (slices = state, action: any) => ({
    ...slices,
    mealPlanner: mealPlannerReducer(slices.mealPlanner as any, action),
  });
  const { dispatch, getState } = createStore(reduce, applyMiddleware(middleware)) as any;
  middleware.run(swapEpics);
  const listed = () => getData(getState()).map(({ mealTemplateId }) => mealTemplateId);

  dispatch(swapMealSearch('not open'));
  dispatch(fetchMealsLibrary());
  requests[0].answer(1, 2);
  dispatch(fetchMealsLibraryMore());
  dispatch(swapMealSearch('so'));
  // This page belongs to the list without the search term.
  requests[1].answer(3);
  expect([listed(), getProgressStatus(getState())]).toEqual([[1, 2], Status.Loading]);
  dispatch(swapMealSearch('soup'));
  jest.advanceTimersByTime(1000);
  requests[2].answer(4);
  dispatch(setSwapMealShowOnlyMealsFitGoal(true));
  requests[3].answer(5);
  expect([listed(), getProgressStatus(getState())]).toEqual([[5], Status.Success]);
  dispatch(setSwapMealShowOnlyMealsFitGoal(false));
  dispatch(clearSwapMeal());
  requests[4].answer(6);
  dispatch(setSwapMealShowOnlyMealsFitGoal(true));
  expect(requests.map(({ term, start }) => [term, start])).toEqual([
    ['not open', 0],
    ['not open', 2],
    ['soup', 0],
    ['soup', 0],
    ['soup', 0],
  ]);
  expect(listed()).not.toContain(6);
  jest.useRealTimers();
});
