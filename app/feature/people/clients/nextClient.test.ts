import { applyMiddleware, createStore } from 'redux';
import * as Group from '@/common/group/selectors';
import { inSessionOf, type PersonKey, stateOf } from '@/common/testing/people';
import * as Units from '@/common/units/units';
import * as User from '@/common/user/selectors';
import { UserService } from '@/common/user/service';
import * as Cardio from '@/common/workouts/cardioDistances';
import { RequestService } from '@/core/server/RequestService';
import { fakeServer, later } from '@/core/server/testing/fakeServer';
import type { Action } from '@/core/store/action';
import { combineEpics, createEpicMiddleware } from '@/core/store/epics';
import { servicesWith } from '@/core/store/testing/servicesWith';
import { commentsV4Reducer } from '@/feature/community/comments/reducer';
import { CommentsService } from '@/feature/community/comments/service';
import { setRead } from '@/feature/notifications/notificationCenter/actions';
import { notificationCenterEpics } from '@/feature/notifications/notificationCenter/epics';
import * as NotificationCenterModule from '@/feature/notifications/notificationCenter/notificationCenter';
import { NotificationCenterService } from '@/feature/notifications/notificationCenter/service';
import { createGroceryList } from '@/feature/nutrition/mealPlanner/actions/grocery';
import { deleteMealPlan } from '@/feature/nutrition/mealPlanner/actions/plan';
import { swapMeal } from '@/feature/nutrition/mealPlanner/actions/swap';
import { groceryListEpics } from '@/feature/nutrition/mealPlanner/epics/grocery';
import { planEpics } from '@/feature/nutrition/mealPlanner/epics/plan';
import { swapEpics } from '@/feature/nutrition/mealPlanner/epics/swap';
import { GroceryListService } from '@/feature/nutrition/mealPlanner/groceryListService';
import { MealPlanService } from '@/feature/nutrition/mealPlanner/service';
import { CalendarService } from '@/feature/schedule/calendar/service';
import { addCardio, saveInputData } from '@/feature/training/cardio/actions';
import { cardioEpics } from '@/feature/training/cardio/epics';
import { CardioService } from '@/feature/training/cardio/service';
import { addAndFinishDailyWorkout, addDailyWorkout } from '@/feature/training/workoutDef/actions';
import { schedulingEpics } from '@/feature/training/workoutDef/epics/scheduling';
import { DailyWorkoutService } from '@/feature/training/workoutTracker/service';
import { network } from '@/platform/network/network';
import { storage } from '@/platform/storage/storage';
import { infoBlock } from '@/ui/dialogs/app/infoBlock';

/* A trainer changes one client's data, and selects the next client before the server has responded. */

const CLARA = 11;
const BEN = 12;
const swapped = { mealTemplateId: 8, multiplier: 1, name: 'Soup' } as any;
const mealToSwap = { mealPlanId: 1, dayId: 0, mealType: 'lunch', calories: 500 };

