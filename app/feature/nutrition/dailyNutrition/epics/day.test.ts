import { applyMiddleware, combineReducers, createStore } from 'redux';
import { Subject } from 'rxjs';
import { stateOf } from '@/common/testing/people';
import * as User from '@/common/user/selectors';
import { showInfo } from '@/core/requests/actions';
import { inPlace } from '@/core/requests/inPlace';
import type { Action } from '@/core/store/action';
import { combineEpics, createEpicMiddleware } from '@/core/store/epics';
import type { RootState } from '@/core/store/state';
import { servicesWith } from '@/core/store/testing/servicesWith';
import { strings } from '@/core/strings/strings';
import { fetchNutrition, getNutritionGraphData } from '@/feature/nutrition/dailyNutrition/actions';
import { dailyNutritionEpic } from '@/feature/nutrition/dailyNutrition/epics/day';
import { nutritionGraphEpic } from '@/feature/nutrition/dailyNutrition/epics/graph';
import { dailyNutritionReducer } from '@/feature/nutrition/dailyNutrition/reducer/dailyNutrition';
import { nutritionGraphReducer } from '@/feature/nutrition/dailyNutrition/reducer/nutritionGraph';
import { getShownMeals } from '@/feature/nutrition/dailyNutrition/selectors';
import { saveSessionUser } from '@/feature/people/clients/actions/session';

const CLARA = 11;
const date = '2024-05-01';

const start = (onHome: object[] = [], openDay: string | undefined = date) => {
  let answer = new Subject<any>();
  const answers: Subject<any>[] = [];
  const ask$ = () => {
    answer = new Subject();
    answers.push(answer);
    return answer;
  };
  const dailyNutritionService: any = { get$: ask$, getById$: ask$, getList$: ask$ };
  const NavigationService: any = { selectors: { screenParams: () => () => openDay && { date: openDay } } };
  const services: any = { goalService: {}, NavigationService, dailyNutritionService, User };
  const middleware = createEpicMiddleware(servicesWith(services));
  const state = stateOf('fullClient', { clientDashboard: { todo: { nutrition: onHome } } as any });
  const others = Object.fromEntries(Object.keys(state).map((key) => [key, (slice = null) => slice]));
  const own = { dailyNutrition: dailyNutritionReducer, nutritionReducer: nutritionGraphReducer };
  const messages: unknown[] = [];
  const log = (slice = null, action: Action) => {
    if (showInfo.match(action)) messages.push(action.payload.message);
    return slice;
  };
  const store = createStore(combineReducers({ ...others, ...own, log }), state as any, applyMiddleware(middleware));
  middleware.run(combineEpics(dailyNutritionEpic, nutritionGraphEpic));
  return {
    send: store.dispatch,
    answers,
    answer: (data: object) => {
      answer.next(data);
      answer.complete();
    },
    fail: (status?: number) => answer.error({ isAxiosError: true, response: status && { status } }),
    messages,
    read: () => store.getState() as unknown as RootState,
    /** The status of the last load of Clara's day, or `undefined` if it succeeded. */
    status: (day = date) => (store.getState() as unknown as RootState).dailyNutrition.loads[`${CLARA}/${day}`]?.status,
  };
};

test('a day that was looked at stays until the answer and without one, and goes when the server refuses it', () => {
  const { send, answer, fail, read, status } = start();
  const look = () => {
    send(inPlace(fetchNutrition({ userID: CLARA, date })));
    return status() === 'loading';
  };
  const day = () => read().dailyNutrition.days[`${CLARA}/${date}`];
  expect(look()).toBe(true);
  answer({ nutrition: { id: 5, date, meals: [] } });
  expect(look()).toBe(false);
  fail();
  expect(status()).toBeUndefined();
  expect(day()?.id).toBe(5);
  look();
  fail(403);
  expect([day(), read().dailyNutrition.loads]).toEqual([
    undefined,
    { [`${CLARA}/${date}`]: { status: 'error', errorCode: 403 } },
  ]);
});

test('a reload after a change shows that it is loading, and says when it fails', () => {
  const { send, answer, fail, status, messages } = start();
  send(fetchNutrition({ userID: CLARA, date }));
  answer({ nutrition: { id: 5, date, meals: [{ mealGuid: 'lunch' }] } });
  send(inPlace(fetchNutrition({ userID: CLARA, date })));
  fail();
  expect(messages).toEqual([]);
  send(fetchNutrition({ userID: CLARA, date }));
  expect(status()).toBe('loading');
  fail();
  expect([status(), messages]).toEqual([undefined, [strings.dialogs.errorRetrieve]]);
});

