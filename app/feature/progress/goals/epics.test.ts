import { applyMiddleware, combineReducers, createStore } from 'redux';
import { EMPTY } from 'rxjs';
import { stateOf } from '@/common/testing/people';
import { unitsChanged } from '@/common/units/actions';
import * as Units from '@/common/units/units';
import * as User from '@/common/user/selectors';
import { saveOn } from '@/common/workflow/testing/saveOn';
import { inPlace } from '@/core/requests/inPlace';
import { RequestService } from '@/core/server/RequestService';
import { fakeServer, later } from '@/core/server/testing/fakeServer';
import type { Action } from '@/core/store/action';
import { createEpicMiddleware } from '@/core/store/epics';
import { servicesWith } from '@/core/store/testing/servicesWith';
import { getNutritionGoal } from '@/feature/nutrition/dailyNutrition/actions';
import { clientSummaryReducer } from '@/feature/people/clients/reducer/clientSummary';
import * as goals from '@/feature/progress/goals/actions';
import { goalsEpic } from '@/feature/progress/goals/epics';
import { goalsReducer } from '@/feature/progress/goals/reducer';
import { getShownWeight } from '@/feature/progress/goals/selectors';
import { GoalService } from '@/feature/progress/goals/service';
import type { GoalsState } from '@/feature/progress/goals/types';
import { getDailyNutritionData } from '@/feature/progress/progressTiles/actions';

type Answer = { status?: number; data?: unknown };
type Answers = Record<string, (body: any) => Answer | Promise<Answer>>;

const CLARA = stateOf('fullClient').user.userid ?? 0;
const list = (start: number, count: number) =>
  Array.from({ length: count }, (_, index) => ({ id: start + index, type: 'textGoal', text: 'Run' }));

const start = (answers: Answers = {}, routes: string[] = ['Main']) => {
  const pathOf = (url: string) => url.split('/').at(-1) ?? '';
  const sent = fakeServer(({ url, body }) => answers[pathOf(url)]?.(body) ?? { data: {} });
  const services = servicesWith({
    goalService: new GoalService(new RequestService('https://api.test')),
    mealPlanService: { get$: () => EMPTY } as any,
    NavigationService: {
      selectors: {
        getSnapshot: () => ({ routes: routes.map((key) => ({ key })), index: routes.length - 1 }),
        currentScreenName: () => routes.at(-1),
        isScreenInRoutes: (name: string) => () => routes.includes(name),
        mainTabsFocusedName: () => undefined,
      },
    } as any,
    Units,
    User,
    userService: { getClientSummary$: () => EMPTY } as any,
  });
  const seen: Action[] = [];
  const log = (slice = null, action: Action) => {
    seen.push(action);
    return slice;
  };
  const state = stateOf('fullClient');
  const others = Object.fromEntries(Object.keys(state).map((key) => [key, (slice = null) => slice]));
  const middleware = createEpicMiddleware(services);
  const store = createStore(
    combineReducers({ ...others, goals: goalsReducer, clientSummary: clientSummaryReducer, log }),
    state as any,
    applyMiddleware(middleware),
  );
  middleware.run(goalsEpic);
  return {
    sent: () => sent.splice(0).map(({ url, body }) => [pathOf(url), body]),
    state: () => (store.getState() as unknown as { goals: GoalsState }).goals,
    send: async (action: Action) => {
      seen.length = 0;
      store.dispatch(action);
      await new Promise((resolve) => setTimeout(resolve, 5));
      return seen.slice(1).map(({ type }) => type.replace('QLNavigation@', ''));
    },
  };
};

test('a change of units reloads the goals', async () => {
  const app = start({ getList: () => ({ data: { goals: list(0, 1) } }) });
  expect(await app.send(unitsChanged())).toContain('FETCH_ALL_GOALS');
  expect(app.state().list.byId[CLARA]).toHaveLength(1);
});

test('all current goals are loaded at once, also if there are many', async () => {
  const app = start({
    getList: ({ start: from, count }) => ({ data: { goals: list(0, 25).slice(from, from + count) } }),
  });
  await app.send(goals.fetchGoals(CLARA));
  expect(app.state().list.byId[CLARA]).toHaveLength(25);
});

