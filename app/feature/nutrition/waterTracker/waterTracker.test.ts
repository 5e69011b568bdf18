import { applyMiddleware, combineReducers, createStore } from 'redux';
import { EMPTY, firstValueFrom, type Observable, of, Subject } from 'rxjs';
import { getCurrentDate } from '@/common/dates/timeHelpers';
import { stateOf } from '@/common/testing/people';
import { getToday } from '@/common/today/selectors';
import * as User from '@/common/user/selectors';
import { afterRestart } from '@/core/persistence/testing/afterRestart';
import { showInfo } from '@/core/requests/actions';
import { inPlace } from '@/core/requests/inPlace';
import type { Action } from '@/core/store/action';
import { createEpicMiddleware } from '@/core/store/epics';
import { servicesWith } from '@/core/store/testing/servicesWith';
import {
  fetchWaterTrackerDay,
  refreshWaterTrackerDashboard,
  setWaterTrackerData,
  setWaterTrackerDay,
  waterTrackerAdd,
} from '@/feature/nutrition/waterTracker/actions';
import { waterTrackerEpic } from '@/feature/nutrition/waterTracker/epics';
import { persist, waterTrackerReducer as reduce } from '@/feature/nutrition/waterTracker/reducer';
import { getTotalDailyWaterIntake } from '@/feature/nutrition/waterTracker/selectors';
import {
  generateWaterOptions,
  getQuickAdds,
  roundWaterAmount,
  type WaterUnit,
} from '@/feature/nutrition/waterTracker/waterAmounts';
import { formatTimeForUI } from '@/feature/nutrition/waterTracker/waterTimes';

test.each<[amount: number, unit: WaterUnit, shown: number]>([
  [0.5, 'ml', 1],
  [249.5, 'ml', 250],
  [7, 'oz', 0],
  [8, 'oz', 0.5],
  [14.7868, 'oz', 0.5],
  [250, 'oz', 8.5],
  [500, 'oz', 17],
])('%s millilitres are shown in %s as %s', (amount, unit, shown) => {
  expect(roundWaterAmount(amount, unit)).toBe(shown);
});

test('amounts are chosen in the unit of the user, and kept in millilitres', () => {
  const [ml, oz] = [generateWaterOptions('ml'), generateWaterOptions('oz')];
  expect([ml.length, ml[0], ml.at(-1)]).toEqual([
    199,
    { label: '20 ml', value: '20' },
    { label: '2000 ml', value: '2000' },
  ]);
  expect([oz.length, oz[0], oz.at(-1)]).toEqual([
    128,
    { label: '0.5 oz', value: '14.7868' },
    { label: '64 oz', value: '1892.704' },
  ]);
  expect(getQuickAdds('oz').map(({ value }) => value)).toEqual([236.588, 502.7495]);
});

test.each(['07:00:00', { time: '07:00:00', total: 500 }])(
  'a glass whose answer got lost before an update is found by what was noted then: %j',
  async (mark) => {
    let find = (_mark: unknown): Observable<unknown> => EMPTY;
    let day: object = { entries: [{ waterEntryId: 9, entryTime: '07:00:00', amount: 250 }] };
    const middleware = createEpicMiddleware(
      servicesWith({
        ...{ User, NavigationService: { selectors: { getSnapshot: () => undefined } } as object },
        waterTrackerService: {
          getWaterTrackerDay$: () => of(day),
          waterTrackerAdd$: (_glass: unknown, { find$ }: { find$: typeof find }) => {
            find = find$;
            return EMPTY;
          },
        } as object,
      }),
    );
    const store = createStore(() => stateOf('fullClient'), applyMiddleware(middleware));
    middleware.run(waterTrackerEpic);
    store.dispatch(waterTrackerAdd({ date: '2026-12-24', amount: 250, entryTime: '07:05:00' }));
    expect(await firstValueFrom(find(mark))).toBe(day);
    // The server leaves out the entries of a day without water. The glass is then added again.
    day = {};
    expect(await firstValueFrom(find(mark))).toBeUndefined();
  },
);

test('an entry whose time can’t be read has none', () => {
  expect(['07:05:00', '19:30:00', 'soon'].map(formatTimeForUI)).toEqual(['7:05 AM', '7:30 PM', '']);
});

test('days come one by one or several at once, and none is lost to the others', () => {
  const first = { waterDayId: 1, date: '2026-12-23', total: 500 };
  const second = { waterDayId: 2, date: '2026-12-24', total: 250 };
  const entries = [{ waterEntryId: 9, entryTime: '07:00:00', amount: 250 }];
  const state = [
    setWaterTrackerDay({ userId: 7, lastLoggedEntryAmount: 250, ...second, entries }),
    setWaterTrackerData({ userId: 7, waterDays: [first] }),
  ].reduce(reduce, undefined);
  expect(state?.daysByUser[7]).toEqual({ waterDays: { '2026-12-23': first, '2026-12-24': second } });
  expect(state?.daysDetailsByUser[7]?.['2026-12-24']?.entries).toEqual(entries);
});

