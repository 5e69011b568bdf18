import { useSyncExternalStore } from 'react';
import { sandbox } from '@/platform/sandbox/sandbox';

/* Browsers can't find TVs. The sandbox simulates one that plays sound but shows no picture. The cast dialog connects and
   disconnects it. */

export const CastState = {
  NO_DEVICES_AVAILABLE: 'noDevicesAvailable',
  NOT_CONNECTED: 'notConnected',
  CONNECTING: 'connecting',
  CONNECTED: 'connected',
} as const;
type CastState = (typeof CastState)[keyof typeof CastState];

export const MediaPlayerState = { IDLE: 'idle', PAUSED: 'paused', PLAYING: 'playing' } as const;

export const canCast = sandbox !== undefined;

const tv = document.createElement('video');
let state: CastState = sandbox ? CastState.NOT_CONNECTED : CastState.NO_DEVICES_AVAILABLE;
const isConnected = () => state === CastState.CONNECTED;

const listen = (event: string, listener: () => void) => {
  tv.addEventListener(event, listener);
  return { remove: () => tv.removeEventListener(event, listener) };
};
const subscribe = (listener: () => void) => {
  const subscriptions = ['connection', 'play', 'pause', 'emptied', 'timeupdate'].map((event) =>
    listen(event, listener),
  );
  return () => {
    for (const subscription of subscriptions) subscription.remove();
  };
};

const setState = (next: CastState) => {
  state = next;
  tv.dispatchEvent(new Event('connection'));
};
const connect = () => {
  setState(CastState.CONNECTING);
  setTimeout(() => state === CastState.CONNECTING && setState(CastState.CONNECTED), 1000);
};

const client = {
  loadMedia: ({ mediaInfo }: { mediaInfo: { contentUrl: string } }) => {
    tv.src = mediaInfo.contentUrl;
    return tv.play();
  },
  play: () => tv.play(),
  pause: async () => tv.pause(),
  stop: async () => {
    tv.removeAttribute('src');
    tv.load();
  },
  seek: async ({ position }: { position: number }) => {
    tv.currentTime = position;
  },
  onMediaPlaybackStarted: (listener: () => void) => listen('loadeddata', listener),
  onMediaPlaybackEnded: (listener: () => void) => listen('ended', listener),
};

const disconnect = async () => {
  await client.stop();
  setState(CastState.NOT_CONNECTED);
};

const paused = { playerState: MediaPlayerState.PAUSED };
const playing = { playerState: MediaPlayerState.PLAYING };

export const useCastState = () => useSyncExternalStore(subscribe, () => state);
export const useRemoteMediaClient = () => useSyncExternalStore(subscribe, () => (isConnected() ? client : null));
export const useMediaStatus = () =>
  useSyncExternalStore(subscribe, () => {
    if (!tv.src) return null;
    return tv.paused ? paused : playing;
  });
export const useStreamPosition = () =>
  useSyncExternalStore(subscribe, () => (tv.src ? Math.floor(tv.currentTime) : null));

export const CastContext = {
  getSessionManager: () => ({ endCurrentSession: disconnect }),
  getDiscoveryManager: () => ({ startDiscovery: async () => undefined, stopDiscovery: async () => undefined }),
  showCastDialog: async () => {
    if (state === CastState.NO_DEVICES_AVAILABLE) return false;
    if (state === CastState.NOT_CONNECTED) connect();
    else disconnect();
    return true;
  },
};

/** Renders nothing: only Android needs the native button, to open the dialog with the list of TVs. */
export const CastButton = () => null;
