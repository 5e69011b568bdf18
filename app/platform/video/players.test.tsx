/*
 * Tests the phone versions of the video player and the YouTube player. Events go in by emitting on
 * the player that the mocked `createVideoPlayer` returned last, or by calling the page's
 * `onMessage`. Results are read from the callbacks, the spied audio session and the scripts passed
 * to `injectJavaScript`. Within a test the order of steps matters, because later expectations
 * build on the playing state and the call counts left by earlier ones.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { createVideoPlayer } from 'expo-video';
import { createRef } from 'react';
import { audioSession } from '@/platform/audioSession/audioSession';
import type { PlayerHandle } from './types';
import { VideoPlayer } from './VideoPlayer';
import { YouTubePlayer } from './YouTubePlayer';

/** The player that the phone has created for the last video. */
const phone = () => jest.mocked(createVideoPlayer).mock.results.at(-1)?.value;
/**
 * The name must start with `mock`, because Jest moves `jest.mock` above the imports and lets its
 * factory use outer variables only with that prefix.
 */
const mockInject = jest.fn();
jest.mock('react-native-webview', () => ({
  WebView: ({ ref, ...props }: any) => {
    const { useImperativeHandle } = jest.requireActual('react');
    const { View } = jest.requireActual('react-native');
    useImperativeHandle(ref, () => ({ injectJavaScript: mockInject }));
    return <View testID="page" {...props} />;
  },
}));

test('reports when the user or the phone pauses or starts a video, but not when the video is loading', () => {
  const events: string[] = [];
  const draw = (isPaused: boolean) => (
    <VideoPlayer
      isPaused={isPaused}
      onPause={() => events.push('pause')}
      onPlay={() => events.push('play')}
      uri="a.mp4"
    />
  );
  // The event carries no data, so the new state must be on the player before it is emitted.
  const change = (playing: boolean, status = 'readyToPlay') => {
    Object.assign(phone(), { playing, status });
    phone().emit('playingChange');
  };
  render(draw(false));
  expect(phone().play).toHaveBeenCalledTimes(1);
  change(true);
  // A stop while the status is `loading` is a stall, so it must not count as a pause. The same
  // stop with `readyToPlay` below does.
  change(false, 'loading');
  change(true);
  expect(events).toEqual([]);
  change(false);
  expect(events).toEqual(['pause']);
  screen.rerender(draw(true));
  // Playing now contradicts `isPaused`, so it is reported. The earlier starts agreed with the prop
  // and stayed silent.
  change(true);
  expect(events).toEqual(['pause', 'play']);
});

test('a video changes the sound of other apps only while it is heard', () => {
  const giveBack = jest.fn();
  const claim = jest.spyOn(audioSession, 'claim').mockReturnValue(giveBack);
  const restore = jest.spyOn(audioSession, 'restore');
  const draw = (props: object) => <VideoPlayer isPaused={false} uri="a.mp4" {...props} />;
  render(draw({ others: 'duck' }));
  expect([claim.mock.calls, phone().audioMixingMode]).toEqual([[['duck', 'video']], 'duckOthers']);
  // Pausing alone must give the claim back, while the player is still mounted.
  screen.rerender(draw({ others: 'duck', isPaused: true }));
  expect(giveBack).toHaveBeenCalledTimes(1);
  screen.unmount();

  render(draw({ isMuted: true }));
  phone().emit('playingChange');
  // The one claim is from the first render, so the muted video has added none.
  expect([claim.mock.calls.length, phone().audioMixingMode]).toEqual([1, 'mixWithOthers']);
  // The iPhone has lost the audio mode that other sounds had requested.
  expect(restore).toHaveBeenCalledTimes(1);
  jest.restoreAllMocks();
});

test("controls YouTube's player with messages, and reports its events", () => {
  jest.useFakeTimers();
  const events: string[] = [];
  const player = createRef<PlayerHandle>();
  const draw = (isPaused: boolean) => (
    <YouTubePlayer
      ref={player}
      isPaused={isPaused}
      onEnd={() => events.push('end')}
      onError={() => events.push('error')}
      onPause={() => events.push('pause')}
      videoId={'"><script>'}
    />
  );
  /** The commands that the page has received since the last call. */
  const asked = () => {
    // `splice` empties the record, so each call returns only what is new.
    const scripts = mockInject.mock.calls.splice(0).map(([script]) => script);
    const messages: any[] = [];
    // Runs the injected script itself, with `tell` as a function that collects the messages it
    // posts.
    for (const script of scripts) new Function('tell', script)((message: string) => messages.push(JSON.parse(message)));
    // A command is named by `func`, a greeting only by `event`: `seekTo` with the args 0 and true
    // becomes `['seekTo', 0, true]`.
    return messages.map(({ event, func, args }) => [func ?? event, ...(args ?? [])]);
  };
  const say = (event: string, info?: number) =>
    act(() => screen.getByTestId('page').props.onMessage({ nativeEvent: { data: JSON.stringify({ event, info }) } }));

  render(draw(false));
  expect(screen.getByTestId('page').props.source.html).toContain('/embed/%22%3E%3Cscript%3E?');
  // The greeting repeats every 250 ms until the page answers, so 500 ms give two.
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
  // No `listening` is among these, because the first answer has stopped the greetings.
  expect(asked()).toEqual([['pauseVideo'], ['seekTo', 0, true]]);
  expect(events).toEqual(['pause', 'end', 'error']);

  // The system may have ended the page's process while the app was in the background.
  fireEvent(screen.getByTestId('page'), 'contentProcessDidTerminate');
  act(() => jest.advanceTimersByTime(250));
  // The player counts as not ready again, so it greets the new page before it sends commands.
  expect(asked()).toEqual([['listening']]);
});
