import { Image, StyleSheet, View } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { colors } from '@/common/theme/colors';
import { colorTable } from '@/common/theme/colorTable';
import { icons } from '@/common/theme/icons';
import { type WorkoutStatus, workoutStatus } from '@/common/workouts/types';
import { strings } from '@/core/strings/strings';
import { calendarImages } from '@/feature/schedule/calendar/images';
import { Icon } from '@/ui/images/icon/Icon';
import { TEST_ID } from '@/ui/kit/testID/testID';
import Label from '@/ui/text/AnimatedLabel';
import { H4 } from '@/ui/text/Typography';

type Props = {
  name: string;
  /** Missing for the template of a workout. */
  status?: WorkoutStatus;
};

const StatusMark = ({ isDone }: { isDone: boolean }) => (
  <View style={[styles.mark, isDone && styles.done]}>
    {isDone && <Icon color={colors.white} icon={icons.faCheck} size={14} />}
  </View>
);

/** The name and the status of a workout. */
export const PreviewHeader = ({ name, status }: Props) => {
  const { allowTotalRedesign } = useFeatureFlags();
  const isDone = status !== undefined && status !== workoutStatus.scheduled;
  if (allowTotalRedesign) {
    return (
      <View style={styles.header}>
        <StatusMark isDone={isDone} />
        <H4 numberOfLines={1} style={styles.redesignedName} testID={TEST_ID.WORKOUT_PREVIEW.NAME}>
          {name}
        </H4>
      </View>
    );
  }
  const { icon, trackedIcon } = calendarImages.workout;
  return (
    <View style={styles.header}>
      <Image source={isDone ? trackedIcon : icon} style={styles.picture} />
      <View style={styles.texts}>
        <Label numberOfLines={1} style={styles.name} testID={TEST_ID.WORKOUT_PREVIEW.NAME}>
          {name}
        </Label>
        {status && (
          <Label style={styles.status} testID={TEST_ID.WORKOUT_PREVIEW.STATUS}>
            {strings.workoutPreview.status[status]}
          </Label>
        )}
      </View>
    </View>
  );
};

const { gray3, labelTextColor } = colorTable.colors;

const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 64,
    paddingVertical: 12,
    paddingHorizontal: 16,
  },
  texts: { flex: 1 },
  name: { fontSize: 18, lineHeight: 24, fontWeight: '500', color: labelTextColor },
  status: { fontSize: 14, color: gray3 },
  picture: { width: 36, height: 36 },
  redesignedName: { flex: 1 },
  mark: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 24,
    height: 24,
    borderWidth: 2,
    borderRadius: 12,
    borderColor: colors.blue[500],
  },
  done: { backgroundColor: colors.blue[500] },
});
