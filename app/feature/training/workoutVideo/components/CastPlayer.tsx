import { type Ref, useEffect, useEffectEvent, useImperativeHandle, useRef } from 'react';
import { StyleSheet } from 'react-native';
import {
  CastButton,
  CastContext,
  CastState,
  MediaPlayerState,
  useCastState,
  useMediaStatus,
  useRemoteMediaClient,
  useStreamPosition,
} from '@/platform/cast/cast';
import { system } from '@/platform/system/system';

export type CastHandle = {
  togglePlayPause: (isPaused: boolean) => void;
  seek: (position: number) => void;
  showCastDialog: () => void;
};

type Props = {
  ref?: Ref<CastHandle>;
  mediaUrl: string;
  title: string;
  thumbnailUrl?: string;
  /** In seconds, like all times here. */
  streamDuration: number;
  currentPosition: number;
  onConnectStatusChange: (isConnected: boolean) => void;
  onPlayStateChange: (isPaused: boolean) => void;
  onPositionChange: (position: number) => void;
  onEnd: () => void;
};

/** Used for requests to the TV, which fail if it was just switched off. The user needs no error message then. */
const ignore = () => undefined;

/** Plays a video on a TV with Google Cast. Renders nothing visible on the phone. */
export const CastPlayer = ({
  ref,
  mediaUrl,
  title,
  thumbnailUrl,
  streamDuration,
  currentPosition,
  onConnectStatusChange,
  onPlayStateChange,
  onPositionChange,
  onEnd,
}: Props) => {
  const client = useRemoteMediaClient();
  const castState = useCastState();
  const mediaStatus = useMediaStatus();
  const streamPosition = useStreamPosition();
  const isConnected = castState === CastState.CONNECTING || castState === CastState.CONNECTED;
  const isPaused = mediaStatus?.playerState === MediaPlayerState.PAUSED;

  const reportConnection = useEffectEvent(onConnectStatusChange);
  useEffect(() => {
    reportConnection(isConnected);
  }, [isConnected]);
  const reportPlaying = useEffectEvent(onPlayStateChange);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the TV reports its state again when another value has changed
  useEffect(() => {
    reportPlaying(isPaused);
  }, [isPaused, mediaStatus]);
  const reportPosition = useEffectEvent(onPositionChange);
  useEffect(() => {
    if (streamPosition) reportPosition(Math.round(streamPosition));
  }, [streamPosition]);

  const reportEnd = useEffectEvent(onEnd);
  const goOn = useEffectEvent(() => client?.seek({ position: currentPosition }).catch(ignore));
  useEffect(() => {
    if (!client) return;
    const listeners = [client.onMediaPlaybackEnded(() => reportEnd()), client.onMediaPlaybackStarted(() => goOn())];
    return () => {
      for (const listener of listeners) listener.remove();
    };
  }, [client]);

  const load = useEffectEvent(() => {
    const images = thumbnailUrl ? [{ url: thumbnailUrl }] : undefined;
    const mediaInfo = { contentUrl: mediaUrl, metadata: { type: 'movie' as const, title, images }, streamDuration };
    client?.loadMedia({ mediaInfo }).catch(ignore);
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: loads the video again for another video or TV
  useEffect(() => load(), [mediaUrl, client]);

  const lastClient = useRef(client);
  lastClient.current = client;
  useEffect(
    () => () => {
      lastClient.current?.stop().catch(ignore);
      CastContext.getSessionManager().endCurrentSession(true).catch(ignore);
      if (system.isIOS) CastContext.getDiscoveryManager().stopDiscovery().catch(ignore);
    },
    [],
  );

  useImperativeHandle(ref, () => ({
    togglePlayPause: (pause) => {
      if (!client || !mediaStatus) return;
      if (pause && !isPaused) client.pause().catch(ignore);
      if (!pause && mediaStatus.playerState !== MediaPlayerState.PLAYING) client.play().catch(ignore);
    },
    seek: (position) => void client?.seek({ position }).catch(ignore),
    showCastDialog: async () => {
      // On an iPhone, start the search for TVs only when the user opens this dialog, because the search needs their
      // permission.
      if (system.isIOS) await CastContext.getDiscoveryManager().startDiscovery().catch(ignore);
      CastContext.showCastDialog().catch(ignore);
    },
  }));

  // Android opens the dialog only if the button is rendered.
  return system.isAndroid ? <CastButton style={styles.button} /> : null;
};

const styles = StyleSheet.create({
  button: { position: 'absolute', top: 0, left: 0, width: 25, height: 25, opacity: 0, pointerEvents: 'none' },
});
