import { applyMiddleware, createStore } from 'redux';
import { of } from 'rxjs';
import type { SavedMealEntry } from '@/common/nutrition/types';
import { stateOf } from '@/common/testing/people';
import * as User from '@/common/user/selectors';
import type { Action } from '@/core/store/action';
import { createEpicMiddleware } from '@/core/store/epics';
import { servicesWith } from '@/core/store/testing/servicesWith';
import { setMealPlanMeal } from '@/feature/nutrition/mealPlanner/actions/plan';
import { swapMeal } from '@/feature/nutrition/mealPlanner/actions/swap';
import { swapEpics } from '@/feature/nutrition/mealPlanner/epics/swap';

const CLARA = 11;

test('a recipe that takes a meal’s place counts with all of its servings', async () => {
  const mealToSwap = { mealPlanId: 4, dayId: 1, mealType: 'lunch', calories: 500 };
  const state = stateOf('fullClient', {
    mealPlanner: { swapMeal: { mealToSwap, data: [] } },
    mealPlanDays: { mealsByUser: { [CLARA]: { byDays: { 1: { caloriesSummary: 1800 } } } } },
  } as any);
  const seen: Action[] = [];
  const NavigationService: any = { selectors: { currentScreenName: () => 'Main', currentScreenParams: () => ({}) } };
  const mealPlanService = { swapMeal$: () => of({}) as any };
  const middleware = createEpicMiddleware(servicesWith({ mealPlanService, NavigationService, User }));
  const store = createStore((slices = state, action: any) => {
    seen.push(action);
    return slices as any;
  }, applyMiddleware(middleware));
  middleware.run(swapEpics);

  const soup = {
    mealTemplateId: 8,
    mealName: 'Soup',
    templateType: 'system',
    caloriesSummary: 210,
    foods: [],
  } as const;
  store.dispatch(swapMeal({ ...soup, multiplier: 3 } as unknown as SavedMealEntry));
  // The phone says first that it is connected.
  await new Promise(setImmediate);
  expect(seen.find(setMealPlanMeal.match)?.payload).toMatchObject({
    swappingMeal: { caloriesSummary: 630, multiplier: 3 },
    newCaloriesSummary: 1930,
  });
});
