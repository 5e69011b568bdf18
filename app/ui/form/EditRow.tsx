import { StyleSheet, type TextInputProps } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { InfoRow } from '@/ui/form/InfoRow';
import { InfoTitle } from '@/ui/form/InfoTitle';
import { InfoWrap } from '@/ui/form/InfoWrap';
import { StyledTextInput } from '@/ui/inputs/StyledTextInput';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type Props = Pick<
  TextInputProps,
  | 'autoCapitalize'
  | 'keyboardType'
  | 'maxLength'
  | 'multiline'
  | 'secureTextEntry'
  | 'autoFocus'
  | 'onChangeText'
  | 'onFocus'
  | 'placeholder'
> & {
  title?: string;
  value?: string;
  /** Returns the text that the field shows for the value. */
  formateText?: (value: string) => string;
  valid?: boolean;
  /** Also marks an empty field as invalid. Otherwise an empty field is never marked. */
  required?: boolean;
  editable?: boolean;
  /** Shown after the field. */
  unit?: string;
  wholeNumber?: boolean;
};

/** A label above a text field. The parent must pass the typed text back as `value`, or it doesn't appear. */
export const EditRow = ({
  title,
  value = '',
  formateText = (text) => text,
  valid = true,
  required = false,
  editable = true,
  unit,
  autoCapitalize = 'none',
  maxLength = 10_000,
  multiline,
  ...input
}: Props) => (
  <InfoWrap size={multiline ? InfoWrap.Size.Unbounded : InfoWrap.Size.Small}>
    <InfoRow>
      <InfoTitle error={editable && (required || value !== '') && !valid}>{title}</InfoTitle>
    </InfoRow>
    <InfoRow style={styles.row}>
      <StyledTextInput
        {...input}
        accessibilityLabel={title}
        autoCapitalize={autoCapitalize}
        editable={editable}
        maxLength={maxLength}
        multiline={multiline}
        style={[styles.text, styles.input, multiline && styles.multiline, !editable && styles.locked]}
        testID={getTestID(TEST_ID.LABEL.INPUT, title)}
        value={formateText(value)}
      />
      {!!unit && <AnimatedLabel style={styles.text}>{unit}</AnimatedLabel>}
    </InfoRow>
  </InfoWrap>
);

const styles = StyleSheet.create({
  row: { flexShrink: 1, alignItems: 'center' },
  text: { fontSize: 16, fontWeight: 'normal', color: colorTable.colors.dark },
  input: { flex: 1, minHeight: 37, margin: 0, padding: 0 },
  multiline: { textAlignVertical: 'top' },
  locked: { color: colorTable.colors.grayAluminium },
});
