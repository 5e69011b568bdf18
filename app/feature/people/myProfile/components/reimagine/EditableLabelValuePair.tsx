import type { ComponentProps } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors } from '@/common/theme/colors';
import { FieldCaption } from '@/feature/people/myProfile/components/reimagine/FieldCaption';
import type { EditRow } from '@/ui/form/EditRow';
import { UnderlineTextInput } from '@/ui/inputs/search/UnderlineTextInput';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import { Cp } from '@/ui/text/Typography';

type Props = ComponentProps<typeof EditRow> & {
  /** Adds space below the row. */
  marginBottom?: boolean;
};

/**
 * A text field with a caption above and a line below. It always shows `value`, so the parent has to pass each typed text back.
 */
export const EditableLabelValuePair = ({
  title,
  value = '',
  unit = '',
  formateText = (text) => text,
  editable = true,
  valid = true,
  required: _,
  autoCapitalize = 'none',
  maxLength = 10_000,
  marginBottom = true,
  ...input
}: Props) => (
  <View style={marginBottom && styles.space}>
    <FieldCaption>{title}</FieldCaption>
    <View style={styles.line}>
      <UnderlineTextInput
        {...input}
        accessibilityLabel={title}
        autoCapitalize={autoCapitalize}
        editable={editable}
        maxLength={maxLength}
        style={[styles.input, !editable && styles.locked, !valid && styles.invalid]}
        testID={getTestID(TEST_ID.LABEL.INPUT, title)}
        value={formateText(value)}
      />
      {unit !== '' && <Cp style={styles.unit}>{unit}</Cp>}
    </View>
  </View>
);

const styles = StyleSheet.create({
  space: { marginBottom: 12 },
  line: { flexDirection: 'row', alignItems: 'center' },
  input: {
    flex: 1,
    minWidth: 0,
    minHeight: 40,
    margin: 0,
    paddingVertical: 8,
    fontSize: 16,
    color: colors.neutral[500],
  },
  locked: { color: colors.neutral[200] },
  invalid: { color: colors.red[400], borderColor: colors.red[400] },
  unit: { marginLeft: 8, color: colors.neutral[400] },
});
