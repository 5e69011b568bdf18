import { act, fireEvent, screen } from '@testing-library/react-native';
import { ExerciseVideo } from '@/feature/training/exerciseDetails/components/ExerciseVideo';
import { renderIn } from '@/ui/kit/testing/renderIn';

function MockPart(props: object) {
  const { View } = jest.requireActual('react-native');
  return <View testID={'paused' in props ? 'clip' : 'window'} {...props} />;
}
jest.mock('@/ui/video/LoopingVideo', () => ({ LoopingVideo: MockPart }));
jest.mock('@/ui/video/VideoWindow', () => ({ VideoWindow: MockPart }));

test('the clip pauses while the full video is open', () => {
  const media = { female: { loopUrl: { hd: 'loop.mp4' }, videoUrl: { hd: 'full.mp4' } } };
  renderIn(<ExerciseVideo exercise={{ id: 1, videoType: 's3', media }} videoQuality="hd" />);
  const isPaused = () => screen.getByTestId('clip').props.paused;
  expect(isPaused()).toBe(false);
  fireEvent.press(screen.getByText('FULL VIDEO'));
  expect(isPaused()).toBe(true);
  act(() => screen.getByTestId('window').props.onClose());
  expect(isPaused()).toBe(false);
});
