import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { colorTable } from '@/common/theme/colorTable';
import { reach } from '@/core/server/reach';
import { strings } from '@/core/strings/strings';
import { VideoPlayer } from '@/platform/video/VideoPlayer';
import { ImageButton } from '@/ui/buttons/ImageButton';
import { buttonIcons } from '@/ui/buttons/images';
import { linkOnDark } from '@/ui/buttons/linkColors';
import { FullScreenLoader } from '@/ui/loading/FullScreenLoader';
import { InfoBlock, type InfoBlockProps } from '@/ui/nullScreen/InfoBlock';
import { BackHardwareHandler } from '@/ui/screen/BackHardwareHandler';
import { usePauseWhenCovered, usePlayback, useTurningScreen } from '@/ui/video/playback';

export type VideoProps = {
  /** Empty while the caller is still loading the address. */
  videoUrl?: string | null;
  videoID?: number | null;
  /** True if the caller couldn't load the address of the video. */
  hasError?: boolean;
  /** Keeps the first address. Otherwise a newly signed address would start the video again. */
  oneUrlMode?: boolean;
  /** Allows the platform's own full-screen view, in which the video fills the whole screen. */
  toggleResizeModeOnFullscreen?: boolean;
  /** If true, the user has to start the video. */
  paused?: boolean;
  onVideoEnd?: () => void;
  onExit: () => void;
  eventFrom?: string;
};

export const Video = ({
  videoUrl: latestUrl,
  videoID = null,
  hasError = false,
  oneUrlMode = false,
  toggleResizeModeOnFullscreen = false,
  paused: isPausedAtFirst = true,
  onVideoEnd,
  onExit,
  eventFrom = 'fullScreen',
}: VideoProps) => {
  const [isPaused, setPaused] = useState(isPausedAtFirst);
  const [state, setState] = useState<'loading' | 'ready' | 'failed'>('loading');
  const [firstUrl, setFirstUrl] = useState(latestUrl);
  if (!firstUrl && latestUrl) setFirstUrl(latestUrl);
  const videoUrl = oneUrlMode ? firstUrl : latestUrl;
  const [isFullScreen, setFullScreen] = useState(false);
  const hasFailed = hasError || state === 'failed';
  usePlayback(!!videoUrl && !hasFailed && !isPaused, { eventFrom, videoID });
  usePauseWhenCovered(() => setPaused(true));
  useTurningScreen();

  const failure: InfoBlockProps =
    state === 'failed' ? { ...texts, action: () => setState('loading'), actionText: button } : texts;
  const leave = () => {
    onExit();
    return true;
  };
  return (
    <View style={styles.screen}>
      <BackHardwareHandler onBack={leave} />
      {!!videoUrl && !hasFailed && (
        <SafeAreaView style={styles.stage}>
          <View style={styles.stage}>
            <VideoPlayer
              allowsFullScreen={toggleResizeModeOnFullscreen}
              hasControls
              isPaused={isPaused}
              onEnd={() => {
                setPaused(true);
                onVideoEnd?.();
              }}
              onError={() => setState('failed')}
              onFullScreen={setFullScreen}
              onPause={() => setPaused(true)}
              onPlay={() => setPaused(false)}
              onReady={() => setState('ready')}
              resizeMode={isFullScreen ? 'cover' : 'contain'}
              uri={reach(videoUrl)}
            />
          </View>
        </SafeAreaView>
      )}
      <FullScreenLoader inProgress={!hasFailed && state === 'loading'} type={FullScreenLoader.Type.Media} />
      {hasFailed && <InfoBlock {...failure} />}
      <SafeAreaView edges={['top', 'left']} style={styles.corner}>
        <View style={styles.close}>
          <ImageButton
            accessibilityLabel="Close"
            hitSlop={16}
            icon={buttonIcons.closeWithoutCircle}
            onPress={onExit}
            style={styles.icon}
          />
        </View>
      </SafeAreaView>
    </View>
  );
};

const { black, blackWithOpacity, white } = colorTable.colors;

const { button, description, title } = strings.nullScreen.somethingWentWrong;
const texts = {
  linkColors: linkOnDark,
  text: description,
  textStyles: { color: white },
  title,
  titleStyles: { color: white },
};

const styles = StyleSheet.create({
  screen: { ...StyleSheet.absoluteFill, justifyContent: 'center', overflow: 'hidden', backgroundColor: black },
  stage: { flex: 1 },
  corner: { position: 'absolute', top: 0, left: 0 },
  close: { margin: 12, padding: 8, borderRadius: 20, backgroundColor: blackWithOpacity },
  icon: { width: 24, height: 24, tintColor: white },
});
