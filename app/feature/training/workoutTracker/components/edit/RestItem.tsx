import { use } from 'react';
import { StyleSheet, View } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { colorTable } from '@/common/theme/colorTable';
import { formatIntervalTimeShort } from '@/common/workouts/workoutTimes';
import { strings } from '@/core/strings/strings';
import { ExerciseItemRestTime } from '@/feature/training/workoutDef/components/ExerciseItemRestTime';
import { RestIcon } from '@/feature/training/workoutDef/components/RestIcon';
import { ExerciseListContext } from '@/feature/training/workoutTracker/components/edit/ExerciseListContext';
import { ITEM_HEIGHT } from '@/feature/training/workoutTracker/components/edit/rows';
import { TimerButton, TimerSign } from '@/feature/training/workoutTracker/components/edit/TimerButton';
import { Touchable } from '@/ui/buttons/Touchable';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import { ListDivider } from '@/ui/list/ListDivider';
import Label from '@/ui/text/AnimatedLabel';

type Props = {
  /** In seconds. */
  restTime?: number;
  /** The number of the superset or circuit that contains the rest. 0 if there is none. */
  superSetID: number;
  /** True if the rest is between the sets of an exercise, or between the exercises of a group. */
  inline?: boolean;
  testID?: string;
};

/** A rest, with a timer. */
export const RestItem = ({
  restTime = 0,
  superSetID,
  inline = false,
  testID = TEST_ID.WORKOUT_TRACKER.REST_ITEM,
}: Props) => {
  const { allowTotalRedesign } = useFeatureFlags();
  const { onTimerPress } = use(ExerciseListContext);
  const time = formatIntervalTimeShort(restTime);

  if (allowTotalRedesign) {
    return (
      <Touchable onPress={() => onTimerPress(restTime)} testID={getTestID(testID)}>
        <ExerciseItemRestTime inline={inline} interactable restTime={restTime} superSet={superSetID > 0}>
          <View style={styles.space} />
          <TimerSign text={inline ? time : undefined} />
        </ExerciseItemRestTime>
      </Touchable>
    );
  }
  return (
    <View testID={getTestID(testID)}>
      <View style={styles.row}>
        <View style={styles.icon}>
          <RestIcon color={gray3} />
        </View>
        <Label style={styles.title}>{`${strings.workoutControls.restFor} ${time}`}</Label>
        <TimerButton time={restTime} />
      </View>
      <ListDivider offset={44} />
    </View>
  );
};

const { gray3, labelTextColor } = colorTable.colors;

const styles = StyleSheet.create({
  space: { flex: 1 },
  row: { flexDirection: 'row', alignItems: 'center', height: ITEM_HEIGHT, paddingRight: 12 },
  icon: { alignItems: 'center', width: 44 },
  title: { flex: 1, fontSize: 16, color: labelTextColor },
});
