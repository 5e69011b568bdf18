/*
 * Runs the widget epics behind a Redux store with mocked native modules, and checks what they hand
 * to the widgets. The store's reducer ignores its actions and returns a local variable, so a test
 * first swaps slices with `change` and then dispatches the action that an epic listens to. The
 * fake clock decides which days count as today and tomorrow.
 */
import { applyMiddleware, createStore } from 'redux';
import * as Group from '@/common/group/selectors';
import { inSessionOf, people, stateOf } from '@/common/testing/people';
import { userProfileUpdate } from '@/common/user/actions';
import * as User from '@/common/user/selectors';
import { calendarUpdated, clearData } from '@/core/appEvents/actions';
import { combineEpics, createEpicMiddleware } from '@/core/store/epics';
import type { RootState } from '@/core/store/state';
import { servicesWith } from '@/core/store/testing/servicesWith';
import { sharedDataEpics, updateWidgetsEpic } from '@/feature/home/widgets/epics';
import { WIDGET_EVENTS } from '@/platform/widgets/types';

/**
 * The days have no items, because the epic picks them by `date` alone.
 */
const daysOf = (...dates: string[]) => ({ data: dates.map((date) => ({ date, items: [] })) }) as any;

const start = () => {
  let state: RootState = stateOf('fullClient', {
    calendar: daysOf('2026-05-19', '2026-05-20', '2026-05-21', '2026-05-22'),
  });
  const setCalendarData = jest.fn();
  const setClientRole = jest.fn();
  const widgetUpdate = jest.fn();
  const services = servicesWith({
    Group,
    User,
    SharedGroupPrefs: { setCalendarData, setClientRole },
    WidgetsModule: { events: WIDGET_EVENTS, widgetUpdate },
  } as any);
  const middleware = createEpicMiddleware(services);
  const store = createStore(() => state, applyMiddleware(middleware)) as any;
  middleware.run(combineEpics(sharedDataEpics, updateWidgetsEpic));
  // The dispatch is needed: the store keeps what the reducer returned last, so new slices show in
  // `getState` only after an action.
  const change = (slices: Partial<RootState>) => {
    state = { ...state, ...slices };
    store.dispatch({ type: 'CHANGE' });
  };
  // `splice(0)` empties the mock's calls, so each check sees only the writes since the one before.
  // A write of two days becomes one string, such as '2026-05-20,2026-05-21'.
  const written = () => setCalendarData.mock.calls.splice(0).map(([days]) => days.map(({ date }: any) => date).join());
  return {
    store,
    change,
    written,
    setClientRole,
    widgetUpdate,
    // A getter, because `change` replaces the variable. A plain property would keep the first
    // state.
    get state() {
      return state;
    },
  };
};

// Months count from zero, so this is 20 May 2026 at 9:00 local time.
beforeEach(() => void jest.useFakeTimers({ now: new Date(2026, 4, 20, 9) }));
afterEach(() => void jest.useRealTimers());

test("widgets get the user's own calendar of two days, when it changes and after another user signs in", () => {
  const app = start();
  app.store.dispatch(calendarUpdated());
  // Finds the same two days as the first update, so it must not write again.
  app.store.dispatch(calendarUpdated());
  expect(app.written()).toEqual(['2026-05-20,2026-05-21']);
  expect(app.widgetUpdate.mock.calls).toEqual([['calendar']]);

  // Just after midnight the two days move on by one, although the calendar in the store is the
  // same.
  jest.setSystemTime(new Date(2026, 4, 21, 0, 5));
  app.store.dispatch(calendarUpdated());
  expect(app.written()).toEqual(['2026-05-21,2026-05-22']);

  // The sign-out deletes the shared data, so the same days must be written again.
  const { user } = app.state;
  app.change({ user: { ...user, token: undefined } as any });
  app.store.dispatch(clearData());
  app.store.dispatch(calendarUpdated());
  expect(app.written()).toEqual([]);
  app.change({ user });
  app.store.dispatch(calendarUpdated());
  expect(app.written()).toEqual(['2026-05-21,2026-05-22']);

  // In a client's session, the store holds the client's calendar.
  app.change({ ...inSessionOf(stateOf('trainer'), 'fullClient'), calendar: daysOf('2026-05-21') });
  // This calendar holds today and differs from the last write, so it's the filter on the user that
  // must stop it, not the comparison.
  app.store.dispatch(calendarUpdated());
  expect(app.written()).toEqual([]);
});

test("the role is shared only when the user's own profile changes", () => {
  const { store, change, setClientRole, state } = start();
  const { id, role } = people.fullClient.profile;
  // The payload can be empty, because the epic reads the profile from the store.
  store.dispatch(userProfileUpdate(id, {} as any));
  expect(setClientRole.mock.calls).toEqual([[role]]);
  // The spread keeps the user's own profile as the same object, so `distinctUntilChanged` drops
  // the next action.
  change({ userProfile: { ...state.userProfile, 999: { role: 'other' } } as any });
  store.dispatch(userProfileUpdate(999, {} as any));
  expect(setClientRole).toHaveBeenCalledTimes(1);
});