test('achieved goals load page by page to the end, and a response without a total keeps the last one', async () => {
  const app = start({
    getList: ({ start: from, achieved }) =>
      achieved ? { data: { goals: list(from, from ? 5 : 20), total: 25 } } : { data: { goals: [] } },
  });
  expect(await app.send(goals.getPastGoals())).toEqual([]);
  await app.send(goals.fetchAllGoals(CLARA));
  await app.send(goals.fetchGoals(CLARA));
  // The response for another client arrives later.
  await app.send(goals.updateAchievedGoals(12, [], 0));
  app.sent();
  void app.send(goals.getPastGoals());
  await app.send(goals.getPastGoals());
  expect(app.sent().map(([, { start: from }]) => from)).toEqual([20]);
  expect(new Set(app.state().list.achievedById[CLARA]?.map(({ id }) => id)).size).toBe(25);
  expect(await app.send(goals.getPastGoals())).toEqual([]);

  // A reload with `inPlace` loads only the first page, and keeps the later ones.
  await app.send(inPlace(goals.fetchAllGoals(CLARA)));
  expect(app.state().list.achievedById[CLARA]).toHaveLength(25);
  await app.send(goals.fetchAllGoals(CLARA));
  expect(app.state().list.achievedById[CLARA]).toHaveLength(20);
});

test('the home’s weight is used only for its own client and unit', () => {
  const weight = { value: 80, unit: 'kg', graphData: [{ x: 1, y: 80 }] };
  const find = (userID: number, unit: string) =>
    getShownWeight(
      stateOf('fullClient', { clientDashboard: { progress: { weight: { ...weight, unit } } } } as any),
      userID,
    );
  const { unitWeight } = Units.units(stateOf('fullClient'));
  expect([find(CLARA, unitWeight)?.value, find(12, unitWeight), find(CLARA, 'stones')]).toEqual([
    80,
    undefined,
    undefined,
  ]);
});

test('an older response never replaces a newer one, and the list of a cancelled request is loaded by the next', async () => {
  const slow = later<Answer>();
  let isFirst = true;
  const app = start({
    getList: ({ achieved }) => {
      if (!achieved && isFirst) {
        isFirst = false;
        return slow.promise;
      }
      return { data: { goals: list(achieved ? 50 : 2, 1), total: 1 } };
    },
  });
  await app.send(goals.fetchAllGoals(CLARA));
  await app.send(goals.fetchGoals(CLARA));
  slow.give({ data: { goals: list(1, 1) } });
  await app.send({ type: 'later' });
  const { inProgress, list: lists } = app.state();
  expect([lists.byId[CLARA]?.[0].id, lists.achievedById[CLARA]?.[0].id, inProgress[CLARA]]).toEqual([2, 50, false]);
});

test('the loading indicator is hidden while a loaded list is reloaded in place', async () => {
  let answer: () => Answer | Promise<Answer> = () => ({ data: { goals: list(1, 1) } });
  const app = start({ getList: () => answer() });
  await app.send(goals.fetchGoals(CLARA));
  answer = () => later<Answer>().promise;
  const isLoading = async (asked: Action) => {
    await app.send(asked);
    return app.state().inProgress[CLARA];
  };
  expect(await isLoading(inPlace(goals.fetchGoals(CLARA)))).toBe(false);
  expect(await isLoading(inPlace(goals.fetchAllGoals(CLARA)))).toBe(true);
  expect(await isLoading(goals.fetchGoals(CLARA))).toBe(true);
});

test('a goal with missing fields can be edited, and its meals are tracked in the app', async () => {
  const goal = { trackingType: 'noTracking', text: null, caloricGoal: null };
  const all = ['textGoal', 'weightGoal', 'nutritionGoal'].map((type, index) => ({ ...goal, type, id: index + 1 }));
  const app = start({ getList: () => ({ data: { goals: all } }) });
  await app.send(goals.fetchGoals(CLARA));
  await app.send(goals.openCustomGoal(1, CLARA));
  await app.send(goals.openWeightGoal(2, CLARA));
  await app.send(goals.openNutritionGoal(3, CLARA));
  expect(app.state()).toMatchObject({
    customGoal: { id: 1, text: '' },
    weightGoal: { id: 2, weightGoal: null },
    nutritionGoal: { id: 3, trackingType: 'trackWithQM' },
  });
});

