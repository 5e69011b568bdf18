import { type ReactNode, type Ref, useContext, useEffect, useImperativeHandle, useRef, useState } from 'react';
import type { TextInput, TextInputProps } from 'react-native';
import { fieldLeft } from '@/platform/keyboard/leaveField';
import { PlatformField } from '@/ui/inputs/PlatformField';
import { readDigits } from '@/ui/inputs/readDigits';
import { IsScrolled } from '@/ui/screen/useScroller';
import { HasKeyboard } from '@/ui/screen/windows';

export type BaseInputProps = TextInputProps & {
  ref?: Ref<TextInput>;
  /**
   * Renders the text of a multi-line field from the current `value`, with parts of it in bold, for example. These parts can
   * only change weight, colour and underline: in browsers the rendered text is drawn exactly over the field's own text, so its
   * letters need the same width.
   */
  textRenderer?: (text: string) => ReactNode;
};

/** Delays `autoFocus` until the keyboard can open. Otherwise the field would have the focus without a keyboard. */
const useFocus = ({ autoFocus, ref }: BaseInputProps) => {
  const field = useRef<TextInput>(null);
  useImperativeHandle(ref, () => field.current as TextInput, []);
  const hasKeyboard = useContext(HasKeyboard);
  const [isEarly] = useState(!hasKeyboard);
  const isLate = autoFocus && isEarly && hasKeyboard;
  useEffect(() => {
    if (isLate) field.current?.focus();
  }, [isLate]);
  return { autoFocus: autoFocus && !isEarly, ref: field };
};

/**
 * Turns `selectTextOnFocus` off while the field has the focus. Otherwise Android would select the whole text again whenever
 * the layout changes, and the next letter would replace the text.
 */
const useVisit = ({ selectTextOnFocus, onFocus, onBlur }: BaseInputProps): BaseInputProps => {
  const [isSelected, setSelected] = useState(false);
  return {
    selectTextOnFocus: selectTextOnFocus && !isSelected,
    onFocus: (event) => {
      // Only fields with `selectTextOnFocus` use this state. Other fields would render again for nothing.
      if (selectTextOnFocus) setSelected(true);
      onFocus?.(event);
    },
    onBlur: (event) => {
      setSelected(false);
      fieldLeft();
      onBlur?.(event);
    },
  };
};

/** The platform's text field. On phones, rendered text is passed as its children. */
export const BaseInput = ({ textRenderer, value, ...given }: BaseInputProps) => {
  const Field = useContext(PlatformField);
  // iOS scrolls a screen to the focused field, but not if the field itself can scroll. So on a scrolling screen a multi-line
  // field doesn't scroll, but grows with its text.
  const isScrolled = useContext(IsScrolled);
  const scrollEnabled = !(given.multiline && isScrolled);
  const onChangeText = readDigits(given);
  const field = { scrollEnabled, ...given, onChangeText, ...useFocus(given), ...useVisit(given) };
  const rest = field.editable === false ? { 'aria-disabled': true, ...field } : field;
  return textRenderer ? <Field {...rest}>{textRenderer(value ?? '')}</Field> : <Field {...rest} value={value} />;
};
