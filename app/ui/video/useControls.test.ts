import { act, renderHook } from '@testing-library/react-native';
import { useControls } from '@/ui/video/useControls';

test('the controls appear after the first touch, and disappear some time after the last one', () => {
  jest.useFakeTimers();
  const { result } = renderHook(() => useControls({ isPlaying: true, showOnStart: false, controlTimeout: 3000 }));
  const pass = (milliseconds: number) => act(() => jest.advanceTimersByTime(milliseconds));
  const touch = () => act(() => result.current.onTouchStart());
  expect(result.current.areShown).toBe(false);
  touch();
  pass(2000);
  touch();
  pass(2000);
  expect(result.current.areShown).toBe(true);
  pass(1000);
  expect(result.current.areShown).toBe(false);
});
