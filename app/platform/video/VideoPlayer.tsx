import { useEventListener } from 'expo';
import { type SubtitleTrack, useVideoPlayer, VideoView } from 'expo-video';
import { useEffect, useEffectEvent, useImperativeHandle, useRef } from 'react';
import { StyleSheet } from 'react-native';
import { audioSession } from '@/platform/audioSession/audioSession';
import { addressOf } from '@/platform/files/files';
import { system } from '@/platform/system/system';
import type { VideoPlayerProps } from './types';

// On Android, music that a video has stopped doesn't start again by itself. So the music only gets quieter there.
const mixingModes = {
  stop: system.isAndroid ? 'duckOthers' : 'auto',
  duck: 'duckOthers',
  mix: 'mixWithOthers',
} as const;

/** Plays a video file. Fills its parent. */
export const VideoPlayer = ({
  ref,
  uri,
  isPaused,
  startAt = 0,
  isMuted = false,
  others = 'stop',
  isLooping = false,
  hasControls = false,
  playsInBackground = false,
  allowsFullScreen = false,
  resizeMode,
  onReady,
  onPlay,
  onPause,
  onEnd,
  onError,
  onProgress,
  onFullScreen,
  showsCaptions,
  onCaptions,
  onAirPlay,
}: VideoPlayerProps) => {
  const view = useRef<VideoView>(null);
  const player = useVideoPlayer(addressOf(uri), (made) => {
    made.loop = isLooping;
    made.muted = isMuted;
    made.staysActiveInBackground = playsInBackground;
    made.audioMixingMode = mixingModes[isMuted ? 'mix' : others];
    made.timeUpdateEventInterval = onProgress ? 0.25 : 0;
    made.currentTime = startAt;
  });

  const isHeard = !isPaused && !isMuted;
  useEffect(() => (isHeard ? audioSession.claim(others, 'video') : undefined), [isHeard, others]);
  useEffect(() => {
    if (isPaused) player.pause();
    else player.play();
  }, [player, isPaused]);

  const showCaptions = useEffectEvent((tracks: SubtitleTrack[]) => {
    if (showsCaptions !== undefined) player.subtitleTrack = showsCaptions ? (tracks[0] ?? null) : null;
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: only the player and the choice change the captions
  useEffect(() => showCaptions(player.availableSubtitleTracks), [player, showsCaptions]);

  useImperativeHandle(ref, () => ({
    seek: (seconds) => {
      player.currentTime = seconds;
    },
    resume: () => player.play(),
    enterFullScreen: () => void view.current?.enterFullscreen(),
  }));

  useEventListener(player, 'playingChange', () => {
    // An iPhone's silent video makes the music of other apps louder again, even while the app is speaking. So restore the audio
    // mode.
    if (isMuted) audioSession.restore();
    // Don't report a pause while the video is still loading: it isn't playing then, but nobody has paused it.
    const isStopped = !player.playing && player.status === 'readyToPlay';
    if (player.playing && isPaused) onPlay?.();
    if (isStopped && !isPaused) onPause?.();
  });
  useEventListener(player, 'playToEnd', () => onEnd?.());
  useEventListener(player, 'timeUpdate', ({ currentTime }) => onProgress?.(currentTime));
  useEventListener(player, 'availableSubtitleTracksChange', ({ availableSubtitleTracks }) => {
    onCaptions?.(availableSubtitleTracks.length > 0);
    showCaptions(availableSubtitleTracks);
  });
  useEventListener(player, 'isExternalPlaybackActiveChange', (change) => onAirPlay?.(change.isExternalPlaybackActive));
  useEventListener(player, 'statusChange', ({ status }) => status === 'error' && onError?.());

  return (
    <VideoView
      ref={view}
      contentFit={resizeMode}
      fullscreenOptions={{ enable: allowsFullScreen }}
      nativeControls={hasControls}
      onFirstFrameRender={() => onReady?.(player.videoTrack?.size)}
      onFullscreenEnter={() => onFullScreen?.(true)}
      onFullscreenExit={() => onFullScreen?.(false)}
      player={player}
      style={StyleSheet.absoluteFill}
    />
  );
};
