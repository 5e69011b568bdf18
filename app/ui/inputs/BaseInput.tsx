import { type ReactNode, type Ref, useContext, useEffect, useImperativeHandle, useRef, useState } from 'react';
import type { TextInput, TextInputProps } from 'react-native';
import { fieldLeft } from '@/platform/keyboard/leaveField';
import { PlatformField } from '@/ui/inputs/PlatformField';
import { IsScrolled } from '@/ui/screen/useScroller';
import { HasKeyboard } from '@/ui/screen/windows';

export type BaseInputProps = TextInputProps & {
  ref?: Ref<TextInput>;
  /**
   * Draws the text of a multi-line field from the current `value`, with parts of it in bold or in a colour. In the browser
   * the parts keep the width of the field's own letters, so only weight, colours and lines show.
   */
  textRenderer?: (text: string) => ReactNode;
};

/** A field that takes the focus too early would have it without the keyboard. */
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
 * What comes with the focus. Android selects the text as a field gets it, and once more as soon as that is laid out anew, by then
 * with what was typed since. So nothing is to be selected while the focus is there.
 */
const useVisit = ({ selectTextOnFocus, onFocus, onBlur }: BaseInputProps): BaseInputProps => {
  const [isSelected, setSelected] = useState(false);
  return {
    selectTextOnFocus: selectTextOnFocus && !isSelected,
    onFocus: (event) => {
      // Others needn't be drawn again.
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

/** The platform's field, which on phones takes drawn text as its children. */
export const BaseInput = ({ textRenderer, value, ...given }: BaseInputProps) => {
  const Field = useContext(PlatformField);
  // An iPhone scrolls a screen to the field that is written in, unless the field is a scroller itself, as those of several
  // lines are. So on a screen that scrolls they only grow with their text.
  const isScrolled = useContext(IsScrolled);
  const scrollEnabled = !(given.multiline && isScrolled);
  const field = { scrollEnabled, ...given, ...useFocus(given), ...useVisit(given) };
  const rest = field.editable === false ? { 'aria-disabled': true, ...field } : field;
  return textRenderer ? <Field {...rest}>{textRenderer(value ?? '')}</Field> : <Field {...rest} value={value} />;
};
