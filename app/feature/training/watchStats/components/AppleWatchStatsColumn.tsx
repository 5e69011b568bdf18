/*
 * Shows the calories, the heart rate and, with `showTime`, the recording time that the watch
 * reports. `useWatchStats` is given the state setter, so the messages for this `id` become the
 * state directly, and each render hands the values on to `ActiveCalories` and `HeartRateRow`.
 * Nothing is counted here between two messages.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { formatHoursMinutesSecondsTime } from '@/common/dates/timeHelpers';
import { colorTable } from '@/common/theme/colorTable';
import { useWatchStats } from '@/common/watch/useWatch';
import { strings } from '@/core/strings/strings';
import { ActiveCalories } from '@/feature/training/watchStats/components/ActiveCalories';
import { HeartRateRow } from '@/feature/training/watchStats/components/HeartRate';
import { shadow } from '@/feature/training/watchStats/components/shadow';
import type { WatchStatsMessage } from '@/platform/watch/types';
import Label from '@/ui/text/AnimatedLabel';
import { NumericLabel } from '@/ui/text/NumericLabel';

type Props = { id: number | string; lightMode?: boolean; showTime?: boolean };

/** The current values of the watch, in a column next to a video. */
export const AppleWatchStatsColumn = ({ id, lightMode = false, showTime = false }: Props) => {
  // The empty object stands for the time before the first message: all three values are undefined,
  // so the time and the heart rate show "-". Setting the state replaces the whole object, so a
  // value that a message leaves out becomes undefined again.
  const [{ activeCalories, bpm, time }, setStats] = useState<WatchStatsMessage>({});
  useWatchStats(id, setStats);
  // `Number.isFinite` lets a time of 0 through as a real value. A plain truth test would show "-"
  // for it.
  return (
    <View style={[styles.column, lightMode && styles.light]}>
      {showTime && (
        <View style={styles.time}>
          <Label style={[styles.label, shadow]}>{strings.workoutWatch.time}</Label>
          <NumericLabel style={[styles.clock, lightMode && styles.onLight]}>
            {Number.isFinite(time) ? formatHoursMinutesSecondsTime(time) : '-'}
          </NumericLabel>
        </View>
      )}
      <ActiveCalories activeCalories={activeCalories} lightMode={lightMode} withShadow />
      <HeartRateRow bpm={bpm} lightMode={lightMode} />
    </View>
  );
};

const { dark, gray7, white, workoutVideoTitle } = colorTable.colors;

const styles = StyleSheet.create({
  column: { flex: 1, alignItems: 'center', gap: 8, maxWidth: 75 },
  light: { borderBottomWidth: 1, borderBottomColor: gray7 },
  time: { alignItems: 'center' },
  label: { fontSize: 13, fontWeight: 'bold', color: workoutVideoTitle },
  clock: { fontSize: 28, fontWeight: 'bold', fontVariant: ['tabular-nums'], color: white },
  onLight: { color: dark },
});
