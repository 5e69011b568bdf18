import { useEffect, useEffectEvent, useRef } from 'react';
import type { YouTubePlayerProps } from './types';
import { playerAddress, useYouTube, YOUTUBE } from './useYouTube';

/** Plays a YouTube video. Fills its parent. */
export const YouTubePlayer = (props: YouTubePlayerProps) => {
  const frame = useRef<HTMLIFrameElement>(null);
  // Sends messages to any origin, because the frame has another origin until YouTube's page has loaded, and would reject
  // messages meant for YouTube.
  const hear = useYouTube(props, (message) => frame.current?.contentWindow?.postMessage(message, '*'));
  const receive = useEffectEvent(({ source, origin, data }: MessageEvent) => {
    if (source === frame.current?.contentWindow && origin === YOUTUBE) hear(data);
  });
  useEffect(() => {
    const listener = (event: MessageEvent) => receive(event);
    window.addEventListener('message', listener);
    return () => window.removeEventListener('message', listener);
  }, []);

  return (
    <iframe
      ref={frame}
      allow="autoplay; encrypted-media; fullscreen"
      src={playerAddress(props, location.origin)}
      style={{ position: 'absolute', inset: 0, width: '100%', height: '100%', border: 0 }}
      title="YouTube video"
    />
  );
};
