import { NavigationContext } from '@react-navigation/native';
import { act, renderHook } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';
import { combineReducers, createStore } from 'redux';
import { convertToUtc } from '@/common/dates/dateHelpers';
import { selectors } from '@/common/navigation/navigationService';
import { RouteNames } from '@/common/navigation/routeNames';
import { stateOf } from '@/common/testing/people';
import type { DailyWorkout } from '@/common/workouts/types';
import type { Action } from '@/core/store/action';
import { storeWorkoutToHK } from '@/feature/progress/healthSync/actions';
import { saveRpe } from '@/feature/training/exertion/actions';
import { rpeReducer } from '@/feature/training/exertion/reducer';
import type { RatedSave } from '@/feature/training/exertion/types';
import { assignEditStat, saveDailyWorkoutWithRpe } from '@/feature/training/workoutTracker/actions';
import { useTracking } from '@/feature/training/workoutTracker/components/tracker/useTracking';
import { workoutReducer } from '@/feature/training/workoutTracker/reducer';
import { appState } from '@/platform/appState/appState';
import { WatchBridge } from '@/platform/watch/watch';

const bench = { def: { id: 70, name: 'Bench press', recordType: 'strength', sets: 1 }, dailyExerciseID: 1 } as const;
const workout = { id: 5, type: 'workoutRegular', status: 'scheduled', exercises: [bench] } as unknown as DailyWorkout;
const screenListeners: Record<string, () => void> = {};
const navigation: any = {
  isFocused: () => true,
  addListener: (event: string, listener: () => void) => {
    screenListeners[event] = listener;
    return () => undefined;
  },
};
const HOUR = 3600;
const MINUTE = 60_000;

/** Starts a tracker that can be closed and opened again. `onSave` receives its saves. */
const prepare = (onSave: (save: RatedSave) => void) => {
  const state = stateOf('fullClient');
  const others = Object.fromEntries(Object.keys(state).map((key) => [key, (slice = null) => slice]));
  const log = (slice = null, action: Action) => {
    if (saveDailyWorkoutWithRpe.match(action)) onSave(action.payload);
    return slice;
  };
  const store = createStore(combineReducers({ ...others, log, rpe: rpeReducer, workout: workoutReducer }), {
    ...state,
    workout: undefined,
  } as any);
  const wrapper = ({ children }: { children: ReactNode }) => (
    <Provider store={store}>
      <NavigationContext value={navigation}>{children}</NavigationContext>
    </Provider>
  );
  const tracked = { workoutId: 5, workout, stopTimer: () => undefined };
  const open = (isEditing: boolean) =>
    renderHook((props: { isEditing: boolean }) => useTracking({ ...tracked, ...props }), {
      wrapper,
      initialProps: { isEditing },
    });
  return { open, store };
};

/** Each step has the hours after the start, and an event: a state of the app, a press, or a screen above the tracker. */
test.each<[string, [hour: number, happens: string][], worked: number, ended: number]>([
  [
    'whose save has failed ended before the save, also after hours in a pocket',
    [
      [1, 'save'],
      [1.5, 'background'],
      [3.5, 'active'],
      [4, 'background'],
      [7, 'active'],
      [7, 'save'],
    ],
    1,
    1,
  ],
  [
    'continues while the user looks at notifications',
    [
      [2.5, 'inactive'],
      [2.5, 'active'],
      [3, 'save'],
    ],
    3,
    3,
  ],
  [
    'that was left for hours ended when the user left, also if they read a message first',
    [
      [1, 'background'],
      [6, 'active'],
      [6, 'GroupThreadV4'],
      [6.5, 'save'],
    ],
    1,
    1,
  ],
  [
    'continues after the user returns from rating it',
    [
      [1, 'save'],
      [1, 'RPE'],
      [1.5, 'save'],
    ],
    1.5,
    1.5,
  ],
  [
    "that was rated and couldn't be saved ended before the save, also if it is saved again an hour later",
    [
      [1, 'save'],
      [1, 'rate'],
      [1, 'RPE'],
      [1.1, 'background'],
      [2, 'active'],
      [2, 'save'],
    ],
    1,
    1,
  ],
  [
    'that the user continues in the evening ends then, also after a kill of the app',
    [
      [1, 'background'],
      [10, 'active'],
      [10.5, 'type'],
      [11, 'background'],
      [11, 'kill'],
      [11, 'save'],
    ],
    2,
    11,
  ],
  [
    'continues after a crash in its third hour, and when its screen opens again later',
    [
      [0.2, 'background'],
      [0.2, 'active'],
      [2.5, 'kill'],
      [5, 'kill'],
      [5.5, 'save'],
    ],
    5.5,
    5.5,
  ],
])('a workout %s', (_what, way, worked, ended) => {
  jest.useFakeTimers({ now: new Date(2026, 0, 6, 8) });
  const listeners: ((state: string) => void)[] = [];
  jest.spyOn(appState, 'listen').mockImplementation((listener) => {
    listeners.push(listener);
    return () => void listeners.splice(listeners.indexOf(listener), 1);
  });
  const saved: unknown[] = [];
  const { open, store } = prepare(({ duration, endTime }) => saved.push([duration, endTime]));
  let app = open(false);
  act(() => app.result.current.start());
  app.rerender({ isEditing: true });
  const begun = Date.now();
  for (const [hour, happens] of way) {
    jest.setSystemTime(begun + hour * HOUR * 1000 - MINUTE);
    act(() => jest.advanceTimersByTime(MINUTE));
    if (happens === 'kill') {
      app.unmount();
      app = open(true);
      continue;
    }
    act(() => {
      if (happens === 'save') return app.result.current.save();
      if (happens === 'type') return void store.dispatch(assignEditStat(5, 0, 0, 'reps', '8'));
      if (happens === 'rate') return void store.dispatch(saveRpe({ attachTo: 5, value: 7, comment: '' }));
      if (happens in RouteNames) {
        jest.spyOn(selectors, 'currentScreenName').mockReturnValue(happens);
        screenListeners.blur();
        return screenListeners.focus();
      }
      for (const listener of [...listeners]) listener(happens);
    });
  }
  expect(saved.at(-1)).toEqual([worked * HOUR, convertToUtc(begun + ended * HOUR * 1000)]);
  jest.useRealTimers();
});

test.each([
  ['the watch, also if the first save has failed', true, [0, 0]],
  ['the phone, after it was saved', false, [1, 1]],
])('a workout is written into the health store by %s', async (_who, isSuccess, written) => {
  jest.spyOn(WatchBridge, 'sendStart').mockResolvedValue({ isSuccess });
  const saved: unknown[] = [];
  const { open } = prepare(({ afterSave = [] }) => saved.push(afterSave.filter(storeWorkoutToHK.match).length));
  const { result, rerender } = open(false);
  await act(async () => result.current.start());
  rerender({ isEditing: true });
  for (const _press of written) act(() => result.current.save());
  expect(saved).toEqual(written);
});
