import { NavigationContext } from '@react-navigation/native';
import { act, renderHook } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';
import { combineReducers, createStore } from 'redux';
import { stateOf } from '@/common/testing/people';
import type { DailyWorkout } from '@/common/workouts/types';
import type { Action } from '@/core/store/action';
import { saveDailyWorkoutWithRpe } from '@/feature/training/workoutTracker/actions';
import { useTracking } from '@/feature/training/workoutTracker/components/tracker/useTracking';
import { workoutReducer } from '@/feature/training/workoutTracker/reducer';
import { appState } from '@/platform/appState/appState';

const workout = { id: 5, type: 'workoutRegular', status: 'scheduled', exercises: [] } as unknown as DailyWorkout;
const navigation: any = { isFocused: () => true, addListener: () => () => undefined };
const HOUR = 3600;

/** Hours after the start, and what the phone tells of the app then. `save` is what the user presses. */
test.each<[string, [hour: number, happens: string][], worked: number]>([
  [
    'that couldn’t be sent, and waits in a pocket, has ended before that',
    [
      [1, 'save'],
      [1.5, 'background'],
      [3.5, 'active'],
      [4, 'background'],
      [7, 'active'],
      [7, 'save'],
    ],
    HOUR,
  ],
  [
    'goes on for whoever looks at their notifications',
    [
      [2.5, 'inactive'],
      [2.5, 'active'],
      [3, 'save'],
    ],
    3 * HOUR,
  ],
])('a workout %s', (_what, way, worked) => {
  jest.useFakeTimers({ now: new Date(2026, 0, 6, 8) });
  const tell: ((state: string) => void)[] = [];
  jest.spyOn(appState, 'listen').mockImplementation((listener) => {
    tell.push(listener);
    return () => void tell.splice(tell.indexOf(listener), 1);
  });
  const saved: unknown[] = [];
  const state = stateOf('fullClient');
  const others = Object.fromEntries(Object.keys(state).map((key) => [key, (slice = null) => slice]));
  const log = (slice = null, action: Action) => {
    if (saveDailyWorkoutWithRpe.match(action)) saved.push(action.payload.duration);
    return slice;
  };
  const store = createStore(combineReducers({ ...others, log, workout: workoutReducer }), {
    ...state,
    workout: undefined,
  } as any);
  const wrapper = ({ children }: { children: ReactNode }) => (
    <Provider store={store}>
      <NavigationContext value={navigation}>{children}</NavigationContext>
    </Provider>
  );
  const tracked = { workoutId: 5, workout, stopTimer: () => undefined };
  const { result, rerender } = renderHook(
    ({ isEditing }: { isEditing: boolean }) => useTracking({ ...tracked, isEditing }),
    {
      wrapper,
      initialProps: { isEditing: false },
    },
  );
  act(() => result.current.start());
  rerender({ isEditing: true });
  const begun = Date.now();
  for (const [hour, happens] of way) {
    jest.setSystemTime(begun + hour * HOUR * 1000);
    act(() => {
      if (happens === 'save') result.current.save();
      else for (const listener of [...tell]) listener(happens);
    });
  }
  expect(saved.at(-1)).toBe(worked);
  jest.useRealTimers();
});
