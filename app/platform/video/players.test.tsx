import { act, render, screen } from '@testing-library/react-native';
import { createRef } from 'react';
import type { PlayerHandle } from './types';
import { VideoPlayer } from './VideoPlayer';
import { YouTubePlayer } from './YouTubePlayer';

const mockListeners: Record<string, (event?: object) => void> = {};
const mockPlayer = {
  playing: false,
  status: 'readyToPlay',
  currentTime: 0,
  play: jest.fn(),
  pause: jest.fn(),
  addListener: (event: string, listener: () => void) => {
    mockListeners[event] = listener;
    return { remove: () => undefined };
  },
};
jest.mock('expo-video', () => ({
  VideoView: 'VideoView',
  useVideoPlayer: (_uri: string, setUp: (player: object) => void) => {
    const { useState } = jest.requireActual('react');
    useState(() => setUp(mockPlayer));
    return mockPlayer;
  },
}));
const mockInject = jest.fn();
jest.mock('react-native-webview', () => ({
  WebView: ({ ref, ...props }: any) => {
    const { useImperativeHandle } = jest.requireActual('react');
    const { View } = jest.requireActual('react-native');
    useImperativeHandle(ref, () => ({ injectJavaScript: mockInject }));
    return <View testID="page" {...props} />;
  },
}));

test('only what the user or the phone does to a video is told, and not that it waits for more of itself', () => {
  const told: string[] = [];
  const draw = (isPaused: boolean) => (
    <VideoPlayer isPaused={isPaused} onPause={() => told.push('pause')} onPlay={() => told.push('play')} uri="a.mp4" />
  );
  const change = (playing: boolean, status = 'readyToPlay') => {
    Object.assign(mockPlayer, { playing, status });
    mockListeners.playingChange();
  };
  render(draw(false));
  expect(mockPlayer.play).toHaveBeenCalledTimes(1);
  change(true);
  change(false, 'loading');
  change(true);
  expect(told).toEqual([]);
  change(false);
  expect(told).toEqual(['pause']);
  screen.rerender(draw(true));
  change(true);
  expect(told).toEqual(['pause', 'play']);
});

test('the player of YouTube is steered by messages, and tells how it goes', () => {
  jest.useFakeTimers();
  const told: string[] = [];
  const player = createRef<PlayerHandle>();
  const draw = (isPaused: boolean) => (
    <YouTubePlayer
      ref={player}
      isPaused={isPaused}
      onEnd={() => told.push('end')}
      onError={() => told.push('error')}
      onPause={() => told.push('pause')}
      videoId={'"><script>'}
    />
  );
  /** What the page is asked to do, since this was last called. */
  const asked = () => {
    const scripts = mockInject.mock.calls.splice(0).map(([script]) => script);
    const messages: any[] = [];
    for (const script of scripts) new Function('tell', script)((message: string) => messages.push(JSON.parse(message)));
    return messages.map(({ event, func, args }) => [func ?? event, ...(args ?? [])]);
  };
  const say = (event: string, info?: number) =>
    act(() => screen.getByTestId('page').props.onMessage({ nativeEvent: { data: JSON.stringify({ event, info }) } }));

  render(draw(false));
  expect(screen.getByTestId('page').props.source.html).toContain('/embed/%22%3E%3Cscript%3E?');
  act(() => jest.advanceTimersByTime(500));
  expect(asked()).toEqual([['listening'], ['listening']]);
  say('onReady');
  expect(asked()).toEqual([['addEventListener', 'onStateChange'], ['addEventListener', 'onError'], ['playVideo']]);
  say('onStateChange', 1);
  say('onStateChange', 2);
  screen.rerender(draw(true));
  say('onStateChange', 0);
  say('onError', 150);
  player.current?.seek(0);
  act(() => jest.advanceTimersByTime(500));
  expect(asked()).toEqual([['pauseVideo'], ['seekTo', 0, true]]);
  expect(told).toEqual(['pause', 'end', 'error']);
});
