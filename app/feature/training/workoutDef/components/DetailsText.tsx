import { use } from 'react';
import { StyleSheet, View } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { colors } from '@/common/theme/colors';
import { colorTable } from '@/common/theme/colorTable';
import { targetWithDurationText, workoutExerciseDetailsText } from '@/common/workouts/exerciseTexts';
import { type ExerciseDef, RECORD_TYPES, WorkoutType } from '@/common/workouts/types';
import { formatIntervalTimeShort } from '@/common/workouts/workoutTimes';
import { strings } from '@/core/strings/strings';
import { SuperSetContext, WorkoutPreviewContext } from '@/feature/training/workoutDef/components/previewContext';
import { RestIcon } from '@/feature/training/workoutDef/components/RestIcon';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import Label from '@/ui/text/AnimatedLabel';
import { Cp } from '@/ui/text/Typography';

const { restItemMessage, restItemSetsMessage } = strings.workoutControls;

/** Returns the text for the rest after an exercise. Empty within a group, where each rest has its own row. */
const getRestText = (type: WorkoutType, { recordType, restTime, sets = 0 }: ExerciseDef, isGrouped: boolean) => {
  if (isGrouped || !restTime || type !== WorkoutType.WorkoutRegular || recordType === RECORD_TYPES.GENERAL) return '';
  return `${formatIntervalTimeShort(restTime)} ${sets > 1 ? restItemSetsMessage : restItemMessage}`;
};

/** Shows an exercise's sets or duration, its target and the rest after it. */
export const DetailsText = ({ exerciseDef }: { exerciseDef: ExerciseDef }) => {
  const { type, userAge } = use(WorkoutPreviewContext);
  const isGrouped = use(SuperSetContext);
  const { allowTotalRedesign } = useFeatureFlags();
  if (exerciseDef.recordType === RECORD_TYPES.REST) return null;

  const rest = getRestText(type, exerciseDef, isGrouped);
  const testID = getTestID(TEST_ID.EXERCISE_ITEM.TARGET, exerciseDef.name);
  if (allowTotalRedesign) {
    const text = workoutExerciseDetailsText(type, exerciseDef, isGrouped, userAge);
    const all = [text, rest].filter(Boolean).join(', ');
    return all ? (
      <Cp style={styles.text} testID={testID}>
        {all}
      </Cp>
    ) : null;
  }
  const text = targetWithDurationText(type, exerciseDef, isGrouped, userAge);
  return (
    <>
      {text !== '' && (
        <Label style={styles.classicText} testID={testID}>
          {text}
        </Label>
      )}
      {rest !== '' && (
        <View style={styles.rest}>
          <RestIcon color={gray3} size={14} />
          <Label style={styles.classicText}>{rest}</Label>
        </View>
      )}
    </>
  );
};

const { gray3 } = colorTable.colors;

const styles = StyleSheet.create({
  text: { color: colors.neutral[400] },
  classicText: { flexShrink: 1, fontSize: 14, lineHeight: 20, color: gray3 },
  rest: { flexDirection: 'row', alignItems: 'center', gap: 4 },
});
