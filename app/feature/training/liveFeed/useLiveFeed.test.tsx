import { renderHook } from '@testing-library/react-native';
import { useLiveFeed } from '@/feature/training/liveFeed/useLiveFeed';

const mockDispatch = jest.fn();
jest.mock('react-redux', () => ({ useDispatch: () => mockDispatch }));
jest.mock('@/common/navigation/navigationService', () => ({
  useFocusEffect: (effect: () => void) => require('react').useEffect(effect, [effect]),
}));

const countLoads = () => mockDispatch.mock.calls.splice(0).length / 2;

test('the users of a workout are reloaded every half minute while the hook is active', () => {
  jest.useFakeTimers();
  const { rerender, unmount } = renderHook(({ isFollowed }: { isFollowed: boolean }) => useLiveFeed(41, isFollowed), {
    initialProps: { isFollowed: true },
  });
  expect(countLoads()).toBe(1);
  jest.advanceTimersByTime(60_000);
  expect(countLoads()).toBe(2);
  rerender({ isFollowed: false });
  jest.advanceTimersByTime(120_000);
  expect(countLoads()).toBe(0);
  rerender({ isFollowed: true });
  jest.advanceTimersByTime(30_000);
  expect(countLoads()).toBe(1);
  unmount();
  jest.advanceTimersByTime(60_000);
  expect(countLoads()).toBe(0);
});
