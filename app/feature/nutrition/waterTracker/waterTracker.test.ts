import { applyMiddleware, createStore } from 'redux';
import { EMPTY, firstValueFrom, type Observable, of } from 'rxjs';
import { stateOf } from '@/common/testing/people';
import * as User from '@/common/user/selectors';
import { createEpicMiddleware } from '@/core/store/epics';
import { servicesWith } from '@/core/store/testing/servicesWith';
import { setWaterTrackerData, setWaterTrackerDay, waterTrackerAdd } from '@/feature/nutrition/waterTracker/actions';
import { waterTrackerEpic } from '@/feature/nutrition/waterTracker/epics';
import { waterTrackerReducer as reduce } from '@/feature/nutrition/waterTracker/reducer';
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
    const day = { entries: [{ waterEntryId: 9, entryTime: '07:00:00', amount: 250 }] };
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
