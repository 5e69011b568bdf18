import { NavigationContext } from '@react-navigation/native';
import { act, fireEvent, screen } from '@testing-library/react-native';
import type { ReactElement } from 'react';
import { Text } from 'react-native';
import * as redux from 'react-redux';
import { mediaFileCache } from '@/core/files/mediaFileCache';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import { EVENT_ACTION } from '@/core/usage/types';
import { hideChatHead, releaseChatHead } from '@/feature/community/chatHead/actions';
import { orientation } from '@/platform/orientation/orientation';
import { system } from '@/platform/system/system';
import { renderIn } from '@/ui/kit/testing/renderIn';
import { LoopingVideo } from '@/ui/video/LoopingVideo';
import { Video } from '@/ui/video/Video';
import { VideoInline } from '@/ui/video/VideoInline';
import { YouTubeVideo } from '@/ui/video/YouTubeVideo';

jest.mock('react-native-safe-area-context', () => require('react-native-safe-area-context/jest/mock').default);
jest.mock('@gorhom/portal', () => ({ Portal: ({ children }: any) => children }));
const mockPlayer = { seek: jest.fn(), resume: jest.fn(), enterFullScreen: jest.fn() };
function MockPlayer({ ref, ...props }: any) {
  const { useImperativeHandle } = jest.requireActual('react');
  const { View } = jest.requireActual('react-native');
  useImperativeHandle(ref, () => mockPlayer);
  return <View testID={props.videoId ? 'youtube' : 'video'} {...props} />;
}
jest.mock('@/platform/video/VideoPlayer', () => ({ VideoPlayer: MockPlayer }));
jest.mock('@/platform/video/YouTubePlayer', () => ({ YouTubePlayer: MockPlayer }));

const START = 'test:id/video_player_play_pause';
const uri = 'https://media.example/squat.mp4';
const poster = <Text>poster</Text>;
const dispatch = jest.fn();
const setToDefault = jest.spyOn(orientation, 'lockToPortrait');

beforeEach(() => {
  jest.useFakeTimers();
  for (const mock of [dispatch, setToDefault, ...Object.values(mockPlayer)]) mock.mockClear();
  jest.spyOn(redux, 'useDispatch').mockReturnValue(dispatch);
  passAs('ios');
});

const passAs = (os: 'ios' | 'android') => {
  jest.replaceProperty(system, 'isIOS', os === 'ios');
  jest.replaceProperty(system, 'isAndroid', os === 'android');
};
const open = (element: ReactElement) => renderIn(element);
const video = () => screen.queryByTestId('video');
/** Calls an event handler of the player. */
const emit = (event: string, ...values: unknown[]) => act(() => video()?.props[event](...values));
const start = () => fireEvent.press(screen.getByTestId(START));
const shown = () => ({
  poster: !!screen.queryByText('poster'),
  start: !!screen.queryByTestId(START),
  player: !!video(),
});

test('a video starts, and shows its poster again at the end', () => {
  open(<VideoInline eventFrom="Exercise" uri={uri} videoPreview={poster} videoType="s3" />);
  expect(shown()).toEqual({ poster: true, start: true, player: false });
  start();
  expect(shown()).toEqual({ poster: false, start: false, player: true });
  const usage = { eventFrom: 'Exercise', videoType: 's3', videoID: uri };
  expect(dispatch.mock.calls).toEqual([[qlUsageThrowEvent(EVENT_ACTION.VIDEO_PLAY, usage)], [hideChatHead()]]);

  emit('onPause');
  expect(dispatch).toHaveBeenLastCalledWith(releaseChatHead());
  expect(shown().poster).toBe(false);
  emit('onPlay');
  emit('onEnd');
  expect(shown()).toEqual({ poster: true, start: true, player: true });
  expect(mockPlayer.seek).toHaveBeenLastCalledWith(0);

  start();
  emit('onError');
  expect(shown()).toEqual({ poster: true, start: false, player: true });
  screen.rerender(<VideoInline uri="https://media.example/lunge.mp4" videoPreview={poster} videoType="s3" />);
  expect(shown().start).toBe(true);
});

test.each([
  { videoType: 'none', uri },
  { videoType: 's3', uri: '' },
  { videoType: 's3', uri: null },
])('a video of type $videoType with "$uri" shows only its poster', (props) => {
  open(<VideoInline {...props} paused={false} videoPreview={poster} />);
  expect(shown()).toEqual({ poster: true, start: false, player: false });
});

test('a parent that controls the video gets each change, and decides whether the video plays', () => {
  const onChangeState = jest.fn();
  const draw = (paused: boolean) => (
    <VideoInline
      onChangeState={onChangeState}
      paused={paused}
      playWithFullScreen
      uri={uri}
      videoPreview={poster}
      videoType="s3"
    />
  );
  open(draw(true));
  start();
  expect(onChangeState).toHaveBeenLastCalledWith({ paused: false, ended: false });
  expect(shown().player).toBe(false);
  screen.rerender(draw(false));
  expect(mockPlayer.enterFullScreen).toHaveBeenCalledTimes(1);

  emit('onEnd');
  expect(onChangeState).toHaveBeenLastCalledWith({ paused: true, ended: true, currentTime: 0 });
  expect(video()?.props.isPaused).toBe(false);
  screen.rerender(draw(true));
  expect(shown()).toEqual({ poster: false, start: false, player: true });
});