const start = () => {
  const answer = later<object>();
  const plan = { id: 5, mealPlanType: 'file' };
  const groceries = { groceryListId: 4, foods: [] };
  const read = { ...plan, ...groceries, calendar: [], date: '2024-03-04', exerciseID: 1 };
  const sent = fakeServer(({ url }) =>
    /\/get/i.test(url) ? { data: read } : answer.promise.then((data) => ({ data })),
  );
  const server = new RequestService('https://api.test');
  const trainer = stateOf('trainer', {
    calendar: { data: [] },
    cardio: { cardioById: {} },
    clientSummary: { summary: {} },
    commentsV4: commentsV4Reducer(undefined, { type: '' }),
    groceryList: { data: { [CLARA]: groceries, [BEN]: groceries } },
    mealPlanDays: { mealsByUser: {} },
    mealPlans: { data: { [CLARA]: plan, [BEN]: plan }, pdfOnPhone: {} },
    mealPlanner: { swapMeal: { mealToSwap, data: [], dataById: {} } },
    notificationCenterReducer: { filter: 'all' },
  } as any);
  const seen: Action[] = [];
  const services = servicesWith({
    AppleWatchModule: { getWatchStats: () => undefined, setWatchStats: () => undefined } as any,
    Cardio,
    calendarService: new CalendarService(server),
    cardioService: new CardioService(server),
    commentService: new CommentsService(server),
    dailyWorkoutService: new DailyWorkoutService(server),
    Group,
    groceryListService: new GroceryListService(server),
    InfoBlock: infoBlock,
    mealPlanService: new MealPlanService(server),
    NavigationService: {
      selectors: {
        currentScreenName: () => 'WorkoutDef',
        getSnapshot: () => undefined,
        currentScreenKey: () => 'WorkoutDef',
        currentScreenParams: () => ({ workoutId: 7 }),
        isScreenInRoutes: () => () => false,
        mainTabsFocusedName: () => undefined,
      },
    } as any,
    NotificationCenterModule,
    NotificationCenterService: new NotificationCenterService(server),
    Units,
    User,
    userService: new UserService(server),
  });
  const middleware = createEpicMiddleware(services);
  const store = createStore((state: any = trainer, action: any) => {
    seen.push(action);
    if (action.type !== 'ENTER') return state;
    // A new object, since each client has another meal to swap.
    return { ...inSessionOf(trainer, action.key), mealPlanner: structuredClone(trainer.mealPlanner) };
  }, applyMiddleware(middleware));
  middleware.run(
    combineEpics(schedulingEpics, cardioEpics, planEpics, groceryListEpics, swapEpics, notificationCenterEpics),
  );
  const settle = () => new Promise((resolve) => setTimeout(resolve, 20));
  return {
    seen,
    enter: (key: PersonKey) => store.dispatch({ type: 'ENTER', key }),
    send: async (...actions: Action[]) => {
      for (const action of actions) store.dispatch(action);
      await settle();
    },
    answer: async (data: object) => {
      answer.give(data);
      await settle();
    },
    /** The ids of the clients whose data was changed. */
    ids: () =>
      sent
        .filter(({ url }) => !/get/.test(url))
        .map(({ body }) => body.userID ?? body.userid ?? body.userId ?? body.dailyWorkouts?.[0].userID),
    reads: () => sent.filter(({ url }) => /cardio\/get|dailyCardio\/get/i.test(url)).length,
  };
};

beforeEach(() => {
  jest.spyOn(network, 'isConnected').mockReturnValue(true);
});

// Removes stored requests without a response. Otherwise the next test would look for their results.
afterEach(async () => storage.remove(...(await storage.keys())));

test.each<[string, Action]>([
  ['a grocery list', createGroceryList({ startDay: 0, endDay: 6 } as any)],
  ['the end of a meal plan', deleteMealPlan()],
  ['a swap', swapMeal({ swappingMeal: swapped } as any)],
  ['a finished workout', addAndFinishDailyWorkout({ workoutID: 7, date: '2024-03-04' })],
  ['marking what was read', setRead()],
])('%s is requested once for each client, without waiting for the last client’s response', async (_, action) => {
  const app = start();
  app.enter('fullClient');
  await app.send(action, action);
  app.enter('basicClient');
  await app.send(action, action);
  expect(app.ids()).toEqual([CLARA, BEN]);
});

test.each<[string, Action, object]>([
  ['workout', addDailyWorkout(7, '2024-03-04'), { dailyWorkoutIDs: [9] }],
  ['workout that begins at once', addDailyWorkout(7, '2024-03-04', true), { dailyWorkoutIDs: [9] }],
  ['finished workout', addAndFinishDailyWorkout({ workoutID: 7, date: '2024-03-04' }), { dailyWorkoutIDs: [9] }],
  ['cardio activity', addCardio(['2024-03-04'], 1), { id: 9 }],
])('a %s that was added for one client doesn’t open after the next client is selected', async (_, action, answer) => {
  const opened = async (isGone: boolean) => {
    const app = start();
    app.enter('fullClient');
    await app.send(action);
    if (isGone) app.enter('basicClient');
    app.seen.length = 0;
    await app.answer(answer);
    expect(app.ids()).toEqual([CLARA]);
    return app.seen.filter(({ type }) => /OPEN_|NAVIGATE|REPLACE/.test(type)).length > 0;
  };
  expect(await opened(false)).toBe(true);
  expect(await opened(true)).toBe(false);
});

test('an activity that was saved for one client isn’t loaded for the next', async () => {
  const app = start();
  app.enter('fullClient');
  await app.send(saveInputData(3, { time: 60, status: 'scheduled' } as any));
  app.enter('basicClient');
  const before = app.reads();
  await app.answer({ id: 3 });
  expect(app.seen.map(({ type }) => type)).toContain('POST_CARDIO_SAVE');
  expect(app.reads()).toBe(before);
});
