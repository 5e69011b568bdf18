import { type ReactElement, useEffect, useEffectEvent, useRef, useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { colorTable } from '@/common/theme/colorTable';
import { buildSource } from '@/common/workouts/exercisePictures';
import { reach } from '@/core/server/reach';
import { system } from '@/platform/system/system';
import type { VideoPlayerHandle, VideoPlayerProps } from '@/platform/video/types';
import { VideoPlayer } from '@/platform/video/VideoPlayer';
import { YouTubePlayer } from '@/platform/video/YouTubePlayer';
import { ImageButton } from '@/ui/buttons/ImageButton';
import { TEST_ID } from '@/ui/kit/testID/testID';
import { Modal } from '@/ui/screen/Modal';
import { ImagePlaceHolder } from '@/ui/video/ImagePlaceHolder';
import { videoInlineImages } from '@/ui/video/images';
import { usePauseWhenCovered, usePlayback, useTurningScreen } from '@/ui/video/playback';
import type { ThumbnailMedia, VideoState } from '@/ui/video/types';
import { useControls } from '@/ui/video/useControls';
import { videoHeight } from '@/ui/video/videoHeight';

type Props = {
  /**
   * "youtube" if `uri` is the id of a YouTube video, or "none" to show only the poster. With any other type, `uri` is the
   * address of a file.
   */
  videoType?: string;
  uri?: string | null;
  /** The data for the poster. `mediaSexPreference` selects whether it shows a woman or a man. */
  media?: ThumbnailMedia | null;
  mediaSexPreference?: string;
  /** Replaces the poster. */
  videoPreview?: ReactElement;
  style?: StyleProp<ViewStyle>;
  resizeMode?: VideoPlayerProps['resizeMode'];
  paused?: boolean;
  /**
   * Called when the state of the video changes. If it is given, the parent controls the video, and has to pass the new state
   * back as `paused`.
   */
  onChangeState?: (changes: Partial<VideoState>) => void;
  /** The start button opens the video in full screen. The video stops when the user leaves full screen. */
  playWithFullScreen?: boolean;
  showStartButton?: boolean;
  /** How long the player's controls stay visible after the last touch, in milliseconds. See `useControls`. */
  controlTimeout?: number;
  /** Shows the player's controls before the user touches the video. */
  showOnStart?: boolean;
  /** The video continues when the user leaves the app. */
  playInBackground?: boolean;
  eventFrom?: string;
};

/** A video inside a screen: first a poster with a start button, then the player with its controls. */
export const VideoInline = ({
  videoType,
  uri,
  media,
  mediaSexPreference,
  videoPreview = <ImagePlaceHolder source={buildSource(media, 'hd', mediaSexPreference).source} />,
  style,
  resizeMode,
  paused: isPauseWanted = true,
  onChangeState,
  playWithFullScreen = false,
  showStartButton = true,
  controlTimeout,
  showOnStart,
  playInBackground,
  eventFrom,
}: Props) => {
  const [{ paused, ended, isInserted }, setState] = useState({
    paused: isPauseWanted,
    ended: isPauseWanted,
    /** True after the video has been started once. From then on the player stays mounted. */
    isInserted: !isPauseWanted,
  });
  const [isFullScreen, setFullScreen] = useState(false);
  const [failedUri, setFailedUri] = useState<string>();
  const player = useRef<VideoPlayerHandle>(null);
  const position = useRef(0);
  const opensFullScreen = useRef(false);

  if (onChangeState && paused !== isPauseWanted) {
    setState({ paused: isPauseWanted, ended: isPauseWanted && ended, isInserted: isInserted || !isPauseWanted });
  }

  const isYouTube = videoType === 'youtube';
  const showsVideo = !!uri && videoType !== 'none';
  const isPlaying = showsVideo && isInserted && !paused;
  const hasFailed = !!uri && failedUri === uri;
  const { areShown: hasControls, ...touches } = useControls({ isPlaying, showOnStart, controlTimeout });
  // Opens the player in a modal for full screen on Android, because the app can't control Android's own full-screen view. This
  // works only if the parent doesn't control the video.
  const usesModal = system.isAndroid && !isYouTube && !onChangeState;

  const update = (changes: Partial<VideoState>) => {
    if (onChangeState) return onChangeState(changes);
    setState((now) => ({
      paused: changes.paused ?? now.paused,
      ended: changes.ended ?? now.ended,
      isInserted: now.isInserted || changes.paused === false,
    }));
  };
  const play = () => update({ paused: false, ended: false });
  const stop = () => {
    position.current = 0;
    player.current?.seek(0);
    update({ paused: true, ended: true, currentTime: 0 });
  };
  const fail = () => {
    if (!onChangeState) setFailedUri(uri ?? undefined);
    update({ paused: true, ended: true, error: true });
  };
  const turn = (isFull: boolean) => {
    setFullScreen(isFull);
    update({ fullScreen: isFull });
    if (!isFull && playWithFullScreen) stop();
  };
  const start = () => {
    opensFullScreen.current = playWithFullScreen;
    play();
  };

  usePlayback(isPlaying, { eventFrom, videoType, videoID: uri });
  usePauseWhenCovered(() => isPlaying && update({ paused: true }));
  useTurningScreen(isFullScreen);
  const openFullScreen = useEffectEvent(() => {
    if (!opensFullScreen.current) return;
    opensFullScreen.current = false;
    if (usesModal) turn(true);
    else player.current?.enterFullScreen();
  });
  // Opens full screen in an effect, because the player is mounted only after the render in which `isPlaying` has become true.
  useEffect(() => {
    if (isPlaying) openFullScreen();
  }, [isPlaying]);

  const events = { onPlay: play, onPause: () => update({ paused: true }), onEnd: stop, onError: fail };
  const drawPlayer = (address: string) =>
    isYouTube ? (
      <YouTubePlayer {...events} isPaused={paused} videoId={address} />
    ) : (
      <>
        <VideoPlayer
          {...events}
          ref={player}
          allowsFullScreen={!usesModal}
          hasControls={hasControls}
          isPaused={paused}
          onFullScreen={turn}
          onProgress={(seconds) => {
            position.current = seconds;
          }}
          playsInBackground={playInBackground}
          resizeMode={resizeMode}
          startAt={position.current}
          uri={reach(address)}
        />
        {usesModal && (
          <View style={styles.corner}>
            <ImageButton
              accessibilityLabel="Full screen"
              hitSlop={8}
              icon={videoInlineImages.fullScreen}
              onPress={() => turn(!isFullScreen)}
            />
          </View>
        )}
      </>
    );

  return (
    <View style={[styles.area, style]}>
      {showsVideo &&
        isInserted &&
        (usesModal && isFullScreen ? (
          <Modal onRequestClose={() => turn(false)} supportedOrientations={['portrait', 'landscape']} visible>
            <SafeAreaView style={styles.screen}>
              <View {...touches} style={styles.video}>
                {drawPlayer(uri)}
              </View>
            </SafeAreaView>
          </Modal>
        ) : (
          <View {...touches} style={[StyleSheet.absoluteFill, styles.video]}>
            {drawPlayer(uri)}
          </View>
        ))}
      {(!showsVideo || hasFailed || (paused && ended)) && videoPreview}
      {showsVideo && !hasFailed && paused && ended && showStartButton && (
        <View style={styles.start}>
          <ImageButton
            accessibilityLabel="Play"
            icon={isYouTube ? videoInlineImages.youtubePlay : videoInlineImages.play}
            onPress={start}
            testID={TEST_ID.VIDEO_PLAYER.PLAY_PAUSE}
          />
        </View>
      )}
    </View>
  );
};

const { black, blackWithOpacity } = colorTable.colors;

const styles = StyleSheet.create({
  area: { width: '100%', height: videoHeight, overflow: 'hidden' },
  screen: { flex: 1, backgroundColor: black },
  video: { flex: 1, backgroundColor: black },
  start: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center', pointerEvents: 'box-none' },
  corner: { position: 'absolute', top: 12, right: 12, padding: 8, borderRadius: 8, backgroundColor: blackWithOpacity },
});