test('on Android full screen opens a modal, and the video keeps its position', () => {
  passAs('android');
  open(<VideoInline uri={uri} videoPreview={poster} videoType="s3" />);
  start();
  emit('onProgress', 12);
  const button = () => screen.getByRole('button');
  fireEvent.press(button());
  expect(video()?.props.startAt).toBe(12);
  emit('onProgress', 20);
  expect(setToDefault).not.toHaveBeenCalled();
  fireEvent.press(button());
  expect(video()?.props).toMatchObject({ startAt: 20, isPaused: false });
  expect(setToDefault).toHaveBeenCalledTimes(1);
});

test('a video that plays only in full screen stops when the user leaves full screen', () => {
  passAs('android');
  open(<VideoInline playWithFullScreen uri={uri} videoPreview={poster} videoType="s3" />);
  start();
  emit('onProgress', 12);
  fireEvent.press(screen.getByRole('button'));
  expect(shown()).toEqual({ poster: true, start: true, player: true });
  expect(video()?.props).toMatchObject({ startAt: 0, isPaused: true });
});

test('a looping video plays its local copy, and continues after the headphones were unplugged', async () => {
  const get = jest.spyOn(mediaFileCache, 'get').mockResolvedValue('file:///squat.mp4');
  open(<LoopingVideo preview={poster} uri={uri} />);
  await act(async () => {});
  expect(video()?.props).toMatchObject({ uri: 'file:///squat.mp4', isMuted: true, isPaused: false });
  // The file must be downloaded and its first frame drawn before the poster disappears.
  expect(shown()).toMatchObject({ poster: true, player: true });
  emit('onReady');
  expect(shown()).toMatchObject({ poster: false, player: true });
  for (const round of [1, 2]) {
    emit('onPause');
    // iOS also reports a pause at the end of a round, but then continues by itself.
    expect(video()?.props.isPaused).toBe(false);
    act(() => jest.advanceTimersByTime(100));
    expect(mockPlayer.resume).toHaveBeenCalledTimes(round);
  }
  emit('onPause');
  screen.rerender(<LoopingVideo paused preview={poster} uri={uri} />);
  act(() => jest.advanceTimersByTime(100));
  expect(mockPlayer.resume).toHaveBeenCalledTimes(2);
  emit('onError');
  expect(shown()).toMatchObject({ poster: true, player: false });

  // The file and the error of the previous video don't affect the new one.
  const invalidate = jest.spyOn(mediaFileCache, 'invalidate').mockResolvedValue();
  get.mockRejectedValue(new Error('offline'));
  const lunge = 'https://media.example/lunge.mp4';
  screen.rerender(<LoopingVideo preview={poster} uri={lunge} />);
  await act(async () => {});
  expect(shown()).toMatchObject({ poster: true, player: false });
  expect(invalidate.mock.calls).toEqual([[{ uri: lunge }]]);
});

test.each([
  ['a looping video', <LoopingVideo key="loop" preview={poster} uri={uri} />],
  ['a video in a screen', <VideoInline key="inline" paused={false} uri={uri} />],
  ['a video that fills its screen', <Video key="full" onExit={jest.fn()} paused={false} videoUrl={uri} />],
])('%s pauses while another screen is in front', async (_name, element) => {
  jest.spyOn(mediaFileCache, 'get').mockResolvedValue('file:///squat.mp4');
  const listeners: Record<string, () => void> = {};
  const navigation = {
    isFocused: jest.fn(() => true),
    addListener: (event: string, listener: () => void) => {
      listeners[event] = listener;
      return () => undefined;
    },
  };
  open(<NavigationContext value={navigation as any}>{element}</NavigationContext>);
  await act(async () => {});
  expect(video()?.props.isPaused).toBe(false);
  navigation.isFocused.mockReturnValue(false);
  act(() => listeners.blur());
  expect(video()?.props.isPaused).toBe(true);
});

test('on Android a YouTube video plays over the whole window until it is closed', () => {
  passAs('android');
  const onChangeState = jest.fn();
  open(<YouTubeVideo onChangeState={onChangeState} uri="abc" />);
  expect(screen.queryByTestId('youtube')).toBeNull();
  fireEvent.press(screen.getByText('FULL VIDEO'));
  expect(screen.getByTestId('youtube').props).toMatchObject({ videoId: 'abc', isPaused: false });
  expect(setToDefault).not.toHaveBeenCalled();

  fireEvent.press(screen.getByRole('button'));
  expect(screen.queryByTestId('youtube')).toBeNull();
  screen.getByText('FULL VIDEO');
  expect(onChangeState.mock.calls).toEqual([[{ paused: false }], [{ paused: true }]]);
  expect(setToDefault).toHaveBeenCalledTimes(1);
});

test('a YouTube video that fails shows its poster without a button', () => {
  open(<YouTubeVideo paused={false} uri="abc" />);
  act(() => screen.getByTestId('youtube').props.onError());
  expect(screen.queryByText('FULL VIDEO')).toBeNull();
  screen.rerender(<YouTubeVideo uri="def" />);
  screen.getByText('FULL VIDEO');
});
