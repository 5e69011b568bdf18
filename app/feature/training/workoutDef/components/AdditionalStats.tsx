import { StyleSheet, View } from 'react-native';
import { getFormatTimeOnly } from '@/common/dates/dateHelpers';
import { formatTime } from '@/common/dates/timeHelpers';
import { colorTable } from '@/common/theme/colorTable';
import type { DailyWorkout } from '@/common/workouts/types';
import { strings } from '@/core/strings/strings';
import { ListDivider } from '@/ui/list/ListDivider';
import Label from '@/ui/text/AnimatedLabel';

const texts = strings.workoutPreview;

type Props = Pick<DailyWorkout, 'trackingStats' | 'startTime' | 'workDuration'> & { withTopDivider: boolean };

/** Shows the time and the duration of a workout, and the values from the watch. */
export const AdditionalStats = ({ trackingStats, startTime, workDuration, withTopDivider }: Props) => {
  const { avgHeartRate, maxHeartRate, activeCalories } = trackingStats?.stats ?? {};
  const rows = [
    [texts.start, startTime && getFormatTimeOnly(startTime, true)],
    [texts.completedIn, workDuration && formatTime(workDuration, true)],
    [texts.averageHeartRate, avgHeartRate && texts.heartRate(Math.round(avgHeartRate))],
    [texts.maxHeartRate, maxHeartRate && texts.heartRate(Math.round(maxHeartRate))],
    [texts.energy, activeCalories && texts.calories(Math.round(activeCalories))],
  ].filter(([, value]) => value);
  if (!rows.length) return null;
  return (
    <>
      {withTopDivider && <ListDivider />}
      <View style={styles.rows}>
        {rows.map(([label, value]) => (
          <View key={label} style={styles.row}>
            <Label style={styles.label}>{label}</Label>
            <Label style={styles.value}>{value}</Label>
          </View>
        ))}
      </View>
    </>
  );
};

const { gray3, labelTextColor } = colorTable.colors;

const styles = StyleSheet.create({
  rows: { gap: 8, paddingVertical: 12, paddingHorizontal: 16 },
  row: { flexDirection: 'row', justifyContent: 'space-between' },
  label: { fontSize: 15, color: gray3 },
  value: { fontSize: 15, fontWeight: '500', color: labelTextColor },
});
