import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { strings } from '@/core/strings/strings';
import { planTabImages } from '@/feature/training/programs/images';
import { workoutBuilderAddWorkoutDef } from '@/feature/training/workoutBuilder/actions';
import { Types, type WorkoutKind } from '@/feature/training/workoutBuilder/types';
import { openImportMasterProgram, openImportMasterWorkouts } from '@/feature/training/workoutLibrary/importing/actions';
import { ImportTypes } from '@/feature/training/workoutLibrary/importing/types';
import { LinkButton } from '@/ui/buttons/LinkButton';
import { alertPrompt } from '@/ui/dialogs/alertPrompt';
import { useActionSheet } from '@/ui/sheets/action/ActionSheetProvider';
import { buildActionSheet } from '@/ui/sheets/action/buildActionSheet';

const { dialogs, moreMenu, trainingPlanStrings: texts, workoutBuilder } = strings;

/** Links to add workouts to a phase of the client's own program. */
export const AddWorkoutLinks = ({ planID }: { planID: number }) => {
  const dispatch = useDispatch();
  const showActionSheet = useActionSheet();

  /** Asks for a name for the new workout. If the server refuses the name, asks again with the same text. */
  const build = (type: WorkoutKind, typed = '') =>
    alertPrompt.prompt(
      workoutBuilder.dialog.title,
      null,
      [
        { text: dialogs.cancel, style: 'cancel' },
        {
          text: dialogs.build,
          disableAble: true,
          onPress: (text) => {
            const onRefused = () => build(type, text);
            dispatch(workoutBuilderAddWorkoutDef({ type, name: text.trim(), trainingPlanID: planID, onRefused }));
          },
        },
      ],
      { defaultValue: typed },
    );
  const kinds = Object.entries(Types).map(([option, type]) => ({ option, action: () => build(type) }));
  const addWorkout = buildActionSheet(
    [...kinds, { option: moreMenu.cancel }],
    showActionSheet,
    workoutBuilder.actionSheet.title,
  );
  const importWorkouts = buildActionSheet(
    [
      { option: ImportTypes.masterWorkouts, action: () => dispatch(openImportMasterWorkouts(planID)) },
      { option: ImportTypes.masterProgram, action: () => dispatch(openImportMasterProgram(planID)) },
      { option: moreMenu.cancel },
    ],
    showActionSheet,
    workoutBuilder.importActionSheet.title,
  );
  return (
    <View style={styles.links}>
      <LinkButton onPress={addWorkout} text={texts.addNewWorkout} textStyle={styles.text} />
      <LinkButton
        icon={planTabImages.importFrom}
        iconStyle={styles.icon}
        onPress={importWorkouts}
        text={texts.import}
        textStyle={styles.text}
      />
    </View>
  );
};

const styles = StyleSheet.create({
  links: { minHeight: 48, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-around', padding: 8 },
  text: { fontWeight: 'bold' },
  icon: { width: 16, height: 16, marginRight: 6 },
});
