import { useEffect, useEffectEvent, useImperativeHandle, useState } from 'react';
import type { YouTubePlayerProps } from './types';

export const YOUTUBE = 'https://www.youtube-nocookie.com';

/** The address of the embedded player, which only communicates with a page of this `origin`. */
export const playerAddress = ({ videoId, playsInline = true }: YouTubePlayerProps, origin: string) => {
  const settings = { enablejsapi: '1', origin, playsinline: playsInline ? '1' : '0', rel: '0' };
  return `${YOUTUBE}/embed/${encodeURIComponent(videoId)}?${new URLSearchParams(settings)}`;
};

const ENDED = 0;
const PLAYING = 1;
const PAUSED = 2;

/** Controls the embedded player with messages to its page. Returns a function that handles the messages from the page. */
export const useYouTube = (
  { ref, videoId, isPaused, onPlay, onPause, onEnd, onError }: YouTubePlayerProps,
  post: (message: string) => void,
) => {
  const [answering, setAnswering] = useState<string>();
  const isReady = answering === videoId;
  const call = (func: string, ...args: unknown[]) => post(JSON.stringify({ event: 'command', func, args }));

  // The page sends nothing until it knows of a listener, and receives nothing until it has loaded. So repeat this message until
  // it responds.
  const greet = useEffectEvent(() => post(JSON.stringify({ event: 'listening' })));
  useEffect(() => {
    if (isReady) return;
    const timer = setInterval(() => greet(), 250);
    return () => clearInterval(timer);
  }, [isReady]);

  const subscribe = useEffectEvent(() => {
    for (const event of ['onStateChange', 'onError']) call('addEventListener', event);
  });
  useEffect(() => {
    if (isReady) subscribe();
  }, [isReady]);

  const steer = useEffectEvent((func: string) => call(func));
  useEffect(() => {
    if (isReady) steer(isPaused ? 'pauseVideo' : 'playVideo');
  }, [isReady, isPaused]);

  useImperativeHandle(ref, () => ({ seek: (seconds) => call('seekTo', seconds, true) }));

  return (message: unknown) => {
    if (typeof message !== 'string' || !message.startsWith('{')) return;
    const { event, info } = JSON.parse(message);
    setAnswering(videoId);
    if (event === 'onError') onError?.();
    if (event !== 'onStateChange') return;
    if (info === ENDED) onEnd?.();
    if (info === PLAYING && isPaused) onPlay?.();
    if (info === PAUSED && !isPaused) onPause?.();
  };
};
