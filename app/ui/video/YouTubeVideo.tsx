import { useRef, useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { system } from '@/platform/system/system';
import type { PlayerHandle } from '@/platform/video/types';
import { YouTubePlayer } from '@/platform/video/YouTubePlayer';
import type { CachedSource } from '@/ui/images/ImageCache';
import { AndroidVideoContainer } from '@/ui/video/AndroidVideoContainer';
import { ImagePlaceHolder } from '@/ui/video/ImagePlaceHolder';
import { PlayFullVideoBtn } from '@/ui/video/PlayFullVideoBtn';
import { usePauseWhenCovered, usePlayback } from '@/ui/video/playback';
import { videoHeight } from '@/ui/video/videoHeight';

type Props = {
  /** The id of the YouTube video. */
  uri?: string | null;
  /** The image of the poster. */
  source?: CachedSource | null;
  paused?: boolean;
  onChangeState?: (changes: { paused: boolean }) => void;
  eventFrom?: string;
  style?: StyleProp<ViewStyle>;
};

/** The poster of a YouTube video, with a button that plays the full video. On Android the video plays over the whole window. */
export const YouTubeVideo = ({
  uri,
  source,
  paused: isPauseWanted = true,
  onChangeState,
  eventFrom,
  style = styles.area,
}: Props) => {
  const [paused, setPaused] = useState(isPauseWanted);
  const [wantedBefore, setWantedBefore] = useState(isPauseWanted);
  const [failedUri, setFailedUri] = useState<string>();
  const player = useRef<PlayerHandle>(null);

  if (wantedBefore !== isPauseWanted) {
    setWantedBefore(isPauseWanted);
    setPaused(isPauseWanted);
  }

  const hasFailed = !!uri && failedUri === uri;
  const update = (isPaused: boolean) => {
    setPaused(isPaused);
    onChangeState?.({ paused: isPaused });
  };
  const pause = () => update(true);
  const play = () => update(false);
  usePlayback(!!uri && !paused, { eventFrom, videoType: 'youtube', videoID: uri });
  usePauseWhenCovered(() => !paused && pause());

  return (
    <View style={style}>
      {!!uri && system.isIOS && (
        <View style={styles.player}>
          <YouTubePlayer
            ref={player}
            isPaused={paused}
            onEnd={pause}
            onError={() => {
              setFailedUri(uri);
              pause();
            }}
            onPause={pause}
            onPlay={play}
            playsInline={false}
            videoId={uri}
          />
        </View>
      )}
      {(hasFailed || paused) && <ImagePlaceHolder source={source} />}
      {!!uri && !hasFailed && paused && (
        <PlayFullVideoBtn
          onPress={() => {
            player.current?.seek(0);
            play();
          }}
          videoType="youtube"
        />
      )}
      {!!uri && system.isAndroid && !paused && <AndroidVideoContainer onClose={pause} videoId={uri} />}
    </View>
  );
};

const styles = StyleSheet.create({
  area: { width: '100%', height: videoHeight },
  player: { height: videoHeight },
});
