/*
 * Checks the introduction video of the login sequence: skipping, playing, finishing and failing,
 * and which video a role gets. The player is replaced by a plain view, so the tests trigger its
 * events through the props that `Onboarding` passes to it. The component is rendered anew before
 * each test.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import { ActivityIndicator, View } from 'react-native';
import { type PersonKey, stateOf } from '@/common/testing/people';
import { getUri, Onboarding } from '@/feature/signIn/loginSequence/components/Onboarding';
import { renderIn } from '@/ui/kit/testing/renderIn';

jest.mock('react-native-safe-area-context', () => require('react-native-safe-area-context/jest/mock').default);
/**
 * Jest allows a mock factory to use this function because its name starts with "Mock". The ref is
 * left out, and the other props stay readable through the test id.
 */
function MockPlayer({ ref: _ref, ...props }: any) {
  return <View testID="player" {...props} />;
}
jest.mock('@/platform/video/VideoPlayer', () => ({ VideoPlayer: MockPlayer }));

const PLAY = 'test:id/login_seq_play_button';
const onSkip = jest.fn();

beforeEach(async () => {
  jest.useFakeTimers();
  onSkip.mockClear();
  await renderIn(<Onboarding onSkip={onSkip} uri="https://media.example/guide.mp4" />);
});
afterEach(() => jest.useRealTimers());

const player = () => screen.getByTestId('player').props;
/**
 * The player is expected only after this delay, so a test must call this before `player`.
 */
const mount = () => act(async () => jest.advanceTimersByTime(500));

test('the video can be skipped while it is loading', async () => {
  await fireEvent.press(screen.getByText('Skip'));
  expect(onSkip).toHaveBeenCalledTimes(1);
});

test('the video plays in full screen, then returns to the image of the phone, and its end ends the step', async () => {
  await mount();
  expect(screen.queryByTestId(PLAY)).toBeNull();
  await act(async () => player().onReady());
  await fireEvent.press(screen.getByTestId(PLAY));
  expect(player()).toMatchObject({ isPaused: false, hasControls: true });
  expect(screen.queryByText('Skip')).toBeNull();
  await act(async () => player().onEnd());
  expect(player().isPaused).toBe(true);
  // The end of the video calls the same callback as the button.
  expect(onSkip).toHaveBeenCalledTimes(1);
});

test('a failed video shows neither a loading indicator nor a play button', async () => {
  await mount();
  const spinners = () => screen.UNSAFE_queryAllByType(ActivityIndicator).length;
  expect(spinners()).toBe(1);
  await act(async () => player().onError());
  expect(spinners()).toBe(0);
  expect(screen.queryByTestId(PLAY)).toBeNull();
  expect(screen.getByText('Skip')).toBeTruthy();
});

test.each<[PersonKey, string]>([
  ['owner', 'admin'],
  ['administrator', 'admin'],
  ['manager', 'trainer'],
  ['fullClient', 'client'],
  ['prospect', 'client'],
])('%s sees the introduction video for %s', (key, guide) => {
  // Managers share the trainers' video, and prospects the clients'.
  expect(getUri(stateOf(key))).toContain(`guide-${guide}-`);
});
