import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { useTheme } from '@/common/theme/theme';
import type { BaseInputProps } from '@/ui/inputs/BaseInput';
import { StyledTextInput } from '@/ui/inputs/StyledTextInput';
import { getButtonLinkTextColor } from '@/ui/navbar/themeColorGetters';

/** A text field on a line that takes the link colour while it has the focus. */
export const UnderlineTextInput = ({ style, onFocus, onBlur, ...rest }: BaseInputProps) => {
  const [isFocused, setFocused] = useState(false);
  const linkColor = getButtonLinkTextColor(useTheme());
  const borderColor = isFocused ? linkColor : colorTable.colors.gray17;
  return (
    <StyledTextInput
      {...rest}
      mulish
      onBlur={(event) => {
        setFocused(false);
        onBlur?.(event);
      }}
      onFocus={(event) => {
        setFocused(true);
        onFocus?.(event);
      }}
      style={[styles.line, { borderColor }, style]}
    />
  );
};

const styles = StyleSheet.create({
  // By itself Android sets the text in from the line.
  line: { paddingHorizontal: 0, borderBottomWidth: 1 },
});
