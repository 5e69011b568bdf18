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
  /** The picture that is shown until the video is there, and in place of one that can't be played. */
  source?: CachedSource | null;
  /** Or what is shown instead of it. */
  preview?: ReactElement;
  paused?: boolean;
  style?: StyleProp<ViewStyle>;
  resizeMode?: 'cover' | 'contain';
};

/** A silent video that plays over and over, as a moving picture. Beneath another screen it stands still. */
export const LoopingVideo = ({
  uri,
  source,
  paused = false,
  style = styles.area,
  resizeMode = 'cover',
  preview = <ImagePlaceHolder resizeMode={resizeMode} source={source} />,
}: Props) => {
  // All of them belong to the address that they were found out for.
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

  // Phones stop everything that plays when the headphones are pulled out, iPhones also after a sound. This goes on, since
  // nobody hears it. At the end of each round an iPhone tells of a stop, too, and has begun the next one by then.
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
