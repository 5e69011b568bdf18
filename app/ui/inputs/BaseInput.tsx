import type { ReactNode, Ref } from 'react';
import { TextInput, type TextInputProps } from 'react-native';

export type BaseInputProps = TextInputProps & {
  ref?: Ref<TextInput>;
  /**
   * Draws the text of a multi-line field from the current `value`, with parts of it in bold or in a colour. In the browser
   * the parts keep the width of the field's own letters, so only weight, colours and lines show.
   */
  textRenderer?: (text: string) => ReactNode;
};

/** The platform's field, which on phones takes drawn text as its children. */
export const BaseInput = ({ textRenderer, value, ...rest }: BaseInputProps) =>
  textRenderer ? <TextInput {...rest}>{textRenderer(value ?? '')}</TextInput> : <TextInput {...rest} value={value} />;
