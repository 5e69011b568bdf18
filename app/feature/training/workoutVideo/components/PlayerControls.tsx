import type { ReactNode } from 'react';
import { Image, type ImageSourcePropType, StyleSheet, useWindowDimensions, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { formatHoursMinutesSecondsTime } from '@/common/dates/timeHelpers';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { videoWorkoutImages } from '@/feature/training/workoutVideo/images';
import { canCast } from '@/platform/cast/cast';
import { system } from '@/platform/system/system';
import { AirPlayButton } from '@/platform/video/AirPlayButton';
import { ImageButton } from '@/ui/buttons/ImageButton';
import { StyledButton } from '@/ui/buttons/StyledButton';
import { Touchable } from '@/ui/buttons/Touchable';
import { navbarImages } from '@/ui/navbar/images';
import { Progress } from '@/ui/slider/Progress';
import AnimatedLabel from '@/ui/text/AnimatedLabel';
import { NumericLabel } from '@/ui/text/NumericLabel';
import { IOSStreamVideoButton } from '@/ui/video/status/IOSStreamVideoButton';

type Props = {
  title: string;
  isPaused: boolean;
  /** In seconds. */
  position: number;
  duration: number;
  /** Missing if the video has no captions. */
  captions?: { areShown: boolean; onToggle: () => void };
  onTogglePause: () => void;
  onSkip: (seconds: number) => void;
  onCast: () => void;
  onClose: () => void;
  /** Called when the user ends the workout. Missing if the player saves no workout. */
  onEnd?: () => void;
  /** Shown above the remaining time. */
  children?: ReactNode;
};

const texts = strings.videoWorkout;
const SKIP = 15;

const SkipButton = ({ icon, label, onPress }: { icon: ImageSourcePropType; label: string; onPress: () => void }) => (
  <Touchable accessibilityLabel={label} hitSlop={12} onPress={onPress} style={styles.skip}>
    <Image source={icon} style={styles.skipIcon} />
    <NumericLabel style={styles.seconds}>{SKIP}</NumericLabel>
  </Touchable>
);

/** The controls on top of a video: close, play on a TV, pause, skip, and the remaining time. */
export const PlayerControls = ({
  title,
  isPaused,
  position,
  duration,
  captions,
  onTogglePause,
  onSkip,
  onCast,
  onClose,
  onEnd,
  children,
}: Props) => {
  const { width } = useWindowDimensions();
  return (
    <SafeAreaView style={styles.layer}>
      <View style={styles.top}>
        <ImageButton
          accessibilityLabel="Close"
          hitSlop={12}
          icon={navbarImages.close}
          onPress={onClose}
          style={styles.white}
        />
        <AnimatedLabel numberOfLines={1} style={styles.title}>
          {title}
        </AnimatedLabel>
        {captions && (
          <ImageButton
            accessibilityLabel={texts.captions}
            accessibilityRole="switch"
            aria-checked={captions.areShown}
            hitSlop={12}
            icon={captions.areShown ? videoWorkoutImages.closeCaptionOn : videoWorkoutImages.closeCaptionOff}
            onPress={captions.onToggle}
            style={styles.white}
          />
        )}
        {system.isIOS && <AirPlayButton activeTint={lightBlue} style={styles.airPlay} tint={white} />}
        {canCast && <IOSStreamVideoButton openGoogleCast={onCast} />}
      </View>
      <View style={styles.middle}>
        <SkipButton icon={videoWorkoutImages.skipBack} label={texts.skipBack} onPress={() => onSkip(-SKIP)} />
        <ImageButton
          accessibilityLabel={isPaused ? texts.play : texts.pause}
          hitSlop={12}
          icon={isPaused ? videoWorkoutImages.play : videoWorkoutImages.pause}
          onPress={onTogglePause}
          style={styles.white}
        />
        <SkipButton icon={videoWorkoutImages.skipAhead} label={texts.skipAhead} onPress={() => onSkip(SKIP)} />
      </View>
      <View style={styles.bottom}>
        {children}
        <View style={styles.row}>
          {duration > 0 && (
            <View>
              <AnimatedLabel style={styles.label}>{texts.remainingTime}</AnimatedLabel>
              <NumericLabel style={styles.remaining}>
                {formatHoursMinutesSecondsTime(Math.max(duration - position, 0))}
              </NumericLabel>
            </View>
          )}
          {onEnd && (
            <StyledButton buttonStyle={styles.end} onPress={onEnd} text={texts.endWorkout} textStyle={styles.endText}>
              <Image source={videoWorkoutImages.stop} style={styles.stop} />
            </StyledButton>
          )}
        </View>
        {duration > 0 && <Progress progress={position / duration} width={width - 2 * PADDING} />}
      </View>
    </SafeAreaView>
  );
};

const { blackWithOpacity, dark, lightBlue, white, workoutVideoTitle } = colorTable.colors;
const PADDING = 20;

const styles = StyleSheet.create({
  layer: { flex: 1, justifyContent: 'space-between', backgroundColor: blackWithOpacity },
  top: { flexDirection: 'row', alignItems: 'center', gap: 20, padding: PADDING },
  white: { tintColor: white },
  title: { flex: 1, fontSize: 17, fontWeight: 'bold', color: workoutVideoTitle },
  airPlay: { width: 28, height: 28 },
  middle: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 40 },
  skip: { alignItems: 'center', justifyContent: 'center' },
  skipIcon: { tintColor: white },
  seconds: { position: 'absolute', fontSize: 14, color: white },
  bottom: { gap: 12, padding: PADDING },
  row: { flexDirection: 'row', alignItems: 'flex-end', justifyContent: 'space-between', gap: 12 },
  label: { fontSize: 13, fontWeight: 'bold', color: workoutVideoTitle },
  remaining: { fontSize: 34, fontWeight: 'bold', fontVariant: ['tabular-nums'], color: white },
  end: { minWidth: 0, paddingHorizontal: 20, backgroundColor: white },
  endText: { color: dark },
  stop: { marginRight: 8, tintColor: dark },
});
