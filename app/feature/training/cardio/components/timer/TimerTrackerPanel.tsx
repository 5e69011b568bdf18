import { useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { formatTime } from '@/common/dates/timeHelpers';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { LockedTimerTrackerPanel } from '@/feature/training/cardio/components/timer/LockedTimerTrackerPanel';
import { toSeconds } from '@/feature/training/cardio/toSeconds';
import { AppleWatchStats } from '@/feature/training/watchStats/components/AppleWatchStats';
import { Touchable } from '@/ui/buttons/Touchable';
import { useSelectContextValue } from '@/ui/kit/contextValue/useContextValue';
import AnimatedLabel from '@/ui/text/AnimatedLabel';
import { timerImages } from '@/ui/timer/panel/images';
import { TimerContext } from '@/ui/timer/TimerContext';
import { TimerState } from '@/ui/timer/types';

const { controls, targetReached, timeLeft } = strings.cardio;

type ControlProps = { name: string; icon: number; onPress: () => void; isMain?: boolean };

const Control = ({ name, icon, onPress, isMain = false }: ControlProps) => (
  <Touchable accessibilityLabel={name} onPress={onPress} style={[styles.control, isMain && styles.main]}>
    <Image source={icon} style={[styles.icon, isMain && styles.mainIcon]} />
  </Touchable>
);

/** Shows how much time is left until the target. */
const TimeLeft = ({ targetTime }: { targetTime: number }) => {
  const seconds = useSelectContextValue(TimerContext, ({ state }) => toSeconds(state.elapsedTime));
  return (
    <AnimatedLabel allowFontScaling={false} style={styles.left}>
      {seconds < targetTime ? `${timeLeft} ${formatTime(targetTime - seconds)}` : targetReached}
    </AnimatedLabel>
  );
};

type Props = {
  onStop: () => void;
  onPause: () => void;
  onResume: () => void;
  /** The id of the activity. */
  id: string;
  /** In seconds. */
  targetTime?: number;
  appleWatchConnected: boolean;
};

/** The controls of the stopwatch. While it is locked, it ignores accidental touches. */
export const TimerTrackerPanel = ({ onStop, onPause, onResume, id, targetTime, appleWatchConnected }: Props) => {
  const { bottom } = useSafeAreaInsets();
  const { allowTotalRedesign } = useFeatureFlags();
  const [isLocked, setLocked] = useState(false);
  const isPaused = useSelectContextValue(TimerContext, ({ state }) => state.state === TimerState.PAUSED);
  return (
    <View style={[styles.panel, allowTotalRedesign && styles.rounded, { paddingBottom: bottom + 16 }]}>
      {appleWatchConnected && <AppleWatchStats id={id} paused={isPaused} />}
      {!!targetTime && <TimeLeft targetTime={targetTime} />}
      <View style={styles.controls}>
        {isLocked ? (
          <LockedTimerTrackerPanel onUnlock={() => setLocked(false)} />
        ) : (
          <>
            <Control icon={timerImages.lock} name={controls.lock} onPress={() => setLocked(true)} />
            {isPaused ? (
              <Control icon={timerImages.resume} isMain name={controls.resume} onPress={onResume} />
            ) : (
              <Control icon={timerImages.pause} isMain name={controls.pause} onPress={onPause} />
            )}
            <Control icon={timerImages.stop} name={controls.stop} onPress={onStop} />
          </>
        )}
      </View>
    </View>
  );
};

const { white, workoutTimerBackground } = colorTable.colors;

const styles = StyleSheet.create({
  panel: { alignItems: 'center', gap: 12, paddingTop: 16, backgroundColor: workoutTimerBackground },
  rounded: { borderTopLeftRadius: 24, borderTopRightRadius: 24 },
  left: { fontSize: 18, fontVariant: ['tabular-nums'], color: white },
  controls: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 40, height: 80 },
  control: { alignItems: 'center', justifyContent: 'center', width: 56, height: 56 },
  main: { width: 76, height: 76, borderRadius: 38, backgroundColor: white },
  icon: { width: 30, height: 30, tintColor: white },
  mainIcon: { width: 38, height: 38, tintColor: workoutTimerBackground },
});
