import { StyleSheet, View } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { OptionRow } from '@/feature/training/exerciseLibrary/edit/components/OptionRow';
import type { OptionProps } from '@/feature/training/exerciseLibrary/edit/components/types';
import { LinkButton } from '@/ui/buttons/reimagine/filled/LinkButton';
import { TEST_ID } from '@/ui/kit/testID/testID';
import AnimatedLabel from '@/ui/text/AnimatedLabel';
import { Sp } from '@/ui/text/Typography';

const { edit, options } = strings.manageExercise;
const { INSTRUCTIONS_EDIT_BUTTON, INSTRUCTIONS_TEXT } = TEST_ID.MANAGE_EXERCISE;

export const ExerciseOptionsInstructions = ({ value, onPress, editable }: OptionProps) => {
  const { allowTotalRedesign } = useFeatureFlags();
  const { label } = options.instructions;
  if (!allowTotalRedesign) {
    return (
      <OptionRow caption={label} onEdit={editable ? onPress : undefined} testID={INSTRUCTIONS_EDIT_BUTTON}>
        {!!value && (
          <AnimatedLabel style={[styles.text, !editable && styles.disabled]} testID={INSTRUCTIONS_TEXT}>
            {value}
          </AnimatedLabel>
        )}
      </OptionRow>
    );
  }
  if (!value) return null;
  return (
    <View style={styles.section}>
      {editable && (
        <View style={styles.edit}>
          <LinkButton accessibilityLabel={`${edit} ${label}`} onPress={onPress} variant="sp">
            {edit}
          </LinkButton>
        </View>
      )}
      <Sp>{value}</Sp>
    </View>
  );
};

const { dark, grayAluminium } = colorTable.colors;

const styles = StyleSheet.create({
  text: { marginTop: 4, color: dark, fontSize: 16, lineHeight: 22 },
  disabled: { color: grayAluminium },
  section: { paddingHorizontal: 16, paddingTop: 24 },
  edit: { alignItems: 'flex-end' },
});
