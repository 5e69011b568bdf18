import { useEffect, useState } from 'react';
import { Animated, Easing, Image, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { formatClockTime } from '@/common/dates/timeHelpers';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { IntervalStats } from '@/feature/training/intervalWorkout/components/IntervalStats';
import { useSwipeToUnlock } from '@/feature/training/intervalWorkout/components/useSwipeToUnlock';
import { AppleWatchStats } from '@/feature/training/watchStats/components/AppleWatchStats';
import { asButton } from '@/ui/buttons/asButton';
import { Touchable } from '@/ui/buttons/Touchable';
import { animate } from '@/ui/kit/motion/animate';
import AnimatedLabel from '@/ui/text/AnimatedLabel';
import { timerImages } from '@/ui/timer/panel/images';

type ControlProps = { name: string; icon: number; onPress: () => void; disabled?: boolean; isMain?: boolean };

const Control = ({ name, icon, onPress, disabled = false, isMain = false }: ControlProps) => (
  <Touchable
    accessibilityLabel={name}
    disabled={disabled}
    hitSlop={4}
    onPress={onPress}
    style={[styles.control, isMain && styles.main, disabled && styles.disabled]}
  >
    <Image source={icon} style={[styles.icon, isMain && styles.mainIcon]} />
  </Touchable>
);

type Props = {
  onNext: () => void;
  onPrev: () => void;
  onPause: () => void;
  onResume: () => void;
  onStop: () => void;
  onLock: () => void;
  onUnlock: () => void;
  isScreenLocked: boolean;
  isPaused: boolean;
  /** The remaining time of the whole workout, in seconds. */
  remaining: number;
  /** The completed time of the whole workout, in seconds. */
  intervalProgress: number;
  /** The duration of the whole workout, in seconds. */
  total: number;
  /** In percent. */
  completed: number;
  preventPrev: boolean;
  preventNext: boolean;
  disabled: boolean;
  appleWatchConnected: boolean;
  id: number;
};

/** The controls of an interval workout, such as pause and skip. */
export const IntervalTimerPanel = (props: Props) => {
  const { isScreenLocked, isPaused, disabled, id } = props;
  const { bottom } = useSafeAreaInsets();
  const unlock = () => isScreenLocked && props.onUnlock();
  const [paused] = useState(() => new Animated.Value(0));
  useEffect(() => {
    const toValue = Number(isPaused);
    animate(paused, { toValue, duration: 300, easing: Easing.linear, useNativeDriver: true }).start();
  }, [isPaused, paused]);
  const opacity = paused.interpolate({ inputRange: [0, 1], outputRange: [1, 0.4] });

  return (
    <View {...useSwipeToUnlock(unlock)} style={[styles.panel, { paddingBottom: bottom + 16 }]}>
      {props.appleWatchConnected && <AppleWatchStats id={id} paused={isPaused} />}
      <IntervalStats
        completed={props.completed}
        isPaused={isPaused}
        timerProgressText={formatClockTime(props.remaining)}
      />
      <Animated.View style={[styles.track, { opacity }]}>
        <View style={[styles.done, { width: `${(props.intervalProgress / (props.total || 1)) * 100}%` }]} />
      </Animated.View>
      {isScreenLocked ? (
        <UnlockHint onUnlock={unlock} />
      ) : (
        <View style={styles.controls}>
          <Control disabled={disabled} icon={timerImages.lock} name="Lock the screen" onPress={props.onLock} />
          <Control
            disabled={disabled || props.preventPrev}
            icon={timerImages.previous}
            name="Previous exercise"
            onPress={props.onPrev}
          />
          {isPaused ? (
            <Control disabled={disabled} icon={timerImages.resume} isMain name="Resume" onPress={props.onResume} />
          ) : (
            <Control disabled={disabled} icon={timerImages.pause} isMain name="Pause" onPress={props.onPause} />
          )}
          <Control
            disabled={disabled || props.preventNext}
            icon={timerImages.next}
            name="Next exercise"
            onPress={props.onNext}
          />
          <Control disabled={disabled} icon={timerImages.stop} name="Stop" onPress={props.onStop} />
        </View>
      )}
    </View>
  );
};

/**
 * The screen unlocks with a swipe, so that a touch can't unlock it by accident. With a screen reader or a keyboard, this is a
 * button.
 */
const UnlockHint = ({ onUnlock }: { onUnlock: () => void }) => (
  <View {...asButton(onUnlock)} aria-label="Unlock the screen" style={styles.controls}>
    <Image source={timerImages.unlock} style={styles.icon} />
    <AnimatedLabel allowFontScaling={false} style={styles.hint}>
      {strings.workoutInterval.swipeToUnlock}
    </AnimatedLabel>
    <Image source={timerImages.swipe} style={styles.icon} />
  </View>
);

const { darkGray, lightBlue3, white, workoutTimerBackground } = colorTable.colors;

const styles = StyleSheet.create({
  panel: { gap: 12, paddingTop: 12, paddingHorizontal: 16, backgroundColor: workoutTimerBackground },
  track: { height: 4, borderRadius: 2, overflow: 'hidden', backgroundColor: darkGray },
  done: { height: '100%', backgroundColor: lightBlue3 },
  controls: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'center',
    justifyContent: 'space-between',
    width: '100%',
    maxWidth: 400,
    height: 72,
  },
  control: { width: 48, height: 48, alignItems: 'center', justifyContent: 'center' },
  main: { width: 72, height: 72, borderRadius: 36, backgroundColor: white },
  disabled: { opacity: 0.3 },
  icon: { width: 28, height: 28, tintColor: white },
  mainIcon: { width: 36, height: 36, tintColor: workoutTimerBackground },
  hint: { flex: 1, fontSize: 16, fontWeight: '700', letterSpacing: 1, textAlign: 'center', color: white },
});