test.each([
  ['the screen before', ['Main', 'CustomGoal'], 'NAVIGATE_BACK'],
  ['the main screen, without the list of goal types', ['Main', 'AddGoal', 'CustomGoal'], 'BACK_TO'],
  ['all goals', ['Main', 'AllGoals', 'AddGoal', 'CustomGoal'], 'BACK_TO'],
  ['no other screen, if the user has already opened one', ['Main', 'CustomGoal', 'Profile'], 'CLOSE_SCREEN'],
])('a saved goal leads to %s', async (_name, routes, type) => {
  const app = start({ getList: () => ({ data: { goals: [] } }) }, routes);
  const seen = await saveOn('CustomGoal', () => app.send(goals.saveCustomGoal(null, 'Run', CLARA)));
  expect(seen.find((one) => ['NAVIGATE_BACK', 'BACK_TO', 'CLOSE_SCREEN'].includes(one))).toBe(type);
  expect(app.sent()[0]).toEqual(['add', { userID: CLARA, type: 'textGoal', text: 'Run' }]);
});

test('a goal that can’t be saved stays in its form with the user’s text', async () => {
  const getList = () => ({ data: { goals: [{ id: 5, type: 'textGoal' }] } });
  const app = start({ getList, set: () => ({ status: 406 }) }, ['Main', 'CustomGoal']);
  await app.send(goals.updateGoalCustom({ id: 5, text: 'Run' }));
  expect(await saveOn('CustomGoal', () => app.send(goals.saveCustomGoal(5, 'Run', CLARA)))).toEqual(['SHOW_INFO']);
  expect(app.state().customGoal).toEqual({ id: 5, text: 'Run' });
});

test('a saved goal is in the list at once, also if the reload fails, and all other goals stay', async () => {
  let isDown = false;
  const ids = [7, 8, 9];
  const app = start({
    // The check before a new goal works, and the reload after it fails.
    getList: () => (isDown ? { status: 500 } : { data: { goals: list(1, 2) } }),
    add: () => {
      isDown = true;
      return { data: { id: ids.shift() } };
    },
  });
  const save = (goal: Action) => {
    isDown = false;
    return app.send(goal);
  };
  for (const userID of [CLARA, 12]) await app.send(goals.fetchGoals(userID));
  await save(goals.saveNutritionGoal(null, CLARA, { caloricGoal: 2000 } as never));
  await save(goals.saveWeightGoal(null, CLARA, '70', '80'));
  // A client has only one weight goal, so this one replaces the first.
  await save(goals.saveWeightGoal(null, CLARA, '68', '80'));
  const { byId } = app.state().list;
  expect(byId[CLARA]).toEqual([
    { id: 9, type: 'weightGoal', weightGoal: 68, startWeight: 80 },
    { id: 7, type: 'nutritionGoal', caloricGoal: 2000 },
    ...list(1, 2),
  ]);
  expect(byId[12]).toEqual(list(1, 2));

  // A list that was never loaded shows the error itself. With only the new goal it would look complete.
  await save(goals.saveCustomGoal(null, 'Swim', 13));
  expect(app.state().list.byId[13]).toBeUndefined();
});

test('a goal that isn’t loaded on this phone isn’t replaced by a new one', async () => {
  const app = start({ getList: () => ({ data: { goals: [{ id: 3, type: 'weightGoal', weightGoal: 65 }] } }) });
  expect(await app.send(goals.saveWeightGoal(null, CLARA, '70', '80'))).toContain('SHOW_INFO');
  expect(app.sent().map(([path]) => path)).not.toContain('add');
  await app.send(goals.saveNutritionGoal(null, CLARA, { caloricGoal: 2000 } as never));
  expect(app.sent().map(([path]) => path)).toContain('add');
});

test('an older goal that isn’t loaded on this phone isn’t taken for the new one if the check or the save fails', async () => {
  const goal = (id: number, weightGoal: number) => ({ id, type: 'weightGoal', weightGoal, startWeight: 80 });
  const responses: Answer[] = [{ status: 503 }];
  const older = { data: { goals: [goal(3, 65)] } };
  const app = start({ getList: () => responses.shift() ?? older });
  const save = () => app.send(goals.saveWeightGoal(null, CLARA, '70', '80'));
  expect(await save()).toContain('SHOW_INFO');
  expect(await save()).toContain('SHOW_INFO');
  expect(app.sent().map(([path]) => path)).not.toContain('add');

  // The response to the save gets lost, but the server has the new goal, with a converted weight.
  responses.push({ data: { goals: [] } }, { data: { goals: [goal(4, 70.04)] } });
  const other = start({ add: () => ({ status: 500 }), getList: () => responses.shift() ?? older });
  expect(await other.send(goals.saveWeightGoal(null, CLARA, '70', '80'))).not.toContain('SHOW_INFO');
});

