import { combineReducers, createStore } from 'redux';
import { firstValueFrom, of } from 'rxjs';
import { stateOf } from '@/common/testing/people';
import { RequestService } from '@/core/server/RequestService';
import { fakeServer } from '@/core/server/testing/fakeServer';
import type { Action } from '@/core/store/action';
import type { RootState } from '@/core/store/state';
import { saveMealPlanPdfInfo, setMealPlanMeal, storeMealPlan } from '@/feature/nutrition/mealPlanner/actions/plan';
import { getPDFInfo } from '@/feature/nutrition/mealPlanner/pdfInfo';
import { getMealTypeName, getMealTypeString } from '@/feature/nutrition/mealPlanner/planDay';
import { formatMealServingLabel, formatRecipeTime } from '@/feature/nutrition/mealPlanner/recipeTexts';
import { mealPlanDaysReducer } from '@/feature/nutrition/mealPlanner/reducer/mealPlanDays';
import { mealPlanReducer } from '@/feature/nutrition/mealPlanner/reducer/mealPlans';
import {
  checkMealPlanData,
  getMealById,
  getMealPlanAllDays,
  getMealPlanDaysMeals,
  isMealPlanKnown,
  mealPlanByUserId,
  mealPlanPdfUpload,
} from '@/feature/nutrition/mealPlanner/selectors/plan';
import { getNewCaloriesSummary } from '@/feature/nutrition/mealPlanner/selectors/swap';
import { MealPlanService } from '@/feature/nutrition/mealPlanner/service';
import type { MealPlanAnswer, PlannedMeal } from '@/feature/nutrition/mealPlanner/types/plan';

const CLARA = 11;
const meal = (mealTemplateId: number, caloriesSummary = 400.2): PlannedMeal => ({
  mealTemplateId,
  mealName: `Meal ${mealTemplateId}`,
  templateType: 'system',
  multiplier: 1,
  caloriesSummary,
});
const plan: MealPlanAnswer = {
  id: 4,
  mealPlanType: 'planner',
  mealPlanDays: [
    { day: 1, caloriesSummary: 1800.1, dinner: meal(7), snack2: meal(8), breakfast: meal(7), lunch: meal(9) },
    { day: 2, breakfast: meal(5) },
  ],
};

const start = () => {
  const slices = combineReducers({ mealPlans: mealPlanReducer, mealPlanDays: mealPlanDaysReducer });
  const store = createStore(slices);
  const state = (more: Partial<RootState> = {}) => stateOf('fullClient', { ...store.getState(), ...more });
  return { state, send: (...actions: Action[]) => actions.forEach(store.dispatch) };
};

test('a day lists its meals in the order in which they are eaten, and tells two of one template apart', () => {
  const { state, send } = start();
  send(...storeMealPlan(plan, CLARA));
  const meals = getMealPlanDaysMeals(CLARA, 1)(state());
  expect(meals.map(({ mealType }) => mealType)).toEqual(['breakfast', 'lunch', 'snack2', 'dinner']);
  expect(getMealPlanDaysMeals(CLARA, 1)(state())).toBe(meals);
  const find = (...place: [day?: number, slot?: 'dinner']) => getMealById(CLARA, 7, ...place)(state())?.mealType;
  expect([find(1), find(1, 'dinner'), find(2), find()]).toEqual(['breakfast', 'dinner', undefined, undefined]);
  expect(['snack3', 'snacks', 'lunch'].map((one) => getMealTypeString(one as 'lunch'))).toEqual([
    'Snack',
    'Snack',
    'Lunch',
  ]);
  expect(getMealTypeName('snack1')).toBe('snacks');
});

test('a swap changes its slot alone, and the total of its day without a tail of decimals', () => {
  const { state, send } = start();
  send(...storeMealPlan(plan, CLARA));
  const swap = { userId: CLARA, day: 1, mealType: 'dinner', swappingMeal: meal(3), multiplier: 2 } as const;
  const newCaloriesSummary = getNewCaloriesSummary(state(), CLARA, 1, 400.2, 349.5);
  expect([newCaloriesSummary, getNewCaloriesSummary(state(), CLARA, 2, 1, 2)]).toEqual([1749.4, null]);
  const others = getMealPlanDaysMeals(CLARA, 1)(state()).slice(0, 3);
  send(setMealPlanMeal({ ...swap, newCaloriesSummary }), setMealPlanMeal({ ...swap, day: 9, newCaloriesSummary }));
  send(setMealPlanMeal({ ...swap, newCaloriesSummary: null }));
  const { caloriesSummary, dinner } = state().mealPlanDays.mealsByUser[CLARA]?.byDays[1] ?? {};
  expect([caloriesSummary, dinner?.mealTemplateId, dinner?.multiplier]).toEqual([1749.4, 3, 2]);
  expect(getMealPlanDaysMeals(CLARA, 1)(state()).slice(0, 3)).toEqual(others);
});

