import { applyMiddleware, combineReducers, createStore } from 'redux';
import { defer, NEVER, of, Subject, throwError } from 'rxjs';
import { backTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { addForm } from '@/common/navigation/unsaved';
import { getMealToCopyObject, getMealToTrackObject } from '@/common/nutrition/mealRequests';
import type { DailyNutrition, MealCopyRequest } from '@/common/nutrition/types';
import { stateOf } from '@/common/testing/people';
import { dayChanged } from '@/common/today/actions';
import { todayReducer } from '@/common/today/reducer';
import { getToday } from '@/common/today/selectors';
import * as User from '@/common/user/selectors';
import { finishSpecificWorkflow, updateWorkflowState, workflowState } from '@/common/workflow/actions';
import { workflowEpic } from '@/common/workflow/epics';
import { workflowReducer } from '@/common/workflow/reducer';
import { saveOn } from '@/common/workflow/testing/saveOn';
import { cancelUpload } from '@/core/appEvents/actions';
import { fullRefreshApp } from '@/core/appState/actions';
import { reloadOpenScreens, showInfo } from '@/core/requests/actions';
import { showUnconfirmed } from '@/core/requests/helpers';
import { NotThere, Superseded } from '@/core/server/failures';
import { RefusalCode } from '@/core/server/refusalCodes';
import type { Action } from '@/core/store/action';
import { combineEpics, createEpicMiddleware } from '@/core/store/epics';
import type { RootState } from '@/core/store/state';
import { servicesWith } from '@/core/store/testing/servicesWith';
import { strings } from '@/core/strings/strings';
import { commentsV4Reducer } from '@/feature/community/comments/reducer';
import {
  fetchDailyNutritionDataSuccess,
  fetchNutrition,
  showDayLoading,
} from '@/feature/nutrition/dailyNutrition/actions';
import { dayKey } from '@/feature/nutrition/dailyNutrition/dayKey';
import { dailyNutritionReducer } from '@/feature/nutrition/dailyNutrition/reducer/dailyNutrition';
import { getMealByGuid } from '@/feature/nutrition/dailyNutrition/selectors';
import { setAteMeal } from '@/feature/nutrition/mealPlanner/actions/plan';
import { saveAteMealEpic } from '@/feature/nutrition/mealPlanner/epics/ateThis';
import { openAddMealTabs } from '@/feature/nutrition/mealTracker/actions/addMealTabs';
import {
  handleAddMealSourceConflict,
  handleCopyMealSourceConflict,
} from '@/feature/nutrition/mealTracker/actions/conflicts';
import { setDiscoverSelectedMeals } from '@/feature/nutrition/mealTracker/actions/discover';
import { setInitialFoodServing } from '@/feature/nutrition/mealTracker/actions/foodPicker';
import {
  addFood,
  addMeal,
  changeMealTime,
  changeMealType,
  deleteFoodItem,
  editMealFood,
} from '@/feature/nutrition/mealTracker/actions/meal';
import {
  setMealTrackingDates,
  setMealTrackingMealType,
} from '@/feature/nutrition/mealTracker/actions/mealFoodTracking';
import {
  copyMeal,
  copyMultipleMeals,
  deleteDailyNutrition,
  deleteMeal,
  trackMeals,
} from '@/feature/nutrition/mealTracker/actions/mealList';
import { setPastSelectedMeals, storePastMeals } from '@/feature/nutrition/mealTracker/actions/pastMeals';
import { addMealEpics } from '@/feature/nutrition/mealTracker/epics/add';
import { conflictEpics } from '@/feature/nutrition/mealTracker/epics/conflicts';
import { editMealEpics } from '@/feature/nutrition/mealTracker/epics/edit';
import { followTimeEpic } from '@/feature/nutrition/mealTracker/epics/followTime';
import { mealListEpics } from '@/feature/nutrition/mealTracker/epics/mealList';
import type { NewMeal } from '@/feature/nutrition/mealTracker/newMeal';
import { mealTrackerReducer } from '@/feature/nutrition/mealTracker/reducer/mealTracker';
import { CopyType, MealUploadType, NEW_MEAL } from '@/feature/nutrition/mealTracker/types';
import { selectFoodsOf } from '@/feature/nutrition/mealTracker/unsavedFoods';
import { network } from '@/platform/network/network';

jest.mock('expo-crypto', () => ({ randomUUID: () => '' }));

const DAY = { id: 5, userID: 11, date: '2024-03-05' };
const KEY = dayKey(DAY.userID, DAY.date);
const ON_HOME = '2024-03-06';
const upload = (id: number, mealGuid: string) => ({
  id,
  type: MealUploadType.meal,
  fileInfo: { attachTo: DAY.id, metaData: { details: { mealGuid } } },
});

/** Changes are sent after the connection check. */
const untilSent = () => new Promise(setImmediate);

/** Starts with a loaded day that has a lunch, another one that only the home has, and two meal photos in the upload queue. */
const start = (dailyNutritionService: object, inView = { id: DAY.userID }) => {
  const seen: Action[] = [];
  const uploader = { queue: [upload(1, 'lunch'), upload(2, 'dinner')] };
  const clientDashboard: any = { todo: { nutrition: [{ date: ON_HOME }] } };
  const state = { ...stateOf('fullClient', { clientDashboard }), uploader };
  const others = Object.fromEntries(Object.keys(state).map((key) => [key, (slice = null) => slice]));
  const open: string[] = [RouteNames.MealFullDetails];
  const selectors = {
    currentScreenKey: () => open.at(-1),
    mainTabsFocusedName: () => undefined,
    screenParams: () => () => undefined,
    isScreenInRoutes: (name: string) => () => open.includes(name),
    getSnapshot: () => ({ routes: open.map((key) => ({ key, name: key.split(' ')[0] })), index: open.length - 1 }),
  };
  const NavigationService = { selectors };
  const services = servicesWith({
    ...{ dailyNutritionService, NavigationService, User: { ...User, id: () => inView.id } },
    ...{ InfoBlock: { showLoggedMeal: () => undefined }, PerformanceMetrics: {}, userService: {} },
  } as any);
  const middleware = createEpicMiddleware(services);
  const store = createStore(
    combineReducers({
      ...others,
      mealTracker: mealTrackerReducer,
      dailyNutrition: dailyNutritionReducer,
      commentsV4: commentsV4Reducer,
      workflowState: workflowReducer,
      today: todayReducer,
      log: (slice = null, action: Action) => {
        seen.push(action);
        return slice;
      },
    }),
    { ...state, mealTracker: undefined, dailyNutrition: undefined } as any,
    applyMiddleware(middleware),
  );
  middleware.run(
    combineEpics(
      followTimeEpic,
      addMealEpics,
      editMealEpics,
      mealListEpics,
      conflictEpics,
      saveAteMealEpic,
      workflowEpic,
    ),
  );
  const egg = { foodId: 1, name: 'Egg', unit: 'piece', amount: 1, calories: 80, proteins: 6, carbs: 1, fat: 5 };
  const lunch = { mealGuid: 'lunch', name: 'lunch', mealTime: '12:00', foods: [egg, { ...egg, foodId: 2 }] } as const;
  store.dispatch(
    fetchDailyNutritionDataSuccess({ nutrition: { ...DAY, meals: [{ ...lunch, foods: [...lunch.foods] }] } }),
  );
  return { send: store.dispatch, read: () => store.getState() as unknown as RootState, seen, open };
};

test('a meal keeps its new type if its day can’t be reloaded', () => {
  const { send, read } = start({ setMeal$: () => of({}), getById$: () => throwError(() => new Error('offline')) });
  send(changeMealType({ id: DAY.id, mealGuid: 'lunch', date: DAY.date, name: 'dinner' }));
  expect(getMealByGuid('lunch')(read())?.name).toBe('dinner');
});

test('changing a meal without a connection shows one message, not another one for its day', () => {
  const offline = () => throwError(() => new Error('offline'));
  const { send, seen } = start({ setMeal$: offline, getById$: offline });
  send(deleteFoodItem({ id: DAY.id, mealGuid: 'lunch', date: DAY.date, foodId: 1 }));
  expect(seen.filter(showInfo.match)).toEqual([showInfo('Error', strings.dialogs.errorDelete)]);
});

test('a food whose deletion was refused returns, and foods that were added meanwhile stay', () => {
  const deleted = new Subject();
  const setMeal$ = jest.fn().mockReturnValueOnce(deleted).mockReturnValue(NEVER);
  const { send, read, seen } = start({ setMeal$, getById$: () => NEVER });
  const meal = { id: DAY.id, mealGuid: 'lunch', date: DAY.date };
  send(deleteFoodItem({ ...meal, foodId: 1 }));
  const getFoods = () => getMealByGuid('lunch')(read())?.foods ?? [];
  const [toast] = getFoods();
  send(addFood({ ...meal, newFoods: [toast, { ...toast, foodId: 3 }], seen: [toast] }));
  deleted.error({ response: { data: { message: 'The egg stays' } } });
  expect(getFoods().map(({ foodId }) => foodId)).toEqual([1, 2, 3]);
  expect(seen.filter(showInfo.match)).toEqual([showInfo('Error', 'The egg stays')]);
});

test('foods that couldn’t be added to a meal are selected once more when its food picker is opened', () => {
  const requests = [new Subject(), new Subject()];
  const setMeal$ = jest.fn().mockReturnValueOnce(requests[0]).mockReturnValueOnce(requests[1]);
  const { send, read } = start({ setMeal$, getById$: () => NEVER });
  const getFoods = () => getMealByGuid('lunch')(read())?.foods ?? [];
  const [egg, toast] = getFoods();
  const [milk, honey] = [3, 4].map((foodId) => ({ ...egg, foodId }));
  const meal = { id: DAY.id, mealGuid: 'lunch', date: DAY.date };
  send(addFood({ ...meal, seen: [egg, toast], newFoods: [egg, toast, milk] }));
  send(addFood({ ...meal, seen: [egg, toast, milk], newFoods: [egg, toast, milk, honey] }));
  for (const request of requests) request.error(new Error('offline'));
  expect(getFoods()).toHaveLength(2);
  const open = (opened: string) => {
    for (const action of selectFoodsOf(read(), opened, getFoods())) send(action);
    return read().mealTracker.foodTracking.selectedFoodAllIds;
  };
  expect(['dinner', 'lunch', 'lunch'].map(open)).toEqual([
    [1, 2],
    [1, 2, 3, 4],
    [1, 2],
  ]);
});

test('foods that couldn’t be saved don’t undo what the user has changed in the meal since', () => {
  const failing = new Subject();
  const setMeal$ = jest.fn().mockReturnValue(NEVER).mockReturnValueOnce(failing);
  const { send, read } = start({ setMeal$, getById$: () => NEVER });
  const getFoods = () => getMealByGuid('lunch')(read())?.foods ?? [];
  const [egg, toast] = getFoods();
  const meal = { id: DAY.id, mealGuid: 'lunch', date: DAY.date };
  const newFoods = [
    { ...egg, amount: 2 },
    { ...toast, amount: 2 },
    { ...egg, foodId: 3 },
  ];
  send(addFood({ ...meal, seen: [egg, toast], newFoods }));
  failing.error(new Error('offline'));
  send(deleteFoodItem({ ...meal, foodId: 1 }));
  send(setInitialFoodServing(2, { ...toast, name: toast.unit, amount: 5 }));
  send(editMealFood(DAY.id, 'lunch', 2, DAY.date, 0));
  for (const action of selectFoodsOf(read(), 'lunch', getFoods())) send(action);
  expect(read().mealTracker.foodTracking.foodServingAmountInput).toEqual({ 2: '5', 3: '1' });
});

test('a deleted meal disappears at once, and a failure of its last change shows no message', async () => {
  const saved = new Subject();
  const { send, read, seen } = start({ setMeal$: () => saved, deleteMeal$: () => of({}), getById$: () => NEVER });
  const meal = { id: DAY.id, mealGuid: 'lunch', date: DAY.date };
  send(deleteFoodItem({ ...meal, foodId: 1 }));
  send(deleteMeal(meal));
  await untilSent();
  expect(getMealByGuid('lunch')(read())).toBeUndefined();
  saved.error(new Error('There is no such meal'));
  expect(seen.filter(showInfo.match)).toEqual([]);
});

test('foods that another phone has changed while the user selected or weighed others stay as they are', () => {
  const { send, read } = start({ setMeal$: () => NEVER });
  const [egg, toast] = getMealByGuid('lunch')(read())?.foods ?? [];
  const [milk, honey] = [3, 4].map((foodId) => ({ ...egg, foodId }));
  const meal = { id: DAY.id, mealGuid: 'lunch', date: DAY.date };
  const lunch = { mealGuid: 'lunch', name: 'lunch', foods: [honey, egg, toast] } as const;
  send(fetchDailyNutritionDataSuccess({ nutrition: { ...DAY, meals: [{ ...lunch, foods: [...lunch.foods] }] } }));
  send(addFood({ ...meal, seen: [egg, toast], newFoods: [toast, milk] }));
  send(setInitialFoodServing(2, { ...egg, amount: 5 }));
  send(editMealFood(DAY.id, 'lunch', 2, DAY.date, 0));
  const foods = getMealByGuid('lunch')(read())?.foods ?? [];
  expect(foods.map(({ foodId, amount }) => `${amount} of ${foodId}`)).toEqual(['1 of 4', '5 of 2', '1 of 3']);
});

test('a meal that somebody else has deleted disappears after the first change', () => {
  const { send, read, seen } = start({ setMeal$: () => throwError(() => new NotThere()) });
  send(changeMealTime('2024-03-05 13:00:00', DAY.id, 'lunch', DAY.date));
  expect(getMealByGuid('lunch')(read())).toBeUndefined();
  expect(seen.filter(showInfo.match)).toEqual([]);
});

test('deleting a meal cancels the upload of its photo, and of no other', async () => {
  const { send, seen } = start({ deleteMeal$: () => of({}), getById$: () => of({ nutrition: { ...DAY, meals: [] } }) });
  send(deleteMeal({ id: DAY.id, mealGuid: 'lunch', date: DAY.date }));
  await untilSent();
  expect(seen.filter(cancelUpload.match)).toEqual([cancelUpload({ id: 1 })]);
});

test('a failed reload never makes an accepted change of meals look refused', async () => {
  const fail$ = () => throwError(() => ({ response: { status: 500, data: { message: 'Out of order' } } }));
  const { send, read, seen } = start({
    deleteMeal$: () => of({}),
    copyMeal$: () => of({}),
    getById$: fail$,
    get$: fail$,
  });
  send(deleteMeal({ id: DAY.id, mealGuid: 'lunch', date: DAY.date }));
  await untilSent();
  expect(Object.values(read().dailyNutrition.days)).toMatchObject([{ id: DAY.id, meals: [] }]);

  // The copied meals are unknown, so the day's screen shows the error and a retry.
  send(copyMeal({ fromDate: '2024-03-04', toDate: DAY.date, mode: 'add', type: CopyType.yesterday }));
  await untilSent();
  expect(read().dailyNutrition).toMatchObject({ days: {}, loads: { [KEY]: { status: 'error' } } });
  expect(seen.filter(showInfo.match)).toEqual([]);
});

const ofLunch = { id: DAY.id, mealGuid: 'lunch', date: DAY.date };
test.each([deleteMeal(ofLunch), deleteDailyNutrition(DAY.id, DAY.date)])(
  'without a connection $type shows a message at once, and the day stays as it is',
  async (change) => {
    const asked = jest.spyOn(network, 'isConnected').mockReturnValue(false);
    const ask = jest.fn(() => NEVER);
    const ask$ = () => defer(ask);
    const { send, read, seen } = start({ deleteMeal$: ask$, delete$: ask$ });
    const before = read().dailyNutrition;
    send(change);
    await untilSent();
    asked.mockRestore();
    expect(seen.filter(showInfo.match).map(({ payload }) => payload.message)).toEqual([
      strings.dialogs.errorNoConnection,
    ]);
    expect(read().dailyNutrition).toEqual(before);
    expect(ask).not.toHaveBeenCalled();
  },
);

test('a meal stays open for the days that couldn’t be copied, and for no others', async () => {
  const days = ['2024-03-05', '2024-03-06', '2024-03-07'];
  let isDown = true;
  const get$ = () => of({ nutrition: { ...DAY, meals: [] } });
  const addMeal$ = ({ date }: { date: string }) =>
    isDown && date === days[1] ? throwError(() => new Error('offline')) : of({ id: 6, mealGuid: 'new' });
  const { send, read, seen } = start({ addMeal$, get$ });
  send(setMealTrackingDates(days));
  const meals = days.map((date) => ({ userID: 11, date, name: 'lunch', mealTime: '12:00', foods: [], mode: 'add' }));
  const replace = (left: typeof meals) => {
    saveOn(RouteNames.MealFullDetails, () => send(handleAddMealSourceConflict({ meals: left as any })));
    return untilSent();
  };
  await replace(meals);
  expect(read().mealTracker.mealFoodTracking.dates).toEqual([days[1]]);
  expect(seen).not.toContainEqual(backTo(RouteNames.Main));

  isDown = false;
  await replace(meals.slice(1, 2));
  expect(seen).toContainEqual(backTo(RouteNames.Main));
});

test('of several meals none is reported as failed if one of them may have been logged', async () => {
  const failures = [new Error('offline'), Object.assign(new Error('late'), { maybeApplied: true }), new Superseded()];
  const getMessages = async (...left: Error[]) => {
    const days = ['2024-03-05', '2024-03-06', '2024-03-07'].slice(0, left.length);
    const { send, seen } = start({ trackMeal$: () => throwError(() => left.shift()) });
    send(trackMeals({ mealsToTrack: [getMealToTrackObject(5, 1, 'lunch')], dates: days, origin: 'tabDiscover' }));
    await untilSent();
    return seen.filter((action) => showInfo.match(action) || reloadOpenScreens.match(action));
  };
  const { error, failedAddMeal } = strings.dialogs;
  expect(await getMessages(...failures)).toEqual([showUnconfirmed(), reloadOpenScreens()]);
  expect(await getMessages(failures[0], failures[2])).toEqual([showInfo(error, failedAddMeal)]);
  expect(await getMessages(failures[2])).toEqual([]);
});

test.each([
  ['a past meal', { status: 404, data: { code: 404 } }],
  ['the last one of its day', { status: 406, data: { code: RefusalCode.dayHasNoMeals } }],
])('logging %s that was deleted elsewhere shows a message and deselects it', async (_, response) => {
  const copyMeal$ = ({ mealGuid }: { mealGuid: string }) =>
    mealGuid === 'gone' ? throwError(() => ({ response })) : throwError(() => new Error('offline'));
  const list = (...guids: string[]) => [{ ...DAY, meals: guids.map((mealGuid) => ({ mealGuid })) }] as DailyNutrition[];
  const getList$ = () => of({ data: { nutrition: list('toast') } });
  const log = async (...guids: string[]) => {
    const { send, read, seen, open } = start({ copyMeal$, getList$ });
    open.push(RouteNames.MealTabs);
    send(storePastMeals({ nutrition: list('gone', 'toast') }));
    for (const guid of guids) send(setPastSelectedMeals(guid));
    const mealsToCopy = guids.map((guid) => getMealToCopyObject(guid, '2024-03-04', 1, 'lunch'));
    send(copyMultipleMeals(mealsToCopy, [DAY.date], DAY.date));
    await untilSent();
    const { nutrition, selectedMeals } = read().mealTracker.pastMealsTabReducer;
    const messages = seen.filter(showInfo.match).map(({ payload }) => payload.message);
    return [messages, selectedMeals.map(({ id }) => id), nutrition[0].meals?.length];
  };
  expect(await log('gone')).toEqual([[strings.dialogs.deletedMeanwhile], [], 1]);
  expect(await log('gone', 'toast')).toEqual([[strings.dialogs.failedAddMeal], ['toast'], 2]);
});

const eaten = getMealToTrackObject(5, 1, 'lunch');
const twoDays = ['2024-03-04', DAY.date];
test.each([
  trackMeals({ mealsToTrack: [eaten], dates: twoDays, origin: 'tabDiscover', viewedDate: twoDays[0] }),
  addMeal({ dates: [DAY.date], mealTimeframe: 'lunch', mealTime: '12:00', foods: [], mode: 'add' }),
  addMeal({ dates: twoDays, mealTimeframe: 'lunch', mealTime: '12:00', foods: [], mode: 'add' }),
  copyMeal({ fromDate: twoDays[0], toDate: DAY.date, mode: 'add' }),
  copyMultipleMeals([getMealToCopyObject('toast', twoDays[0], 1, 'lunch')], [DAY.date], DAY.date),
  setAteMeal({ ...eaten, toDate: DAY.date }),
])(
  'after $type a day that was opened before is reloaded with its new meal, and shows that it is loading',
  async (log) => {
    const put$ = () => of({ id: 6, mealGuid: 'new' });
    const { send, seen } = start({ trackMeal$: put$, addMeal$: put$, copyMeal$: put$ });
    send(log);
    await untilSent();
    const read = seen.filter((action) => fetchNutrition.match(action) && action.payload.date === DAY.date);
    // Without the id of the day, because the screen of a day also loads it without.
    expect(read).toEqual([fetchNutrition({ userID: DAY.userID, date: DAY.date })]);
    expect(seen.slice(seen.indexOf(read[0]))).not.toContainEqual(showDayLoading(KEY, false));
  },
);

test('a day that only the home has is reloaded with its new meal, too', async () => {
  const { send, seen } = start({ trackMeal$: () => of({}) });
  send(setAteMeal({ ...eaten, toDate: ON_HOME }));
  await untilSent();
  expect(seen).toContainEqual(fetchNutrition({ userID: DAY.userID, date: ON_HOME }));
});

test('the day shows that it is loading while its meals from a food diary app are replaced', async () => {
  const { send, read } = start({ copyMeal$: () => NEVER });
  send(handleCopyMealSourceConflict({ meals: [{ userID: DAY.userID, toDate: DAY.date } as MealCopyRequest] }));
  await untilSent();
  expect(read().dailyNutrition.loads[KEY]?.status).toBe('loading');
});

test('saving a new meal doesn’t close the screen that the user has opened since', async () => {
  const days = ['2024-03-05', '2024-03-06'];
  for (const dates of [days.slice(1), days]) {
    for (const hasLeft of [false, true]) {
      const answer = new Subject<object>();
      const { send, seen, open } = start({ addMeal$: () => answer });
      saveOn(RouteNames.MealFullDetails, () =>
        send(addMeal({ dates, mealTimeframe: 'lunch', mealTime: '12:00', foods: [], mode: 'add' })),
      );
      await untilSent();
      if (hasLeft) open.pop();
      answer.next({ id: 6, mealGuid: 'new' });
      answer.complete();
      expect(seen.some(({ type }) => type === backTo(RouteNames.Main).type)).toBe(!hasLeft);
    }
  }
});

test('a meal whose form was left is saved whatever comes next, or a message names the day on which it is missing', async () => {
  const [first, second, next] = ['2024-03-05', '2024-03-06', '2024-03-09'];
  const form = `${RouteNames.MealFullDetails} before`;
  for (const isRefused of [false, true]) {
    const answers: Record<string, Subject<object>> = { [first]: new Subject(), [second]: new Subject() };
    const { send, read, seen, open } = start({ addMeal$: ({ date }: { date: string }) => answers[date] });
    open.splice(-1, 1, form);
    saveOn(form, () =>
      send(addMeal({ dates: [first, second], mealTimeframe: 'lunch', mealTime: '12:00', foods: [], mode: 'add' })),
    );
    await untilSent();
    open.splice(-1, 1, RouteNames.MealFullDetails);
    send(setMealTrackingDates([next]));
    answers[first].next({ id: 6, mealGuid: 'new' });
    answers[first].complete();
    if (isRefused) answers[second].error(new Error('refused'));
    else {
      answers[second].next({ id: 7, mealGuid: 'newer' });
      answers[second].complete();
    }
    expect(read().mealTracker.mealFoodTracking.dates).toEqual([next]);
    expect(seen.some(finishSpecificWorkflow.match)).toBe(!isRefused);
    expect(seen.filter(showInfo.match)).toEqual(
      isRefused ? [showInfo('6 Mar 2024', strings.dialogs.failedAddMeal)] : [],
    );
  }
});

test('an earlier save doesn’t close the screen for adding meals if it was opened again', async () => {
  const { MealTabs } = RouteNames;
  for (const isFailing of [false, true]) {
    const answer = new Subject<object>();
    const { send, read, seen, open } = start({ trackMeal$: () => answer });
    const [one, other] = ['2024-03-05', '2024-03-06'];
    open.push('MealsScreen', MealTabs);
    const mealsToTrack = [getMealToTrackObject(5, 1, 'lunch')];
    send(trackMeals({ mealsToTrack, dates: [one], origin: 'tabDiscover' }));
    await untilSent();
    open.splice(-1, 1, `${MealTabs} anew`);
    send(setMealTrackingDates([other]));
    send(setDiscoverSelectedMeals(5));
    if (isFailing) answer.error(new Error('offline'));
    else {
      answer.next({});
      answer.complete();
    }
    const { discoverMeals, mealFoodTracking } = read().mealTracker;
    expect(discoverMeals.selectedMeals).toHaveLength(1);
    expect(mealFoodTracking.dates).toEqual([other]);
    expect(seen.some(({ type }) => type === backTo('Main').type)).toBe(false);
  }
});

test('meals that a trainer has selected for the next client stay selected when the last client’s are logged', async () => {
  const answer = new Subject<object>();
  const inView = { id: DAY.userID };
  const { send, read } = start({ trackMeal$: () => answer }, inView);
  const mealsToTrack = [getMealToTrackObject(5, 1, 'lunch')];
  saveOn('picks', () => send(trackMeals({ mealsToTrack, dates: [DAY.date], origin: 'tabDiscover' })));
  await untilSent();
  inView.id = 12;
  send(setDiscoverSelectedMeals(5));
  answer.next({});
  answer.complete();
  expect(read().mealTracker.discoverMeals.selectedMeals).toHaveLength(1);
});

test.each([
  ['one of two days', ['5 on 2024-03-06'], [5], ['2024-03-06']],
  ['one meal', ['6 on 2024-03-05', '6 on 2024-03-06'], [6], ['2024-03-05', '2024-03-06']],
  ['what can’t be told by meals and days', ['5 on 2024-03-05', '6 on 2024-03-06'], [], ['2024-03-05', '2024-03-06']],
])('after a log that failed for %s, the next one logs no meal twice', async (_, refused, picked, dates) => {
  const trackMeal$ = ({ mealTemplateId, toDate }: { mealTemplateId: number; toDate: string }) =>
    refused.includes(`${mealTemplateId} on ${toDate}`) ? throwError(() => new Error('offline')) : of({});
  const { send, read } = start({ trackMeal$ });
  const days = ['2024-03-05', '2024-03-06'];
  send(setMealTrackingDates(days));
  for (const id of [5, 6]) send(setDiscoverSelectedMeals(id));
  const mealsToTrack = [5, 6].map((id) => getMealToTrackObject(id, 1, 'lunch'));
  send(trackMeals({ mealsToTrack, dates: days, origin: 'tabDiscover' }));
  await untilSent();
  const { discoverMeals, mealFoodTracking } = read().mealTracker;
  expect(discoverMeals.selectedMeals.map(({ id }) => id)).toEqual(picked);
  expect(mealFoodTracking.dates).toEqual(dates);
});

test('selected meals stay selected only for the same day and type of meal', () => {
  const { send, read, open } = start({});
  const [one, other] = ['2024-03-05', '2024-03-06'];
  const countPicked = (date: string) => {
    send(openAddMealTabs([date]));
    return read().mealTracker.discoverMeals.selectedMeals.length;
  };
  countPicked(one);
  send(setDiscoverSelectedMeals(5));
  expect(countPicked(one)).toBe(1);
  send(setMealTrackingMealType('snacks'));
  expect(countPicked(one)).toBe(0);
  send(setDiscoverSelectedMeals(5));
  expect(countPicked(other)).toBe(0);
  // At midnight the selected meals aren't moved to the new day.
  send(setDiscoverSelectedMeals(5));
  send(dayChanged(one, other));
  expect(countPicked(one)).toBe(0);

  // While the screen for adding meals is open, they stay selected.
  open.push(RouteNames.MealTabs);
  send(setDiscoverSelectedMeals(5));
  expect(countPicked(one)).toBe(1);
});

test('the chosen type of a meal survives a refresh of the app, but not hours of absence', () => {
  jest.useFakeTimers({ now: new Date(2024, 2, 5, 13), doNotFake: ['setImmediate'] });
  const { send, read } = start({});
  const refresh = () => {
    send(fullRefreshApp('active'));
    return read().mealTracker.mealFoodTracking.mealType;
  };
  send(openAddMealTabs([getToday(read())]));
  send(setMealTrackingMealType('breakfast'));
  expect(refresh()).toBe('breakfast');
  jest.setSystemTime(new Date(2024, 2, 5, 19));
  expect(refresh()).toBe('dinner');
});

test('a started meal keeps its time, and an empty form gets the time of the return to the app', () => {
  jest.useFakeTimers({ now: new Date(2024, 2, 5, 20), doNotFake: ['setImmediate'] });
  const { send, read, seen } = start({});
  const [one, other, last] = ['2024-03-05', '2024-03-06', '2024-03-07'];
  const comeBack = (before: string, today: string) => {
    jest.setSystemTime(new Date(`${today}T08:00`));
    send(dayChanged(today, before));
    const { dates, mealType } = read().mealTracker.mealFoodTracking;
    return [...dates, mealType];
  };
  send(openAddMealTabs([one]));
  // The meal's form is open, and still empty.
  const ask = jest.fn();
  const entries = `${NEW_MEAL}_11`;
  const remove = addForm({
    ...{ id: {}, entries, isOverScreens: true, isUnsaved: () => true },
    ...{ ask, onLeave: () => undefined },
  });
  const meal: NewMeal = { time: `${one} 20:00:00`, text: '', isPickerOpen: false };
  send(workflowState(entries, meal));
  expect(comeBack(one, other)).toEqual([other, 'breakfast']);
  expect(seen).toContainEqual(updateWorkflowState({ ...meal, time: `${other} 08:00:00` }, entries));

  // The dinner has a photo, and nothing else is entered yet.
  send(setMealTrackingMealType('dinner'));
  send(workflowState(entries, { ...meal, photo: { uri: 'dinner', size: { width: 4, height: 3 } } }));
  expect(comeBack(other, last)).toEqual([other, 'dinner']);
  // The next meal is for another day. It starts after the user has discarded the dinner.
  const getDates = () => read().mealTracker.mealFoodTracking.dates;
  send(openAddMealTabs([last]));
  expect(getDates()).toEqual([other]);
  ask.mock.calls[0][0]();
  expect(getDates()).toEqual([last]);
  remove();
  jest.useRealTimers();
});

test('a second press logs nothing twice, and other meals can be logged meanwhile', async () => {
  const answers: Subject<object>[] = [];
  const trackMeal$ = jest.fn((_: object) => {
    answers.push(new Subject());
    return answers.at(-1);
  });
  const { send } = start({ trackMeal$ });
  const log = (id: number) =>
    send(
      trackMeals({
        mealsToTrack: [getMealToTrackObject(id, 1, 'lunch')],
        dates: ['2024-03-05'],
        origin: 'tabDiscover',
      }),
    );
  for (const id of [5, 5, 6, 6]) log(id);
  await untilSent();
  for (const answer of answers) {
    answer.next({});
    answer.complete();
  }
  expect(trackMeal$.mock.calls.map(([meal]) => meal)).toMatchObject([{ mealTemplateId: 5 }, { mealTemplateId: 6 }]);
});
