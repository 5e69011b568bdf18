import { useEffect, useEffectEvent, useImperativeHandle, useRef } from 'react';
import { useFileAddress } from '@/platform/files/useFileAddress';
import type { VideoPlayerProps } from './types';

/** Plays a video file. Fills its parent. */
export const VideoPlayer = ({
  ref,
  uri: source,
  isPaused,
  startAt = 0,
  isMuted = false,
  isLooping = false,
  hasControls = false,
  playsInBackground = false,
  allowsFullScreen = false,
  resizeMode = 'contain',
  onReady,
  onPlay,
  onPause,
  onEnd,
  onError,
  onProgress,
  onFullScreen,
  showsCaptions,
  onCaptions,
}: VideoPlayerProps) => {
  const uri = useFileAddress(source);
  const element = useRef<HTMLVideoElement>(null);
  const seek = (seconds: number) => {
    if (element.current) element.current.currentTime = seconds;
  };
  const begin = useEffectEvent(() => seek(startAt));
  // biome-ignore lint/correctness/useExhaustiveDependencies: each new video goes to its start position
  useEffect(() => begin(), [uri]);

  const refuse = useEffectEvent(() => onPause?.());
  // biome-ignore lint/correctness/useExhaustiveDependencies: a new video keeps the play state of the last one
  useEffect(() => {
    if (isPaused) element.current?.pause();
    // Browsers refuse to play videos with sound until the user has touched the page.
    else element.current?.play().catch(({ name }) => name === 'NotAllowedError' && refuse());
  }, [isPaused, uri]);

  useEffect(() => {
    if (playsInBackground) return;
    const leave = () => document.hidden && element.current?.pause();
    document.addEventListener('visibilitychange', leave);
    return () => document.removeEventListener('visibilitychange', leave);
  }, [playsInBackground]);

  const turn = useEffectEvent(() => onFullScreen?.(document.fullscreenElement === element.current));
  useEffect(() => {
    const video = element.current;
    const hear = () => turn();
    video?.addEventListener('fullscreenchange', hear);
    return () => video?.removeEventListener('fullscreenchange', hear);
  }, []);

  const reportCaptions = useEffectEvent((areThere: boolean) => onCaptions?.(areThere));
  useEffect(() => {
    const tracks = element.current?.textTracks;
    if (!tracks || showsCaptions === undefined) return;
    const show = () => {
      for (const track of tracks) track.mode = showsCaptions && track === tracks[0] ? 'showing' : 'disabled';
      reportCaptions(tracks.length > 0);
    };
    show();
    tracks.addEventListener('addtrack', show);
    return () => tracks.removeEventListener('addtrack', show);
  }, [showsCaptions]);

  useImperativeHandle(ref, () => ({
    seek,
    resume: () => void element.current?.play().catch(() => undefined),
    enterFullScreen: () => void element.current?.requestFullscreen().catch(() => undefined),
  }));

  return (
    <video
      ref={element}
      controls={hasControls}
      controlsList={allowsFullScreen ? 'nodownload' : 'nodownload nofullscreen'}
      disablePictureInPicture
      loop={isLooping}
      muted={isMuted}
      onEnded={onEnd}
      onError={onError}
      onLoadedData={({ currentTarget: { videoWidth: width, videoHeight: height } }) => onReady?.({ width, height })}
      onPause={({ currentTarget }) => !currentTarget.ended && !isPaused && onPause?.()}
      onPlay={() => isPaused && onPlay?.()}
      onTimeUpdate={({ currentTarget }) => onProgress?.(currentTarget.currentTime)}
      playsInline
      src={uri}
      style={{ position: 'absolute', inset: 0, width: '100%', height: '100%', objectFit: resizeMode }}
    />
  );
};
