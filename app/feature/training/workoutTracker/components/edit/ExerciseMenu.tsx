import { use } from 'react';
import { StyleSheet } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { icons } from '@/common/theme/icons';
import type { WorkoutExercise } from '@/common/workouts/types';
import { strings } from '@/core/strings/strings';
import { ExerciseListContext } from '@/feature/training/workoutTracker/components/edit/ExerciseListContext';
import { Touchable } from '@/ui/buttons/Touchable';
import { Icon } from '@/ui/images/icon/Icon';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';

/** Opens the menu of an exercise. */
export const ExerciseMenu = ({ exercise }: { exercise: WorkoutExercise }) => {
  const { onSubstitute } = use(ExerciseListContext);
  const { name } = exercise.def;
  return (
    <Touchable
      accessibilityLabel={strings.workoutControls.exerciseOptions(name)}
      onPress={() => onSubstitute(exercise)}
      style={styles.button}
      testID={getTestID(TEST_ID.EXERCISE_ITEM.MENU, name)}
    >
      <Icon color={colorTable.colors.gray3} icon={icons.farEllipsisStrokeVertical} />
    </Touchable>
  );
};

const styles = StyleSheet.create({
  button: { alignItems: 'center', justifyContent: 'center', alignSelf: 'stretch', width: 40 },
});
