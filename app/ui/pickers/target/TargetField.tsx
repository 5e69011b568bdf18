import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { StyledTextInput } from '@/ui/inputs/StyledTextInput';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

export const PickerTitle = ({ children }: { children: string }) => (
  <AnimatedLabel style={styles.title}>{children}</AnimatedLabel>
);

type Props = {
  label: string;
  value: string;
  onChangeText: (text: string) => void;
  width: number;
  maxLength?: number;
  autoFocus?: boolean;
  /**
   * For a field in which the user enters words instead of a number. It has no label, because the title of the page already
   * says what to enter.
   */
  isText?: boolean;
};

/** A large text field in a frame, with its unit below. */
export const TargetField = ({ label, width, value, isText = false, ...rest }: Props) => (
  <View style={[styles.field, { width }]}>
    <StyledTextInput
      {...rest}
      accessibilityLabel={label}
      autoCorrect={isText ? undefined : false}
      keyboardType={isText ? 'default' : 'decimal-pad'}
      selectTextOnFocus={!isText}
      style={[styles.input, isText && styles.text]}
      testID={getTestID(TEST_ID.LABEL.INPUT, label)}
      value={value}
    />
    {!isText && <AnimatedLabel style={styles.label}>{label}</AnimatedLabel>}
  </View>
);

const { gray18, white, whiteInactive } = colorTable.colors;

const styles = StyleSheet.create({
  title: { marginBottom: 24, color: gray18, fontSize: 24, lineHeight: 32, textAlign: 'center' },
  field: { flexShrink: 1, maxWidth: '100%' },
  input: {
    height: 64,
    paddingHorizontal: 8,
    borderWidth: 1,
    borderColor: whiteInactive,
    borderRadius: 8,
    color: white,
    fontSize: 28,
    fontWeight: 'bold',
    textAlign: 'center',
  },
  text: { fontSize: 18 },
  label: { marginTop: 8, color: gray18, fontSize: 13, textAlign: 'center' },
});
