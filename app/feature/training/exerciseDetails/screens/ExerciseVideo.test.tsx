import { NavigationContext } from '@react-navigation/native';
import { act } from '@testing-library/react-native';
import { ExerciseVideo } from '@/feature/training/exerciseDetails/screens/ExerciseVideo';
import type { VideoPlayerProps } from '@/platform/video/types';
import { renderIn } from '@/ui/kit/testing/renderIn';

jest.mock('react-native-safe-area-context', () => require('react-native-safe-area-context/jest/mock').default);
let player: VideoPlayerProps;
jest.mock('@/platform/video/VideoPlayer', () => ({
  VideoPlayer: (props: VideoPlayerProps) => {
    player = props;
    return null;
  },
}));

test('a video that has loaded behind another screen doesn’t start there', () => {
  let isFocused = true;
  const listeners: Record<string, () => void> = {};
  const addListener = (event: string, listener: () => void) => {
    listeners[event] = listener;
    return () => undefined;
  };
  renderIn(
    <NavigationContext value={{ isFocused: () => isFocused, addListener } as any}>
      <ExerciseVideo {...({ route: { params: { uri: 'https://api.test/squat.mp4' } } } as any)} />
    </NavigationContext>,
  );
  isFocused = false;
  act(() => listeners.blur());
  act(() => player.onReady?.());
  expect(player.isPaused).toBe(true);
  isFocused = true;
  act(() => listeners.focus());
  act(() => player.onReady?.());
  expect(player.isPaused).toBe(false);
});
