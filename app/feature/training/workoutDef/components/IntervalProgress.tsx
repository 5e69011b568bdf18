import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import type { DailyWorkout } from '@/common/workouts/types';
import { intervalProgress } from '@/common/workouts/workoutTimes';
import Label from '@/ui/text/AnimatedLabel';

/** A progress bar that shows how much of an interval workout is completed. */
export const IntervalProgress = (workout: Pick<DailyWorkout, 'intervalProgress' | 'exercises'>) => {
  const percent = intervalProgress(workout);
  return (
    <View style={styles.gauge}>
      <View style={[styles.fill, { right: 100 - percent }]} />
      <Label style={styles.text}>{`${percent}%`}</Label>
    </View>
  );
};

const { grayAluminium, labelTextColor } = colorTable.colors;

const styles = StyleSheet.create({
  gauge: {
    width: 101,
    marginBottom: 12,
    marginLeft: 16,
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: 6,
    borderColor: grayAluminium,
    overflow: 'hidden',
  },
  fill: { position: 'absolute', top: 0, bottom: 0, left: 0, backgroundColor: grayAluminium, opacity: 0.35 },
  text: { fontSize: 11, lineHeight: 16, textAlign: 'center', color: labelTextColor },
});
