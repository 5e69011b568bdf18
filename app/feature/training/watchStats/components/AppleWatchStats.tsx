import { createContext, useEffect, useState } from 'react';
import { Animated, Easing, StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { useWatchStats } from '@/common/watch/useWatch';
import type { DurationModule } from '@/common/workouts/durationModule';
import { ActiveCalories } from '@/feature/training/watchStats/components/ActiveCalories';
import { AppleWatchStatsTimer } from '@/feature/training/watchStats/components/AppleWatchStatsTimer';
import { HeartRateColumn } from '@/feature/training/watchStats/components/HeartRate';
import type { WatchStatsMessage } from '@/platform/watch/types';
import { createContextValue } from '@/ui/kit/contextValue/createContextValue';
import { useCreateContextValue, useSelectContextValue } from '@/ui/kit/contextValue/useContextValue';
import { animate } from '@/ui/kit/motion/animate';

type Props = {
  /** The id of the daily workout or the cardio activity. */
  id: number | string;
  lightMode?: boolean;
  /** True to show the duration next to the values. */
  showTime?: boolean;
  durationModule?: Pick<DurationModule, 'data'>;
  paused?: boolean;
};

// The watch's current values. They are in a context, so that only the components whose value has changed render again.
// The watch sends new values every few seconds.
const StatsContext = createContext(createContextValue<WatchStatsMessage>({}));

const Calories = ({ lightMode }: Pick<Props, 'lightMode'>) => {
  const activeCalories = useSelectContextValue(StatsContext, (stats) => stats.activeCalories);
  return <ActiveCalories activeCalories={activeCalories} lightMode={lightMode} />;
};
const Heart = ({ lightMode }: Pick<Props, 'lightMode'>) => {
  const bpm = useSelectContextValue(StatsContext, (stats) => stats.bpm);
  return <HeartRateColumn bpm={bpm} lightMode={lightMode} />;
};

/** A bar with the current values of the watch. The last values stay visible during a pause, but are dimmed. */
export const AppleWatchStats = ({ id, lightMode = false, showTime = false, durationModule, paused = false }: Props) => {
  const stats = useCreateContextValue<WatchStatsMessage>({});
  useWatchStats(id, stats.setValue);

  const [opacity] = useState(() => new Animated.Value(1));
  useEffect(() => {
    animate(opacity, {
      toValue: paused ? 0.4 : 1,
      duration: 300,
      easing: Easing.linear,
      useNativeDriver: true,
    }).start();
  }, [opacity, paused]);
  return (
    <StatsContext value={stats}>
      <View style={[styles.bar, lightMode && styles.lightBar]}>
        <View style={styles.row}>
          {showTime && (
            <View style={styles.part}>
              <AppleWatchStatsTimer durationModule={durationModule} id={id} lightMode={lightMode} />
            </View>
          )}
          <Animated.View style={[styles.part, { opacity }]}>
            <Calories lightMode={lightMode} />
          </Animated.View>
          <Animated.View style={[styles.part, { opacity }]}>
            <Heart lightMode={lightMode} />
          </Animated.View>
        </View>
      </View>
    </StatsContext>
  );
};

const styles = StyleSheet.create({
  bar: { alignItems: 'center', justifyContent: 'flex-end', height: 64 },
  lightBar: { borderBottomWidth: 1, borderBottomColor: colorTable.colors.gray7 },
  row: { flexDirection: 'row', alignSelf: 'stretch' },
  part: { flex: 1, alignItems: 'center' },
});
