import { useEffect, useRef, useState } from 'react';
import { ActivityIndicator, Dimensions, Image, StyleSheet, View } from 'react-native';
import { SafeAreaView, useSafeAreaInsets } from 'react-native-safe-area-context';
import { colorTable } from '@/common/theme/colorTable';
import * as User from '@/common/user/selectors';
import { getUriByDeviceDimension } from '@/common/video/getUriByDeviceDimension';
import { appConstants } from '@/core/server/constants';
import { reach } from '@/core/server/reach';
import type { RootState } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import { images } from '@/feature/signIn/loginSequence/images';
import type { VideoPlayerHandle } from '@/platform/video/types';
import { VideoPlayer } from '@/platform/video/VideoPlayer';
import { ImageButton } from '@/ui/buttons/ImageButton';
import { buttonIcons } from '@/ui/buttons/images';
import { LinkButton } from '@/ui/buttons/LinkButton';
import { TEST_ID } from '@/ui/kit/testID/testID';
import AnimatedLabel from '@/ui/text/AnimatedLabel';
import { usePauseWhenCovered, usePlayback, useTurningScreen } from '@/ui/video/playback';

/** Returns the address of the introduction video for the current user's role. */
export const getUri = (state: RootState) => {
  const { admin, trainer, client } = appConstants.videoGuide;
  if (User.isOwner(state) || User.isAdmin(state)) return getUriByDeviceDimension(admin);
  return getUriByDeviceDimension(User.isTrainer(state) ? trainer : client);
};

const PHONE = { width: 260, height: 516 };
const VIDEO = { width: 220, height: 392, bottom: 50 };

type Props = {
  uri: string;
  onSkip?: () => void;
  title?: string;
  /** The name of the screen in the usage statistics. */
  eventFrom?: string;
};

/** An introduction video. It is shown inside the image of a phone, and plays in full screen. */
export const Onboarding = ({ uri, onSkip, title = strings.onboarding.title, eventFrom = 'onboarding' }: Props) => {
  // Reads the height only once: turning the device during the full-screen video must not change the size of the phone's image.
  const [height] = useState(() => Dimensions.get('window').height);
  const factor = (height * 0.8) / PHONE.height;
  const scaled = (length: number) => length * factor;
  const insets = useSafeAreaInsets();

  const player = useRef<VideoPlayerHandle>(null);
  const [showVideo, setShowVideo] = useState(false);
  const [state, setState] = useState<'downloading' | 'ready' | 'failed'>('downloading');
  const [isPaused, setPaused] = useState(true);
  const [isFullScreen, setFullScreen] = useState(false);
  usePlayback(!isPaused, { eventFrom });
  usePauseWhenCovered(() => setPaused(true));
  useTurningScreen(isFullScreen);

  useEffect(() => {
    // Loads the player after the zoom animation, which would stutter otherwise.
    const timer = setTimeout(() => setShowVideo(true), 500);
    return () => clearTimeout(timer);
  }, []);

  const leave = () => {
    setPaused(true);
    onSkip?.();
  };
  const place = isFullScreen
    ? { top: insets.top, bottom: insets.bottom, left: 0, right: 0 }
    : {
        width: scaled(VIDEO.width),
        height: scaled(VIDEO.height),
        bottom: scaled(VIDEO.bottom),
        alignSelf: 'center' as const,
      };

  return (
    <View style={styles.screen}>
      <SafeAreaView edges={['top']} style={[styles.heading, { height: height - scaled(PHONE.height) }]}>
        <AnimatedLabel style={styles.title}>{title}</AnimatedLabel>
      </SafeAreaView>
      {!isFullScreen && (
        <Image
          source={images.phone}
          style={[styles.phone, { width: scaled(PHONE.width), height: scaled(PHONE.height) }]}
        />
      )}
      <View style={[styles.video, place]}>
        {showVideo && (
          <VideoPlayer
            ref={player}
            hasControls={isFullScreen}
            isPaused={isPaused}
            onEnd={leave}
            onError={() => {
              setState('failed');
              setPaused(true);
            }}
            onPause={() => setPaused(true)}
            onPlay={() => setPaused(false)}
            onReady={() => {
              player.current?.seek(0);
              setState('ready');
            }}
            uri={reach(uri)}
          />
        )}
        {state === 'downloading' && <ActivityIndicator color={lightBlue} size="large" />}
        {state === 'ready' && isPaused && !isFullScreen && (
          <ImageButton
            accessibilityLabel="Play"
            icon={images.play}
            onPress={() => {
              setFullScreen(true);
              setPaused(false);
            }}
            style={styles.play}
            testID={TEST_ID.LOGIN_SEQ.PLAY_BUTTON}
          />
        )}
        {isFullScreen && (
          <View style={styles.back}>
            <ImageButton
              accessibilityLabel="Close"
              hitSlop={16}
              icon={buttonIcons.closeWithoutCircle}
              onPress={() => {
                setPaused(true);
                setFullScreen(false);
              }}
              style={styles.backIcon}
            />
          </View>
        )}
      </View>
      {!isFullScreen && (
        <SafeAreaView edges={['bottom']} style={styles.skip}>
          <LinkButton
            linkButtonStyle={styles.skipLink}
            linkColors={{ textColor: white }}
            onPress={leave}
            testID={TEST_ID.LOGIN_SEQ.SKIP}
            text={strings.onboarding.skipButton}
            textStyle={styles.skipText}
          />
        </SafeAreaView>
      )}
    </View>
  );
};

const { blackWithOpacity, lightBlue, onBoardingTitle, white } = colorTable.colors;

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: white },
  heading: { alignItems: 'center', justifyContent: 'center', paddingHorizontal: 24 },
  title: { fontSize: 24, fontWeight: '700', textAlign: 'center', color: onBoardingTitle },
  phone: { position: 'absolute', bottom: 0, alignSelf: 'center' },
  video: {
    position: 'absolute',
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    backgroundColor: white,
  },
  play: { width: 80, height: 80 },
  back: { position: 'absolute', top: 12, left: 12, padding: 8, borderRadius: 20, backgroundColor: blackWithOpacity },
  backIcon: { width: 24, height: 24, tintColor: white },
  skip: { position: 'absolute', bottom: 8, alignSelf: 'center' },
  // On devices with a high navigation bar, the link lies over the white video instead of the dark edge of the image.
  skipLink: { paddingHorizontal: 8, borderRadius: 20, backgroundColor: blackWithOpacity },
  skipText: { padding: 8, fontSize: 16, fontWeight: '700' },
});