test('after a restart the days are there that were looked at last', async () => {
  const look = (day: number) =>
    setWaterTrackerDay({ userId: 7, date: `2026-12-${day}`, total: day, lastLoggedEntryAmount: 250, entries: [] });
  const days = Array.from({ length: 16 }, (_, index) => index + 10);
  const state = [...days, 10].map(look).reduce(reduce, undefined);
  const stored = await afterRestart(persist, state ?? {});
  const kept = [...days.slice(3), 10].map((day) => `2026-12-${day}`);
  expect(stored?.daysByUser[7].lastLoggedEntryAmount).toBe(250);
  expect([stored?.daysByUser[7].waterDays, stored?.daysDetailsByUser[7]].map(Object.keys)).toEqual([kept, kept]);
});

const start = () => {
  const answers: Subject<object>[] = [];
  const messages: string[] = [];
  const ask$ = () => {
    const answer = new Subject<object>();
    answers.push(answer);
    return answer;
  };
  const middleware = createEpicMiddleware(
    servicesWith({
      ...{ User, NavigationService: { selectors: { currentScreenName: () => 'WaterIntake' } } as object },
      waterTrackerService: {
        getWaterTrackerDay$: ask$,
        getWaterTrackerList$: ask$,
        waterTrackerAdd$: () => EMPTY,
      } as object,
    }),
  );
  const state = stateOf('fullClient', { today: getCurrentDate() });
  const others = Object.fromEntries(Object.keys(state).map((key) => [key, (slice = null) => slice]));
  const log = (slice = null, action: Action) => {
    if (showInfo.match(action)) messages.push(action.payload.message ?? '');
    return slice;
  };
  const slices = combineReducers({ ...others, waterTracker: reduce, log });
  const store = createStore(slices, state as any, applyMiddleware(middleware));
  middleware.run(waterTrackerEpic);
  return { answers, state, store, messages };
};

test('nobody reads that a day can’t be loaded whose water is on the screen, and an answer takes no glass back', () => {
  const { answers, state, store, messages } = start();
  const date = '2026-12-24';
  const load = (day = date) => store.dispatch(inPlace(fetchWaterTrackerDay({ date: day })));
  const day = { userId: User.id(state), date, total: 250 };
  load();
  answers[0].error(new Error('offline'));
  expect(messages).toHaveLength(1);
  store.dispatch(setWaterTrackerData({ userId: day.userId, waterDays: [day] }));
  load();
  answers[1].error(new Error('offline'));
  expect(messages).toHaveLength(1);
  // The screen goes on with the next day by itself at midnight. The list has no entry for it yet.
  load(getToday(state));
  answers[2].error(new Error('offline'));
  expect(messages).toHaveLength(1);

  load();
  store.dispatch(waterTrackerAdd({ date, amount: 250, entryTime: '07:05:00' }));
  store.dispatch(setWaterTrackerDay({ ...day, total: 500, entries: [] }));
  answers[3].next({ ...day, entries: [] });
  expect(getTotalDailyWaterIntake(day.userId, date)(store.getState() as any)).toBe(500);
});

test('what another phone has deleted isn’t drunk any more, though the server doesn’t list a day without water', () => {
  const { answers, state, store } = start();
  const [userId, date] = [User.id(state), getCurrentDate()];
  const total = () => getTotalDailyWaterIntake(userId, date)(store.getState() as any);
  store.dispatch(setWaterTrackerData({ userId, waterDays: [{ date, total: 500 }] }));
  const refresh = (answer: object) => {
    store.dispatch(refreshWaterTrackerDashboard());
    answers.at(-1)?.next(answer);
    return total();
  };
  expect([refresh({ code: 500 }), refresh({}), refresh({ waterDays: [{ date, total: 250 }] })]).toEqual([500, 0, 250]);
});

test('a total that the server sends as a text is a number', () => {
  const waterTracker = { daysByUser: { 11: { waterDays: { '2024-03-05': { total: '250' } } } } };
  expect(getTotalDailyWaterIntake(11, '2024-03-05')({ waterTracker } as any)).toBe(250);
});

test('the total is right if the server sends it only with the entries, as texts, and one entry has no amount', () => {
  const { answers, state, store } = start();
  const date = '2026-12-24';
  store.dispatch(fetchWaterTrackerDay({ date }));
  answers[0].next({
    date,
    entries: [{ waterEntryId: 1, amount: '250' }, { waterEntryId: 2 }, { waterEntryId: 3, amount: 500 }],
  });
  expect(getTotalDailyWaterIntake(User.id(state), date)(store.getState() as any)).toBe(750);
});
