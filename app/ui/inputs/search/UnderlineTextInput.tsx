import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { useTheme } from '@/common/theme/theme';
import type { BaseInputProps } from '@/ui/inputs/BaseInput';
import { StyledTextInput } from '@/ui/inputs/StyledTextInput';
import { getButtonLinkTextColor } from '@/ui/navbar/themeColorGetters';

/** A text field with a line below it. The line has the link colour while the field has the focus. */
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
  // Android adds padding by default.
  line: { paddingHorizontal: 0, borderBottomWidth: 1 },
});
