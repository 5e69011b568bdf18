import { type ReactElement, useEffect, useRef, useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useIsInFront } from '@/common/navigation/useIsInFront';
import { mediaFileCache } from '@/core/files/mediaFileCache';
import { reach } from '@/core/server/reach';
import type { VideoPlayerHandle } from '@/platform/video/types';
import { VideoPlayer } from '@/platform/video/VideoPlayer';
import type { CachedSource } from '@/ui/images/ImageCache';
import { ImagePlaceHolder } from '@/ui/video/ImagePlaceHolder';
import { videoHeight } from '@/ui/video/videoHeight';

type Props = {
  uri: string;
  /** The image that is shown until the video is ready, and if it can't be played. */
  source?: CachedSource | null;
  /** Replaces the image. */
  preview?: ReactElement;
  paused?: boolean;
  style?: StyleProp<ViewStyle>;
  resizeMode?: 'cover' | 'contain';
};

/** A silent video that repeats, like an animated image. It pauses while another screen is in front. */
export const LoopingVideo = ({
  uri,
  source,
  paused = false,
  style = styles.area,
  resizeMode = 'cover',
  preview = <ImagePlaceHolder resizeMode={resizeMode} source={source} />,
}: Props) => {
  // These values contain the `uri` that they belong to, so that old ones are ignored after the `uri` has changed.
  const [file, setFile] = useState<{ uri: string; address: string }>();
  const [readyUri, setReadyUri] = useState<string>();
  const [failedUri, setFailedUri] = useState<string>();
  const isPaused = !useIsInFront() || paused;
  const player = useRef<VideoPlayerHandle>(null);
  const [stops, setStops] = useState(0);

  useEffect(() => {
    let isWanted = true;
    mediaFileCache.get({ uri }).then(
      (address) => isWanted && setFile({ uri, address }),
      () => {
        mediaFileCache.invalidate({ uri });
        if (isWanted) setFailedUri(uri);
      },
    );
    return () => {
      isWanted = false;
    };
  }, [uri]);

  // Continues the video after the phone has paused it. Phones pause every video when the headphones are unplugged, and iOS
  // also after a sound, but this video is silent. iOS also reports a pause each time the video starts again, although it is
  // still playing.
  useEffect(() => {
    if (!stops || isPaused) return;
    const timer = setTimeout(() => player.current?.resume(), 100);
    return () => clearTimeout(timer);
  }, [stops, isPaused]);

  const hasFailed = failedUri === uri;
  return (
    <View style={style}>
      <View style={styles.layer}>
        {file?.uri === uri && !hasFailed && (
          <VideoPlayer
            ref={player}
            isLooping
            isMuted
            isPaused={isPaused}
            onError={() => setFailedUri(uri)}
            onPause={() => setStops((count) => count + 1)}
            onReady={() => setReadyUri(uri)}
            resizeMode={resizeMode}
            uri={reach(file.address)}
          />
        )}
        {(hasFailed || readyUri !== uri) && preview}
      </View>
    </View>
  );
};

const styles = StyleSheet.create({
  area: { width: '100%', height: videoHeight },
  layer: { ...StyleSheet.absoluteFill, overflow: 'hidden', pointerEvents: 'none' },
});
