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
import { saveSessionUser } from '@/feature/people/clients/actions/session';

const CLARA = 11;
const date = '2024-05-01';

const start = (onHome: object[] = [], isDayOpen = true) => {
  let answer = new Subject<any>();
  const answers: Subject<any>[] = [];
  const ask$ = () => {
    answer = new Subject();
    answers.push(answer);
    return answer;
  };
  const dailyNutritionService: any = { get$: ask$, getById$: ask$, getList$: ask$ };
  const NavigationService: any = { selectors: { isScreenInRoutes: () => () => isDayOpen } };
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
  };
};

test('a day that was looked at stays until the answer and without one, and goes when the server refuses it', () => {
  const { send, answer, fail, read } = start();
  const look = () => {
    send(inPlace(fetchNutrition({ userID: CLARA, date })));
    return read().dailyNutrition.isLoading;
  };
  const day = () => read().dailyNutrition.days[`${CLARA}/${date}`];
  expect(look()).toBe(true);
  answer({ nutrition: { id: 5, date, meals: [] } });
  expect(look()).toBe(false);
  fail();
  expect(read().dailyNutrition).toMatchObject({ isLoading: false, failure: null });
  expect(day()?.id).toBe(5);
  look();
  fail(403);
  expect([day(), read().dailyNutrition.failure]).toEqual([undefined, { status: 'error', errorCode: 403 }]);
});

test('a reload after a change shows that it is loading, and says when it fails', () => {
  const { send, answer, fail, read, messages } = start();
  send(fetchNutrition({ userID: CLARA, date }));
  answer({ nutrition: { id: 5, date, meals: [{ mealGuid: 'lunch' }] } });
  for (const asked of [{ userID: CLARA, date }, { id: 5 }]) {
    send(inPlace(fetchNutrition({ userID: CLARA, date })));
    fail();
    expect(messages).toEqual([]);
    send(fetchNutrition(asked));
    expect(read().dailyNutrition.isLoading).toBe(true);
    fail();
    expect(messages.splice(0)).toEqual([strings.dialogs.errorRetrieve]);
  }
});

test('if a day without meals can’t be reloaded after a change, its screen gets the error to show, without a message', () => {
  const { send, answer, fail, read, messages } = start();
  send(fetchNutrition({ userID: CLARA, date }));
  answer({ nutrition: { date, meals: [] } });
  send(fetchNutrition({ userID: CLARA, date }));
  fail(500);
  expect([read().dailyNutrition.failure?.status, messages]).toEqual(['error', []]);
});

test('of several changed days that are loading, the indicator belongs to the one that was opened last', () => {
  const { send, answers, answer, read } = start();
  const [first, second] = [date, '2024-05-02'].map((day) => fetchNutrition({ userID: CLARA, date: day }));
  const isLoading = () => read().dailyNutrition.isLoading;
  send(first);
  answer({ nutrition: { date, meals: [] } });
  send(first);
  send(second);
  const [changed, other] = answers.slice(-2);
  send(inPlace(first));
  expect(isLoading()).toBe(true);
  other.complete();
  expect(isLoading()).toBe(true);
  changed.complete();
  expect(isLoading()).toBe(false);
});

test('a changed day that no screen shows is removed if it can’t be loaded, and no message appears on other screens', () => {
  const { send, answer, fail, read, messages } = start([], false);
  send(fetchNutrition({ userID: CLARA, date }));
  answer({ nutrition: { id: 5, date, meals: [] } });
  send(fetchNutrition({ userID: CLARA, date }));
  fail();
  expect([read().dailyNutrition.days[`${CLARA}/${date}`], messages]).toEqual([undefined, []]);
});

test('a silent load of a changed day keeps the loading indicator of the load after the change', () => {
  const { send, answer, read, answers } = start();
  const day = { nutrition: { id: 5, date, meals: [] } };
  send(fetchNutrition({ userID: CLARA, date }));
  answer(day);
  send(fetchNutrition({ userID: CLARA, date }));
  const [changed] = answers.slice(-1);
  send(inPlace(fetchNutrition({ userID: CLARA, date })));
  answer(day);
  expect(read().dailyNutrition.isLoading).toBe(true);
  changed.next(day);
  changed.complete();
  expect(read().dailyNutrition.isLoading).toBe(false);
});

test('a day that the home has read is there before it is opened, by its date and by its id, and for no other user', () => {
  const { send, fail, read } = start([{ id: 5, date, meals: [{ mealGuid: 'lunch' }] }]);
  const key = `${CLARA}/${date}`;
  const look = (asked: object) => {
    send(inPlace(fetchNutrition(asked)));
    const { days, isLoading } = read().dailyNutrition;
    return [days[key]?.meals?.length, isLoading];
  };
  expect(look({ userID: 12, date })).toEqual([undefined, true]);
  expect(look({ id: 6 })).toEqual([undefined, true]);
  for (const asked of [{ userID: CLARA, date }, { id: 5 }]) {
    expect(look(asked)).toEqual([1, false]);
    fail();
    expect(look(asked)).toEqual([1, false]);
    fail(404);
    expect(read().dailyNutrition.days[key]).toBeUndefined();
  }
});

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