test('an edited goal shows its new text and progress, also if the reload fails', async () => {
  let isSaved = false;
  const app = start({
    // The server leaves out the achieved goals, because there are none.
    getList: ({ achieved }) => (isSaved ? { status: 500 } : { data: achieved ? {} : { goals: list(5, 2) } }),
    set: () => {
      isSaved = true;
      return { data: {} };
    },
  });
  await app.send(goals.fetchGoals(CLARA));
  await app.send(goals.openCustomGoal(5, CLARA));
  await app.send(goals.saveCustomGoal(5, 'Swim', CLARA));
  await app.send(goals.updateGoalProgress(6, CLARA, 40));
  expect(app.state().list.byId[CLARA]).toMatchObject([{ text: 'Swim' }, { text: 'Run', progress: 40 }]);
});

test('a deleted goal leaves the list at once, also if the reload fails', async () => {
  let isDown = false;
  const app = start({
    getList: () => (isDown ? { status: 500 } : { data: { goals: list(1, 2) } }),
    delete: () => {
      isDown = true;
      return { data: {} };
    },
  });
  await app.send(goals.fetchGoals(CLARA));
  await app.send(goals.deleteGoal(1, CLARA));
  expect(app.state().list.byId[CLARA]?.map(({ id }) => id)).toEqual([2]);
});

test('a text that somebody else has changed meanwhile is overwritten only by the second save', async () => {
  let text = 'Run';
  const app = start({ getList: () => ({ data: { goals: [{ id: 5, type: 'textGoal', text }] } }) });
  await app.send(goals.fetchGoals(CLARA));
  await app.send(goals.openCustomGoal(5, CLARA));
  text = 'Run a mile';
  const isSaved = async () => {
    app.sent();
    await app.send(goals.saveCustomGoal(5, 'Swim', CLARA));
    return app.sent().some(([path]) => path === 'set');
  };
  expect([await isSaved(), await isSaved()]).toEqual([false, true]);
});

test.each([
  ['the current weight', [70, '76'], { startWeight: '76' }],
  ['the target weight', ['68', 75], { weightGoal: '68', startWeight: 75 }],
] as const)('a save that changes %s doesn’t send the old target weight', async (_, [weightGoal, startWeight], sent) => {
  const goal = { id: 2, type: 'weightGoal', weightGoal: 70, startWeight: 80, currentWeight: 75 };
  const app = start({ getList: () => ({ data: { goals: [goal] } }) });
  await app.send(goals.fetchGoals(CLARA));
  await app.send(goals.openWeightGoal(2, CLARA));
  app.sent();
  await app.send(goals.saveWeightGoal(2, CLARA, weightGoal, startWeight));
  const [[, { startDate, unitWeight, ...body }]] = app.sent();
  expect(body).toEqual({ id: 2, ...sent });
});

test('a deletion reloads the goals and the home’s nutrition data', async () => {
  const app = start({ getList: () => ({ data: { goals: [{ id: 5, type: 'textGoal', progress: 0 }] } }) });
  expect(await app.send(goals.deleteGoal(5, CLARA, false))).toEqual(
    expect.arrayContaining([goals.fetchGoals.type, getNutritionGoal.type, getDailyNutritionData.type]),
  );
});

test('a failed change of progress removes a goal that others have deleted', async () => {
  const gone = { status: 404, data: { code: 404 } };
  let known = list(5, 1);
  const app = start({ getList: () => ({ data: { goals: known } }), setProgress: () => gone });
  await app.send(goals.fetchGoals(CLARA));
  known = [];
  expect(await app.send(goals.updateGoalProgress(5, CLARA, 50))).toContain('SHOW_INFO');
  expect(app.state().list.byId[CLARA]).toEqual([]);
});

test('only an achieved goal shows the summary', async () => {
  const app = start({ getList: () => ({ data: { goals: [], total: 0 } }) }, ['Main', 'AllGoals']);
  expect(await app.send(goals.updateGoalProgress(5, CLARA, 99))).not.toContain('SHOW_SUMMARY_CUSTOM_GOAL');
  const seen = await app.send(goals.updateGoalProgress(5, CLARA, 100));
  expect(seen).toEqual(expect.arrayContaining(['FETCH_ALL_GOALS', 'SHOW_SUMMARY_CUSTOM_GOAL', 'REFRESH_CALENDAR']));
});
