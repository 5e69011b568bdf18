/*
 * Runs `followDay`, the reducer and `useOpenedDay` together on a fake clock. `start` catches the
 * callback given to `appState.listen`, so `comeBack` can act as a return to the foreground.
 * `setSystemTime` moves the clock without firing timers, as a sleeping computer would.
 */
import { act, renderHook } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';
import { combineReducers, createStore } from 'redux';
import { followDay } from '@/common/today/followDay';
import { todayReducer } from '@/common/today/reducer';
import { useOpenedDay } from '@/common/today/useOpenedDay';
import { createPersistedReducers } from '@/core/persistence/createPersistedReducers';
import { appState } from '@/platform/appState/appState';

const HOUR = 3_600_000;

const start = () => {
  let comeBack: (state: string) => void = () => undefined;
  // Must be in place before `followDay` runs, because that registers its callback at once.
  jest.spyOn(appState, 'listen').mockImplementation((callback) => {
    comeBack = callback;
    return () => undefined;
  });
  const reducers = createPersistedReducers({ today: todayReducer }, {});
  const store = createStore(combineReducers(reducers));
  followDay(store as any);
  return { store, today: () => store.getState().today, comeBack: () => act(() => comeBack('active')) };
};

// Months count from 0, so this is 6 September, 23:30 local time.
beforeEach(() => void jest.useFakeTimers({ now: new Date(2025, 8, 6, 23, 30) }));

test('updates the day at midnight, when the app returns to the foreground, and within a minute after a sleep', () => {
  const { today, comeBack } = start();
  comeBack();
  expect(today()).toBe('2025-09-06');
  // In Santiago the clocks are set forward at this midnight.
  jest.advanceTimersByTime(HOUR / 2 - 1);
  expect(today()).toBe('2025-09-06');
  // The checks run every minute from 23:30, so the thirtieth falls exactly on midnight.
  jest.advanceTimersByTime(1);
  expect(today()).toBe('2025-09-07');

  jest.setSystemTime(new Date(2025, 8, 9, 7));
  comeBack();
  expect(today()).toBe('2025-09-09');
  jest.setSystemTime(new Date(2025, 8, 10, 7));
  jest.advanceTimersByTime(60_000);
  expect(today()).toBe('2025-09-10');
});

test('a screen for today or tomorrow moves on to the new day once all is saved, and a screen for a past day stays', () => {
  const { store, comeBack } = start();
  comeBack();
  const wrapper = ({ children }: { children: ReactNode }) => <Provider store={store}>{children}</Provider>;
  const open = (date: string) =>
    renderHook(({ day, hasUnsaved }: { day: string; hasUnsaved: boolean }) => useOpenedDay(day, hasUnsaved), {
      initialProps: { day: date, hasUnsaved: false },
      wrapper,
    });
  // Opened on 6 September, so just the second screen counts as opened for a past day, and that
  // stays so.
  const [todays, others, tomorrows] = [open('2025-09-06'), open('2025-09-05'), open('2025-09-07')];
  const beginDay = (day: number) => {
    jest.setSystemTime(new Date(2025, 8, day, 7));
    comeBack();
  };

  beginDay(7);
  expect([todays.result.current, others.result.current]).toEqual(['2025-09-07', '2025-09-05']);
  expect(tomorrows.result.current).toBe('2025-09-07');
  // The `day` prop stays the same, so the hook keeps its state: unsaved changes hold the screen on
  // the 7th until they are saved.
  todays.rerender({ day: '2025-09-06', hasUnsaved: true });
  beginDay(8);
  expect([todays.result.current, tomorrows.result.current]).toEqual(['2025-09-07', '2025-09-08']);
  todays.rerender({ day: '2025-09-06', hasUnsaved: false });
  expect(todays.result.current).toBe('2025-09-08');
  // Another `day` starts afresh: the 1st is already over on the 8th, so the screen stays there.
  todays.rerender({ day: '2025-09-01', hasUnsaved: false });
  beginDay(9);
  expect(todays.result.current).toBe('2025-09-01');
});
