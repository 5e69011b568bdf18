import { useState } from 'react';
import { Image, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import type { VideoQuality } from '@/common/video/types';
import { extractLoopVideoUri, extractVideoUri } from '@/common/video/videoHelpers';
import { buildSource, buildYoutubeThumb } from '@/common/workouts/exercisePictures';
import type { ExerciseDef } from '@/common/workouts/types';
import { strings } from '@/core/strings/strings';
import AnimatedLabel from '@/ui/text/AnimatedLabel';
import { ImagePlaceHolder } from '@/ui/video/ImagePlaceHolder';
import { LoopingVideo } from '@/ui/video/LoopingVideo';
import { PlayFullVideoBtn } from '@/ui/video/PlayFullVideoBtn';
import { VideoWindow } from '@/ui/video/VideoWindow';
import { videoHeight } from '@/ui/video/videoHeight';
import { YouTubeVideo } from '@/ui/video/YouTubeVideo';

type Props = {
  exercise: Pick<ExerciseDef, 'id' | 'media' | 'videoType' | 'videoUrl' | 'side'>;
  videoQuality: VideoQuality;
  mediaSexPreference?: string;
  /** Replaces the default size of the frame. */
  style?: StyleProp<ViewStyle>;
  resizeMode?: 'cover' | 'contain';
  /** True to show the full video if the exercise has no short clip. */
  autoPlay?: boolean;
  paused?: boolean;
  onChangeState?: (changes: { paused: boolean }) => void;
  eventFrom?: string;
  onEnterFullVideo?: () => void;
  onExitFullVideo?: () => void;
};

/** Shows an exercise as a repeating clip. A button opens the full video. */
export const ExerciseVideo = ({
  exercise: { id, media, videoType = 'none', videoUrl, side },
  videoQuality,
  mediaSexPreference,
  style = styles.frame,
  resizeMode = 'cover',
  autoPlay = false,
  paused,
  onChangeState,
  eventFrom,
  onEnterFullVideo,
  onExitFullVideo,
}: Props) => {
  const [isOpen, setOpen] = useState(false);
  const isOnYouTube = videoType === 'youtube';
  const loop = extractLoopVideoUri(media, mediaSexPreference, videoQuality);
  const full = extractVideoUri(videoQuality, media, mediaSexPreference) ?? (isOnYouTube ? videoUrl : undefined);
  const hasFull = !!full && videoType !== 'none';

  if (hasFull && isOnYouTube) {
    return (
      <YouTubeVideo
        eventFrom={eventFrom}
        onChangeState={onChangeState}
        paused
        source={buildYoutubeThumb(full)}
        style={style}
        uri={full}
      />
    );
  }
  const { source: still, defaultSource } = buildSource(media, 'hd', mediaSexPreference);
  const shown = loop ?? (autoPlay && hasFull ? full : undefined);
  return (
    <View style={style}>
      {shown ? (
        <LoopingVideo
          paused={isOpen || (paused ?? !loop)}
          resizeMode={resizeMode}
          source={still}
          style={StyleSheet.absoluteFill}
          uri={shown}
        />
      ) : (
        <ImagePlaceHolder resizeMode={resizeMode} source={still}>
          {!still && <Image resizeMode={resizeMode} source={defaultSource} style={styles.missing} />}
        </ImagePlaceHolder>
      )}
      {side && (
        <AnimatedLabel style={[styles.side, side !== 'left' && styles.right]}>
          {strings.workoutControls.sides[side].toUpperCase()}
        </AnimatedLabel>
      )}
      {hasFull && (
        <>
          <PlayFullVideoBtn onPress={() => setOpen(true)} videoType={videoType} />
          <VideoWindow
            eventFrom={eventFrom}
            onClose={() => {
              setOpen(false);
              onExitFullVideo?.();
            }}
            oneUrlMode
            onOpen={onEnterFullVideo}
            videoID={id}
            videoUrl={isOpen ? full : undefined}
          />
        </>
      )}
    </View>
  );
};

const { black, white } = colorTable.colors;

const styles = StyleSheet.create({
  frame: { width: '100%', height: videoHeight },
  missing: { width: '100%', height: '100%' },
  side: {
    position: 'absolute',
    right: 0,
    bottom: 0,
    left: 0,
    padding: 12,
    fontSize: 24,
    fontWeight: '700',
    color: white,
    textShadowColor: black,
    textShadowOffset: { width: 0, height: 0 },
    textShadowRadius: 6,
  },
  right: { textAlign: 'right' },
});
