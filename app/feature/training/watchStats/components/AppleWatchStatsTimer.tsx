/*
 * Formats the elapsed time of `useTimer` as a clock, in one of two layouts chosen by a feature
 * flag. On mount, the seconds of the first render also go to `WatchBridge`, together with the
 * timestamp of the duration module. After that the display follows `useTimer`, and nothing more is
 * sent.
 */
import { useEffect, useEffectEvent } from 'react';
import { StyleSheet, View } from 'react-native';
import { formatHoursMinutesSecondsTime } from '@/common/dates/timeHelpers';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { colorTable } from '@/common/theme/colorTable';
import type { DurationModule } from '@/common/workouts/durationModule';
import { strings } from '@/core/strings/strings';
import { useTimer } from '@/feature/training/watchStats/useTimer';
import { WatchBridge } from '@/platform/watch/watch';
import Label from '@/ui/text/AnimatedLabel';
import { NumericLabel } from '@/ui/text/NumericLabel';
import { H6, P } from '@/ui/text/Typography';

type Props = { id: number | string; lightMode?: boolean; durationModule?: Pick<DurationModule, 'data'> };

const { time } = strings.workoutWatch;

/** Shows how long the watch has been recording. Also sends this time to the watch once, so that both show the same. */
export const AppleWatchStatsTimer = ({ id, lightMode = false, durationModule }: Props) => {
  const { allowTotalRedesign } = useFeatureFlags();
  // `useTimer` returns milliseconds: 90,400 becomes 90 and 90,500 becomes 91.
  const seconds = Math.round(useTimer(id) / 1000);
  // An effect event reads the props and seconds of the latest render without being a dependency,
  // so the effect below can keep its empty list and run once per mount. If there is no
  // `durationModule` at that moment, nothing is sent.
  const syncWatch = useEffectEvent(() => {
    if (durationModule) WatchBridge.sendTimeSync(durationModule.data().timestamp, seconds);
  });
  useEffect(() => syncWatch(), []);

  const color = lightMode ? dark : white;
  const clock = formatHoursMinutesSecondsTime(seconds);
  // Comes after the hooks, which must run in the same order on every render.
  if (allowTotalRedesign) {
    return (
      <View style={styles.column}>
        <H6 style={{ color }}>{time}</H6>
        <P style={{ color }}>{clock}</P>
      </View>
    );
  }
  return (
    <View style={styles.column}>
      <Label style={styles.label}>{time}</Label>
      <NumericLabel style={[styles.clock, { color }]}>{clock}</NumericLabel>
    </View>
  );
};

const { dark, gray3, white } = colorTable.colors;

const styles = StyleSheet.create({
  column: { alignItems: 'center' },
  label: { fontSize: 13, fontWeight: 'bold', color: gray3 },
  clock: { fontSize: 25, fontVariant: ['tabular-nums'] },
});
