import { applyMiddleware, combineReducers, createStore } from 'redux';
import { firstValueFrom, of, Subject } from 'rxjs';
import { stateOf } from '@/common/testing/people';
import * as User from '@/common/user/selectors';
import type { Action } from '@/core/store/action';
import { combineEpics, createEpicMiddleware } from '@/core/store/epics';
import { servicesWith } from '@/core/store/testing/servicesWith';
import {
  getGroceryList,
  setGroceryChecks,
  setGroceryList,
  settleGroceryChecks,
  toggleGroceryListItems,
} from '@/feature/nutrition/mealPlanner/actions/grocery';
import { groceryListEpics, resendGroceriesEpic } from '@/feature/nutrition/mealPlanner/epics/grocery';
import { foodCategoryOptions, sortedFoodCategoryIds } from '@/feature/nutrition/mealPlanner/foodCategories';
import { GroceryListService } from '@/feature/nutrition/mealPlanner/groceryListService';
import { prepareMealsForServer } from '@/feature/nutrition/mealPlanner/mealSelection';
import { groceryListReducer } from '@/feature/nutrition/mealPlanner/reducer/grocery';
import { getCheckedGroceries } from '@/feature/nutrition/mealPlanner/selectors/grocery';
import type { GroceryListRecord, GroceryListState } from '@/feature/nutrition/mealPlanner/types/grocery';
import type { PlannedMeal } from '@/feature/nutrition/mealPlanner/types/plan';

test('sorts categories by name, with uncategorized foods last', () => {
  const labels = sortedFoodCategoryIds.map((id) => foodCategoryOptions[id]?.label);
  expect(labels).toHaveLength(28);
  expect(labels.slice(4, 7)).toEqual(['Beverages', 'Brands', 'Breakfast cereals']);
  expect(labels.slice(-3)).toEqual(['Vegetables', 'Other', 'Uncategorized']);
});

test('sends the selected meals in the order of the day, and leaves out days without a selected meal', () => {
  const meal = (mealTemplateId: number) => ({ mealTemplateId, multiplier: 1.5, mealName: '' }) as PlannedMeal;
  const selected = {
    1: { day: 1, dinner: meal(3), breakfast: meal(1), snack1: meal(2) },
    2: { day: 2, lunch: undefined },
    3: { day: 3, lunch: meal(4) },
  };
  const sent = prepareMealsForServer([3, 1, 2], selected);
  expect(sent.map(({ dayIndex, meals }) => [dayIndex, ...meals.map((one) => one.mealTemplateId)])).toEqual([
    [3, 4],
    [1, 1, 2, 3],
  ]);
  expect(sent[0].meals).toEqual([{ mealTemplateId: 4, multiplier: 1.5 }]);
});

test('incomplete data of an item affects only that item', async () => {
  const data = {
    groceryListId: 1,
    foods: [
      { id: 2, name: 'Salt' },
      { id: 3 },
      { id: 4, name: 'Apple', categoryId: 900 },
      { id: 6, name: 'Tofu', categoryId: 4400 },
    ],
    specialFoods: [{ groceryFoodId: 5, specialMealName: 'Stew', recipeServingAmount: 4 }],
  };
  const service = new GroceryListService({ read$: () => of({ data, status: 200 }) } as any);
  const { foodsIds, foodsById, foodsByCategoryId, specialFoodsById } = await firstValueFrom(service.get$(11));
  expect([foodsIds, foodsByCategoryId]).toEqual([[4, 2, 6], { 0: [2, 6], 900: [4] }]);
  expect([foodsById[2]?.unit, foodsById[2]?.groceryListItemId]).toEqual(['', []]);
  expect(specialFoodsById[5]?.amountOfServingsToBuy).toBe(4);
});

test("a response doesn't undo a newer change by the user, and a reload keeps changes that aren't sent yet", () => {
  const entry = { id: 2, name: 'Salt', isChecked: false };
  const list = { groceryListId: 1, foodsById: { 2: entry }, specialFoodsById: {} } as unknown as GroceryListRecord;
  const tick = (isChecked: boolean) => ({ userID: 11, foods: [2], specialFoods: [], isChecked });
  const initial: GroceryListState = { fetchStatus: 'success', data: { 11: list } };
  const run = (...actions: Action[]) =>
    actions.reduce<GroceryListState>((state, action) => groceryListReducer(state, action), initial).data[11]
      ?.foodsById[2];
  const load = setGroceryList({ userID: 11, list });
  expect(run(setGroceryChecks(tick(true)), load)).toMatchObject({ isChecked: true, isUnsent: true });
  const refused = settleGroceryChecks({ ...tick(true), isAccepted: false });
  expect(run(setGroceryChecks(tick(true)), refused)).toEqual(entry);
  expect(run(setGroceryChecks(tick(true)), setGroceryChecks(tick(false)), refused)?.isChecked).toBe(false);
  const accepted = settleGroceryChecks({ ...tick(true), isAccepted: true });
  expect(run(setGroceryChecks(tick(true)), accepted, load)).toEqual(entry);
});

test("a check during a reload of the list doesn't drop the checks of other users", () => {
  const answers: Subject<object>[] = [];
  const ask$ = () => {
    const answer = new Subject<object>();
    answers.push(answer);
    return answer;
  };
  const services = servicesWith({ groceryListService: { get$: ask$, checkOne$: ask$ }, User } as any);
  const middleware = createEpicMiddleware(services);
  const state = stateOf('fullClient');
  const others = Object.fromEntries(Object.keys(state).map((key) => [key, (slice = null) => slice]));
  const slices = combineReducers({ ...others, groceryList: groceryListReducer });
  const store = createStore(slices, { ...state, groceryList: undefined } as any, applyMiddleware(middleware));
  middleware.run(combineEpics(groceryListEpics, resendGroceriesEpic));
  const listOf = (...ticked: number[]) => {
    const foods = [2, 3, 4].map((id) => ({ id, groceryListItemId: [id], isChecked: ticked.includes(id) }));
    const foodsById = Object.fromEntries(foods.map((food) => [food.id, food]));
    return { groceryListId: 1, foodsById, specialFoodsById: {} } as any;
  };
  const tick = (id: number) =>
    store.dispatch(
      toggleGroceryListItems({ foodListId: id, groceryListItemId: [id], isChecked: true, foodType: 'ingredient' }),
    );
  const ticked = () => getCheckedGroceries(User.id(state))(store.getState() as any).foods;
  store.dispatch(setGroceryList({ userID: User.id(state), list: listOf() }));
  store.dispatch(getGroceryList());
  tick(2);
  tick(3);
  const [old, second, third] = answers;
  second.next({});
  old.next(listOf());
  expect([ticked(), answers]).toEqual([[2, 3], expect.objectContaining({ length: 3 })]);
  third.next({});
  answers[3].next(listOf(2, 3, 4));
  expect(ticked()).toEqual([2, 3, 4]);
});
