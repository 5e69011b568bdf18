import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useFileAddress } from '@/platform/files/useFileAddress';
import type { VideoPlayerHandle } from '@/platform/video/types';
import { VideoPlayer } from '@/platform/video/VideoPlayer';
import { ImageButton } from '@/ui/buttons/ImageButton';
import { cameraControlsImages } from '@/ui/camera/controls/images';
import type { VideoState } from '@/ui/video/types';

type Props = {
  uri: string;
  playVideo: boolean;
  /** Called when the video pauses or resumes, unless the parent caused this by changing `playVideo`. */
  onChangeState: (changes: Pick<VideoState, 'paused'>) => void;
  onPlayVideo: () => void;
  showPlayButton: boolean;
  onBack: () => void;
};

/** Plays a recorded video before the user decides to use it. */
export const VideoPreview = ({ uri, playVideo, onChangeState, onPlayVideo, showPlayButton, onBack }: Props) => {
  const player = useRef<VideoPlayerHandle>(null);
  const address = useFileAddress(uri);
  const { top, left } = useSafeAreaInsets();

  const finish = () => {
    player.current?.seek(0);
    onChangeState({ paused: true });
  };
  return (
    <View style={StyleSheet.absoluteFill}>
      {address && (
        <VideoPlayer
          isPaused={!playVideo}
          onEnd={finish}
          onPause={() => onChangeState({ paused: true })}
          onPlay={() => onChangeState({ paused: false })}
          ref={player}
          uri={address}
        />
      )}
      {showPlayButton ? (
        <View style={styles.middle}>
          <ImageButton
            accessibilityLabel="Play"
            icon={cameraControlsImages.play}
            onPress={onPlayVideo}
            style={styles.play}
            testID="camera_play_video"
          />
        </View>
      ) : (
        <View style={[styles.corner, { top: top + 12, left: left + 16 }]}>
          <ImageButton
            accessibilityLabel="Back"
            hitSlop={12}
            icon={cameraControlsImages.back}
            onPress={onBack}
            style={styles.back}
            testID="camera_preview_back"
          />
        </View>
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  middle: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  play: { width: 74, height: 74 },
  corner: { position: 'absolute' },
  back: { width: 28, height: 28 },
});
