/*
 * Draws a text input with half-circle ends, whose fixed style replaces any passed `style`.
 */
import type { TextInputProps } from 'react-native';
import { StyledTextInput } from '@/ui/inputs/StyledTextInput';

export const ProspectSearchBar = (props: TextInputProps) => (
  <StyledTextInput {...props} style={{ height: 40, borderWidth: 1, borderRadius: 20, paddingHorizontal: 12 }} />
);
