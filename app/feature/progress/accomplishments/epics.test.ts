import { applyMiddleware, combineReducers, createStore } from 'redux';
import { stateOf } from '@/common/testing/people';
import * as User from '@/common/user/selectors';
import { reloadOpenScreens } from '@/core/requests/actions';
import { RequestService } from '@/core/server/RequestService';
import { fakeServer } from '@/core/server/testing/fakeServer';
import type { Action } from '@/core/store/action';
import { createEpicMiddleware } from '@/core/store/epics';
import { saveSessionUser } from '@/feature/people/clients/actions/session';
import {
  getAccomplishmentStatsAllCategories,
  getAccomplishmentStatsList,
  loadMoreAccomplishmentStatsByCategory as loadMore,
} from '@/feature/progress/accomplishments/actions';
import { accomplishmentStatsEpic } from '@/feature/progress/accomplishments/epics';
import { accomplismentStatsReducer } from '@/feature/progress/accomplishments/reducer';
import { AccomplishmentsService } from '@/feature/progress/accomplishments/service';
import type { AccomplishmentStatsState } from '@/feature/progress/accomplishments/types';

type Body = { userID: number; start: number; count: number; category?: string };

/** Each badge's id is made of the client's id and the badge's position: client 5 has 501, 502 and so on. */
const start = (delayOf: (body: Body) => number = () => 0, total = 12) => {
  const faults = { status: 200 };
  const sent = fakeServer(async ({ body }) => {
    const { userID, start: first, count } = body as Body;
    const places = Array.from({ length: Math.min(count, total - first) }, (_, index) => first + index + 1);
    const stats = places.map((place) => ({ accomplishmentID: userID * 100 + place, type: 'textGoal' }));
    await new Promise((answer) => setTimeout(answer, delayOf(body)));
    return { status: faults.status, data: { stats, total } };
  });
  const services: any = {
    accomplishmentsService: new AccomplishmentsService(new RequestService('https://api.test')),
    // The profile of client 5 is open above the tab.
    NavigationService: {
      selectors: {
        mainTabsFocusedName: () => 'More',
        isScreenInRoutes: (name: string) => () => name === 'Profile',
        screenParams: (name: string) => () => (name === 'Profile' ? { id: 5 } : undefined),
        getSnapshot: () => undefined,
      },
    },
    User,
  };
  const { accomplishmentStats: _own, ...state } = stateOf('fullClient') as any;
  const others = Object.fromEntries(Object.keys(state).map((key) => [key, (slice = null) => slice]));
  const middleware = createEpicMiddleware(services);
  const store = createStore(
    combineReducers({ ...others, accomplishmentStats: accomplismentStatsReducer }),
    state,
    applyMiddleware(middleware),
  );
  middleware.run(accomplishmentStatsEpic);
  const stats = () =>
    (store.getState() as unknown as { accomplishmentStats: AccomplishmentStatsState }).accomplishmentStats;
  return {
    faults,
    sent: () => sent.splice(0).map(({ body }) => body as Body),
    stats,
    ids: (category: keyof AccomplishmentStatsState) => stats()[category]?.stats?.map((one) => one.accomplishmentID),
    send: async (milliseconds: number, ...actions: Action[]) => {
      for (const action of actions) store.dispatch(action);
      await jest.advanceTimersByTimeAsync(milliseconds);
    },
  };
};

test('a failed load is marked as failed until the next successful one', async () => {
  const { send, stats, faults } = start();
  faults.status = 500;
  await send(100, getAccomplishmentStatsList('goalHabit'));
  expect(stats().goalHabit).toMatchObject({ hasFailed: true, inProgress: false });
  faults.status = 200;
  await send(100, getAccomplishmentStatsList('goalHabit'));
  expect(stats().goalHabit).toMatchObject({ hasFailed: false, total: 12 });
});

beforeEach(() => void jest.useFakeTimers());

test('badges stay visible during a reload, and also if it fails', async () => {
  const { send, stats, ids, faults } = start(() => 50);
  await send(100, getAccomplishmentStatsAllCategories());
  faults.status = 500;
  await send(0, getAccomplishmentStatsAllCategories());
  expect(stats().goalHabit).toMatchObject({ inProgress: false });
  await send(100);
  expect(ids('goalHabit')).toHaveLength(10);
});

test('further pages load until all badges are there', async () => {
  const { send, sent, ids } = start();
  await send(100, loadMore('goalHabit'));
  expect(sent()).toEqual([]);
  await send(100, getAccomplishmentStatsList(), getAccomplishmentStatsAllCategories());
  expect(sent().map(({ category }) => category)).toEqual([
    undefined,
    'goalHabit',
    'workoutBrokenRecord',
    'workoutMilestone',
    'cardioBrokenRecord',
    'cardioMilestone',
  ]);
  await send(100, loadMore('goalHabit'), loadMore('goalHabit'), loadMore());
  expect(sent().map(({ start: first, category }) => [first, category])).toEqual([
    [10, 'goalHabit'],
    [10, 'allStats'],
  ]);
  expect(ids('goalHabit')).toHaveLength(12);
  await send(100, loadMore('goalHabit'));
  expect(sent()).toEqual([]);
});

test('selecting another client removes the badges, and drops late responses for the previous client', async () => {
  const { send, stats, ids } = start(({ userID }) => (userID === 5 ? 1000 : 100));
  await send(0, getAccomplishmentStatsList('goalHabit', 5));
  await send(2000, getAccomplishmentStatsList('goalHabit', 6));
  expect(ids('goalHabit')?.[0]).toBe(601);
  await send(0, getAccomplishmentStatsList('goalHabit', 5));
  expect(ids('goalHabit')).toBeUndefined();
  await send(2000, saveSessionUser(6, 'switchInto', 6));
  expect(stats()).toEqual({});
});

test('a reload of all open screens doesn’t replace the open client’s badges by those of the tab below', async () => {
  const { send, sent, ids } = start();
  await send(100, getAccomplishmentStatsList(undefined, 5));
  sent();
  await send(100, reloadOpenScreens());
  expect(sent().map(({ userID }) => userID)).toEqual([5]);
  expect(ids('allStats')?.[0]).toBe(501);
});
