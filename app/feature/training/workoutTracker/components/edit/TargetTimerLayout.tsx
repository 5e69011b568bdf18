/*
 * Puts a caller's element, the target time as text and a timer button on one line. The time is
 * looked up in the store by the workout and the position of the exercise, so the caller passes no
 * time.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { formatMediumOrShortTime } from '@/common/dates/timeHelpers';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import type { EditListRow } from '@/feature/training/workoutTracker/components/edit/rows';
import { TimerButton } from '@/feature/training/workoutTracker/components/edit/TimerButton';
import { useExercise } from '@/feature/training/workoutTracker/components/edit/useExercise';
import Label from '@/ui/text/AnimatedLabel';

type Props = Pick<EditListRow, 'workoutId' | 'exerciseIndex'> & { leading?: ReactNode };

/**
 * Shows the target time of an exercise and a button that starts a timer for it. If the exercise has no target time,
 * shows only `leading`.
 */
export const TargetTimerLayout = ({ leading, ...place }: Props) => {
  const time = useExercise(place)?.def.targetDetail?.time;
  // A time of 0 is treated like a missing one. If `leading` is missing too, nothing is rendered.
  if (!time) return leading;
  return (
    <View style={styles.line}>
      {leading ?? <View style={styles.blank} />}
      <Label style={styles.text}>{`${strings.workoutControls.goFor} ${formatMediumOrShortTime(time)}`}</Label>
      <TimerButton time={time} />
    </View>
  );
};

/**
 * `blank` stands in for a missing `leading`, so the text then starts 64 points from the left.
 */
const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', height: 40, paddingRight: 12 },
  blank: { width: 64 },
  text: { flex: 1, fontSize: 16, color: colorTable.colors.labelTextColor },
});
