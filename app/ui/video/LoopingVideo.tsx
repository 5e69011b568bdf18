import { type ReactElement, useEffect, useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { mediaFileCache } from '@/core/files/mediaFileCache';
import { reach } from '@/core/server/reach';
import { VideoPlayer } from '@/platform/video/VideoPlayer';
import { Image } from '@/ui/image/Image';
import type { CachedSource } from '@/ui/image/ImageCache';
import { ImagePlaceHolder } from '@/ui/video/ImagePlaceHolder';
import { videoHeight } from '@/ui/video/videoHeight';

type Props = {
  uri: string;
  /** The picture that takes the place of a video that can't be played. */
  source?: CachedSource | null;
  /** Or what is to take it. */
  preview?: ReactElement;
  /** The address of a picture to show until the video plays. */
  poster?: string;
  paused?: boolean;
  style?: StyleProp<ViewStyle>;
  resizeMode?: 'cover' | 'contain';
};

/** A silent video that plays over and over, as a moving picture. */
export const LoopingVideo = ({
  uri,
  source,
  preview = <ImagePlaceHolder source={source} />,
  poster,
  paused = false,
  style = styles.area,
  resizeMode = 'cover',
}: Props) => {
  // Both belong to the address that they were found out for.
  const [file, setFile] = useState<{ uri: string; address: string }>();
  const [failedUri, setFailedUri] = useState<string>();
  const [isInterrupted, setInterrupted] = useState(false);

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

  // Phones stop everything that plays when the headphones are pulled out. This goes on, since nobody hears it.
  useEffect(() => {
    if (!isInterrupted) return;
    const timer = setTimeout(() => setInterrupted(false), 200);
    return () => clearTimeout(timer);
  }, [isInterrupted]);

  if (failedUri === uri) return <View style={style}>{preview}</View>;
  return (
    <View style={style}>
      {file?.uri === uri && (
        <View style={styles.player}>
          {poster && <Image resizeMode={resizeMode} source={{ uri: poster }} style={StyleSheet.absoluteFill} />}
          <VideoPlayer
            isLooping
            isMuted
            isPaused={paused || isInterrupted}
            onError={() => setFailedUri(uri)}
            onPause={() => setInterrupted(true)}
            resizeMode={resizeMode}
            uri={reach(file.address)}
          />
        </View>
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  area: { width: '100%', height: videoHeight },
  player: { ...StyleSheet.absoluteFill, overflow: 'hidden', pointerEvents: 'none' },
});
