import { use } from 'react';
import { StyleSheet, View } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { icons } from '@/common/theme/icons';
import { useTheme } from '@/common/theme/theme';
import { WorkoutType } from '@/common/workouts/types';
import { strings } from '@/core/strings/strings';
import { ExerciseListContext } from '@/feature/training/workoutTracker/components/edit/ExerciseListContext';
import { LinkButton } from '@/ui/buttons/LinkButton';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { ButtonStyles } from '@/ui/buttons/reimagine/filled/buttonStyles';
import { FilledButton } from '@/ui/buttons/reimagine/filled/FilledButton';
import { LinkButton as XolLinkButton } from '@/ui/buttons/reimagine/filled/LinkButton';
import { Icon } from '@/ui/images/icon/Icon';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import { ListDivider } from '@/ui/list/ListDivider';
import { getButtonLinkTextColor } from '@/ui/navbar/themeColorGetters';

const { insertExercise } = strings.workoutControls;
const { save } = strings.buttons;

const InsertExerciseButton = ({ onPress }: { onPress: () => void }) => {
  const { allowTotalRedesign } = useFeatureFlags();
  const color = getButtonLinkTextColor(useTheme());
  return allowTotalRedesign ? (
    <XolLinkButton iconSize={24} leadingIcon={icons.qmKettleBell} onPress={onPress} variant="h5">
      {insertExercise}
    </XolLinkButton>
  ) : (
    <LinkButton
      icon={<Icon color={color} icon={icons.farCirclePlus} />}
      linkButtonStyle={styles.insert}
      onPress={onPress}
      text={insertExercise.toUpperCase()}
      textStyle={styles.insertText}
    />
  );
};

const SaveButton = ({ onPress }: { onPress: () => void }) => {
  const { allowTotalRedesign } = useFeatureFlags();
  const testID = TEST_ID.WORKOUT_TRACKER.SAVE;
  return allowTotalRedesign ? (
    <FilledButton onPress={onPress} size={ButtonStyles.Sizes.ExtraLarge} testID={getTestID(testID)}>
      {save}
    </FilledButton>
  ) : (
    <PrimaryButton onPress={onPress} testID={testID} text={save.toUpperCase()} />
  );
};

/** The buttons below the exercises. Exercises can't be added to an interval workout. */
export const ListFooter = ({ type }: { type: WorkoutType }) => {
  const { onInsertExercise, onSave } = use(ExerciseListContext);
  return (
    <>
      {type !== WorkoutType.WorkoutInterval && (
        <>
          <View style={styles.button}>
            <InsertExerciseButton onPress={onInsertExercise} />
          </View>
          <ListDivider />
        </>
      )}
      <View style={[styles.button, styles.save]}>
        <SaveButton onPress={onSave} />
      </View>
    </>
  );
};

const styles = StyleSheet.create({
  button: { alignItems: 'center', justifyContent: 'center', minHeight: 64 },
  insert: { gap: 8, minHeight: 48 },
  insertText: { fontSize: 15, fontWeight: '500' },
  save: { paddingVertical: 24 },
});
