/*
 * Runs `useTimer` on a real store provider with fake timers and sets the clock back by an hour.
 */
import { act, renderHook } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { stateOf } from '@/common/testing/people';
import { keepingStore } from '@/common/workflow/testing/keepingStore';
import { useTimer } from '@/feature/training/watchStats/useTimer';

test('the recording time continues correctly after the clock was set back', () => {
  jest.useFakeTimers();
  const store = keepingStore(stateOf('fullClient'), {});
  const { result } = renderHook(() => useTimer(7), {
    wrapper: ({ children }) => <Provider store={store}>{children}</Provider>,
  });
  const pass = (seconds: number) => act(() => jest.advanceTimersByTime(seconds * 1000));
  pass(90);
  jest.setSystemTime(Date.now() - 3_600_000);
  // This tick finds the clock set back, moves the start and stays at 90 seconds. The next ten
  // seconds count normally, which gives 100 and not 101.
  pass(1);
  pass(10);
  expect(result.current).toBe(100_000);
});