test('if a day without meals can’t be reloaded after a change, only its own screen gets the error, without a message', () => {
  const { send, answer, fail, status, messages } = start();
  const other = '2024-05-02';
  for (const day of [date, other]) {
    send(fetchNutrition({ userID: CLARA, date: day }));
    answer({ nutrition: { date: day, meals: [] } });
  }
  send(fetchNutrition({ userID: CLARA, date }));
  fail(500);
  expect([status(), status(other), messages]).toEqual(['error', undefined, []]);
  // The error disappears as soon as the day is loaded again.
  send(inPlace(fetchNutrition({ userID: CLARA, date })));
  expect(status()).toBe('loading');
});

test('several days can load at once, each with its own loading indicator', () => {
  const { send, answers, status } = start();
  const [first, second] = [date, '2024-05-02'].map((day) => fetchNutrition({ userID: CLARA, date: day }));
  const areLoading = () => [date, '2024-05-02'].map((day) => status(day) === 'loading');
  send(first);
  send(second);
  expect(areLoading()).toEqual([true, true]);
  answers[1].complete();
  expect(areLoading()).toEqual([true, false]);
  answers[0].complete();
  expect(areLoading()).toEqual([false, false]);
});

test.each([
  ['no day', ''],
  ['another day', '2024-05-02'],
])('if a changed day can’t be loaded while %s is open, it is removed, and no message appears', (_, openDay) => {
  const { send, answer, fail, read, messages } = start([], openDay);
  send(fetchNutrition({ userID: CLARA, date }));
  answer({ nutrition: { id: 5, date, meals: [{ mealGuid: 'lunch' }] } });
  send(fetchNutrition({ userID: CLARA, date }));
  fail();
  expect([read().dailyNutrition.days[`${CLARA}/${date}`], messages]).toEqual([undefined, []]);
});

test('meals that were only loaded while their day wasn’t open count as seen once it is opened', () => {
  const { send, answer, read } = start([], '');
  const load = (asked: Action) => {
    send(asked);
    answer({ nutrition: { id: 5, date, meals: [{ mealGuid: 'lunch' }] } });
    return getShownMeals(CLARA, date, read())?.length;
  };
  expect(load(fetchNutrition({ userID: CLARA, date }))).toBeUndefined();
  expect(load(inPlace(fetchNutrition({ userID: CLARA, date })))).toBe(1);
});

test('a silent load of a changed day keeps the loading indicator of the load after the change', () => {
  const { send, answer, status } = start();
  const day = { nutrition: { id: 5, date, meals: [] } };
  send(fetchNutrition({ userID: CLARA, date }));
  answer(day);
  send(fetchNutrition({ userID: CLARA, date }));
  send(inPlace(fetchNutrition({ userID: CLARA, date })));
  expect(status()).toBe('loading');
  answer(day);
  expect(status()).toBeUndefined();
});

test.each([{ userID: CLARA, date }, { id: 5 }])(
  'the home’s version of a day is shown while the day is loading, but not after a change or for another user: %j',
  (asked) => {
    const { send, fail, read } = start([{ id: 5, date, meals: [{ mealGuid: 'lunch' }] }], '');
    const key = `${CLARA}/${date}`;
    const look = (day: object) => {
      send(inPlace(fetchNutrition(day)));
      const { days, loads } = read().dailyNutrition;
      return [days[key]?.meals?.length, Object.values(loads).some(({ status }) => status === 'loading')];
    };
    for (const unknown of [{ userID: 12, date }, { id: 6 }]) {
      expect(look(unknown)).toEqual([undefined, true]);
      fail();
    }
    expect(look(asked)).toEqual([1, false]);
    fail();
    expect(look(asked)).toEqual([1, false]);
    fail(404);
    expect(read().dailyNutrition.days[key]).toBeUndefined();

    // A meal was added to the day, and the connection broke before it could be reloaded.
    send(fetchNutrition({ userID: CLARA, date }));
    fail();
    expect(look(asked)).toEqual([undefined, true]);
  },
);

test('the graph shows days anew that it has shown, each client’s their own', () => {
  const { send, answer, fail, read } = start();
  const shown = () => read().nutritionReducer.nutrition.map(({ calories }) => calories);
  const look = () => send(inPlace(getNutritionGraphData(date, '2024-05-14')));
  look();
  answer({ data: { nutrition: [{ date, calories: 2000, meals: [{}] }] } });
  send(saveSessionUser(12));
  expect(shown()).toEqual([]);
  look();
  expect([shown(), read().nutritionReducer.inProgress]).toEqual([[2000], false]);
  fail();
  expect([shown(), read().nutritionReducer.error]).toEqual([[2000], false]);
});
