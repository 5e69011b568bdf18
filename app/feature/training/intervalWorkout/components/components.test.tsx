import { NavigationContext } from '@react-navigation/native';
import { act, fireEvent, renderHook, screen } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { Text } from 'react-native';
import { IntervalCarousel } from '@/feature/training/intervalWorkout/components/IntervalCarousel';
import { IntervalTimerPanel } from '@/feature/training/intervalWorkout/components/IntervalTimerPanel';
import { useStopMenu } from '@/feature/training/intervalWorkout/useStopMenu';
import { renderIn } from '@/ui/kit/testing/renderIn';
import { ActionSheetContext } from '@/ui/sheets/action/ActionSheetProvider';

jest.mock('react-native-safe-area-context', () => require('react-native-safe-area-context/jest/mock').default);
beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('the carousel follows the run, and reports before and after each movement', () => {
  const [onBefore, onSnap] = [jest.fn(), jest.fn()];
  const draw = (currentIndex: number) => (
    <IntervalCarousel
      currentIndex={currentIndex}
      data={['Squat', 'Rest', 'Lunge', 'Rest', 'End']}
      keyExtractor={(_, index) => String(index)}
      onBeforeSnapToItem={onBefore}
      onSnapToItem={onSnap}
      renderItem={({ item, index }) => <Text>{`${index} ${item}`}</Text>}
    />
  );
  const { rerender } = renderIn(draw(0));
  act(() => jest.advanceTimersByTime(400));
  expect([onBefore.mock.calls, onSnap.mock.calls]).toEqual([[], []]);
  expect(screen.queryByText('2 Lunge')).toBeNull();
  rerender(draw(1));
  act(() => jest.advanceTimersByTime(400));
  rerender(draw(4));
  act(() => jest.advanceTimersByTime(400));
  expect([onBefore.mock.calls, onSnap.mock.calls]).toEqual([
    [[1], [4]],
    [[1], [4]],
  ]);
});

test.each([
  [39, 0, true, 0],
  [60, 70, true, 0],
  [-60, 0, true, 0],
  [40, 10, true, 1],
  [200, 0, false, 0],
])('a swipe by %d to the right and %d down (locked: %s) unlocks %d times', (x, y, isScreenLocked, times) => {
  const onUnlock = jest.fn();
  const ignore = () => undefined;
  const steering = {
    onNext: ignore,
    onPrev: ignore,
    onPause: ignore,
    onResume: ignore,
    onStop: ignore,
    onLock: ignore,
  };
  const state = { isScreenLocked, isPaused: false, disabled: false, preventNext: false, preventPrev: false };
  renderIn(
    <IntervalTimerPanel
      {...steering}
      {...state}
      appleWatchConnected={false}
      completed={10}
      id={1}
      intervalProgress={10}
      onUnlock={onUnlock}
      remaining={90}
      total={100}
    />,
  );
  const finger = screen.getByText('01:30');
  fireEvent(finger, 'startShouldSetResponderCapture', { nativeEvent: { pageX: 100, pageY: 100 } });
  fireEvent(finger, 'moveShouldSetResponderCapture', { nativeEvent: { pageX: 100 + x, pageY: 100 + y } });
  expect(onUnlock).toHaveBeenCalledTimes(times);
});

test('closing the menu that "Stop" has opened resumes the workout, unless a notification has closed it', () => {
  const run: any = { pause: jest.fn(), resume: jest.fn(), getState: () => ({ timerStatus: 'inProgress' }) };
  const isFocused = jest.fn();
  const showActionSheetWithOptions = jest.fn();
  const wrapper = ({ children }: { children: ReactNode }) => (
    <NavigationContext value={{ isFocused } as any}>
      <ActionSheetContext value={{ showActionSheetWithOptions }}>{children}</ActionSheetContext>
    </NavigationContext>
  );
  const { result } = renderHook(() => useStopMenu(run, jest.fn()), { wrapper });
  for (const isInFront of [false, true]) {
    result.current();
    isFocused.mockReturnValue(isInFront);
    showActionSheetWithOptions.mock.lastCall?.[2]();
    expect(run.resume).toHaveBeenCalledTimes(Number(isInFront));
  }
});