test.each([
  ['is sent again', 7, 2, true],
  ['leaves alone what somebody else has planned there since', 9, 1, false],
])('a swap without an answer %s', async (_, next, tries, isPlanned) => {
  let lunch = 7;
  const requests = fakeServer(({ url }) => {
    if (url.includes('/get')) return { data: { ...plan, mealPlanDays: [{ day: 1, lunch: meal(lunch) }] } };
    lunch = next;
    return { status: requests.length > 2 ? 200 : 504 };
  });
  const service = new MealPlanService(new RequestService('https://api.test'));
  const swap = { mealPlanId: 4, day: 1, mealType: 'lunch', mealTemplateId: 8, multiplier: 1 } as const;
  const swapped = service.swapMeal$({ userId: CLARA, ...swap, sendNotification: false });
  expect(await firstValueFrom(swapped)).toBe(isPlanned);
  expect(requests.filter(({ url }) => url.includes('swapMeal'))).toHaveLength(tries);
});

test.each([undefined, {}])('a client without a plan gets %s', async (data) => {
  const service = new MealPlanService({ read$: () => of({ data, status: 200 }) } as any);
  expect(await firstValueFrom(service.get$(CLARA))).toBeUndefined();
});

test('a client without a plan has no days of an old one either', () => {
  const { state, send } = start();
  send(...storeMealPlan(plan, CLARA), ...storeMealPlan(plan, 12), ...storeMealPlan(undefined, CLARA));
  expect([mealPlanByUserId(CLARA)(state()), getMealPlanAllDays(CLARA)(state())]).toEqual([undefined, []]);
  expect(getMealPlanAllDays(12)(state())).toEqual([1, 2]);
  expect(checkMealPlanData(state())).toBe(true);
  send(...storeMealPlan(plan, CLARA));
  expect(checkMealPlanData(state())).toBe(false);
});

test('the PDF on the phone is the current one until the plan is loaded again', () => {
  const { state, send } = start();
  const file: MealPlanAnswer = { id: 5, mealPlanType: 'file', attachment: { attachmentID: 9, created: 'today' } };
  expect(getPDFInfo(state(), CLARA)).toBeNull();
  send(...storeMealPlan(file, CLARA), saveMealPlanPdfInfo(CLARA, 'today'));
  expect(getPDFInfo(state(), CLARA)).toMatchObject({ cached: true, path: expect.stringMatching(/mealplan\.11\.pdf$/) });
  send(...storeMealPlan(file, CLARA));
  expect(getPDFInfo(state(), CLARA)).toMatchObject({ cached: false, type: 'file', attachmentID: 9 });
  send(...storeMealPlan({ id: 6, mealPlanType: 'en', enMealPlanID: 3, mealPlan: { version: '2' } }, CLARA));
  expect(getPDFInfo(state(), CLARA)).toMatchObject({ cached: false, created: '2', attachmentID: 3 });
});

test('only the upload for the client in view shows, one under way before one that has failed', () => {
  const upload = (id: number, attachTo: number, failed = false) => ({
    id,
    type: 'mealPlanPdf',
    fileInfo: { attachTo },
    failed,
  });
  const queue = [upload(1, 12), upload(2, CLARA, true), upload(3, CLARA)];
  const { state } = start();
  const show = (inProgressItem: (typeof queue)[number] & { progress?: number }, waiting = queue) =>
    mealPlanPdfUpload(state({ uploader: { queue: waiting, inProgressItem } }));
  expect(show({ ...queue[2], progress: 45 })?.progress).toBe(45);
  expect(show(queue[0], queue.slice(0, 2))?.id).toBe(2);
  expect(show(queue[0], queue.slice(0, 1))).toBeUndefined();
});

test('texts of recipes', () => {
  expect([0, 45, 60, 90].map(formatRecipeTime)).toEqual(['0 min', '45 min', '1 h', '1 h 30 min']);
  expect(formatMealServingLabel(1, 250, 'g', 1, 1)).toBe('1 serving (250 g) - Recommended, Original recipe');
  expect(formatMealServingLabel(0.5, 250, 'g', 1, 2)).toMatch(/^½ servings? \(125 g\)$/);
  expect(formatMealServingLabel(2, undefined, 'g', 1, 2)).toBe('2 servings - Original recipe');
});

test('of many clients only the plans that were loaded last keep their days, and a plan without them isn’t known', () => {
  const { state, send } = start();
  const clients = Array.from({ length: 22 }, (_, index) => 100 - index);
  for (const id of [...clients, clients[0]]) send(...storeMealPlan(plan, id));
  const held = clients.filter((id) => getMealPlanAllDays(id)(state()).length);
  expect(held).toEqual([clients[0], ...clients.slice(3)]);
  expect(clients.filter((id) => isMealPlanKnown(id)(state()))).toEqual(held);
});
