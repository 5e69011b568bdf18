/*
 * Shows the texts that go with a shared workout, in two variants that read the same definition
 * from the store. `WorkoutTitle` lists the name, the length and the number of exercises, and
 * leaves out each part that has no value. `CompletedTitle` puts the name next to a check image and
 * a fixed text. Both use `Name`, which takes its color from the link colors.
 */
import { Image, StyleSheet, View } from 'react-native';
import { formatTime } from '@/common/dates/timeHelpers';
import { colorTable } from '@/common/theme/colorTable';
import { icons } from '@/common/theme/icons';
import type { IconDefinition } from '@/common/theme/types';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { countExercises, getClockTime } from '@/feature/community/messenger/components/cards/workoutSummary';
import { getWorkoutDef } from '@/feature/community/messenger/selectors/cards';
import { calendarImages } from '@/feature/schedule/calendar/images';
import { useLinkColors } from '@/ui/buttons/linkColors';
import { Icon } from '@/ui/images/icon/Icon';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const Name = ({ children }: { children?: string }) => {
  // The color comes from a hook, so it is merged in at render time and can't be part of the static
  // styles below.
  const { textColor } = useLinkColors();
  return <AnimatedLabel style={[styles.name, { color: textColor }]}>{children}</AnimatedLabel>;
};

const Detail = ({ icon, text }: { icon: IconDefinition; text: string }) => (
  <View style={styles.detail}>
    <Icon color={gray} icon={icon} size={13} />
    <AnimatedLabel style={styles.text}>{text}</AnimatedLabel>
  </View>
);

export const WorkoutTitle = ({ workoutId }: { workoutId: number }) => {
  const workout = useAppSelector(getWorkoutDef(workoutId));
  // Nothing is drawn until the definition is in the store, so the two helpers below can rely on
  // having a workout.
  if (!workout) return null;
  // Only video and interval workouts have a length. For other types this is `undefined`, and the
  // `!!` below hides the timer then, as it does for a length of 0.
  const seconds = getClockTime(workout);
  // Rests aren't counted: a list of five entries with two rests gives 3. A list with nothing but
  // rests gives 0, which hides the detail.
  const count = countExercises(workout);
  return (
    <View style={styles.block}>
      {!!workout.name && <Name>{workout.name}</Name>}
      <View style={styles.details}>
        {!!seconds && <Detail icon={icons.farTimer} text={formatTime(seconds, true)} />}
        {count > 0 && <Detail icon={icons.farDumbell} text={strings.messenger.wod.exercises(count)} />}
      </View>
    </View>
  );
};

/** Shown to users who have completed the workout. */
export const CompletedTitle = ({ workoutId }: { workoutId: number }) => {
  // There is no early return here, unlike in `WorkoutTitle`: without a definition the image and
  // the completed text still appear, and only the name stays empty.
  const workout = useAppSelector(getWorkoutDef(workoutId));
  return (
    <View style={[styles.block, styles.completed]}>
      <Image source={calendarImages.workout.trackedIcon} style={styles.done} />
      <View style={styles.texts}>
        <Name>{workout?.name}</Name>
        <AnimatedLabel style={styles.text}>{strings.messenger.wod.completed}</AnimatedLabel>
      </View>
    </View>
  );
};

const { gray } = colorTable.colors;

const styles = StyleSheet.create({
  block: { paddingVertical: 8, paddingHorizontal: 12 },
  completed: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  done: { width: 32, height: 32 },
  texts: { flex: 1 },
  name: { fontSize: 17, fontWeight: 'bold' },
  details: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 30 },
  detail: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  text: { fontSize: 13, color: gray },
});
