import { type ReactNode, type Ref, useContext } from 'react';
import type { TextInput, TextInputProps } from 'react-native';
import { PlatformField } from '@/ui/inputs/PlatformField';

export type BaseInputProps = TextInputProps & {
  ref?: Ref<TextInput>;
  /**
   * Draws the text of a multi-line field from the current `value`, with parts of it in bold or in a colour. In the browser
   * the parts keep the width of the field's own letters, so only weight, colours and lines show.
   */
  textRenderer?: (text: string) => ReactNode;
};

/** The platform's field, which on phones takes drawn text as its children. */
export const BaseInput = ({ textRenderer, value, ...field }: BaseInputProps) => {
  const Field = useContext(PlatformField);
  const rest = field.editable === false ? { 'aria-disabled': true, ...field } : field;
  return textRenderer ? <Field {...rest}>{textRenderer(value ?? '')}</Field> : <Field {...rest} value={value} />;
};
