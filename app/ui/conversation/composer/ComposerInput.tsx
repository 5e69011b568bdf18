import { type ReactNode, type Ref, useImperativeHandle, useRef, useState } from 'react';
import { StyleSheet, type TextInput } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { system } from '@/platform/system/system';
import type { BaseInputProps } from '@/ui/inputs/BaseInput';
import { StyledTextInput } from '@/ui/inputs/StyledTextInput';
import { getTestID, TEST_ID } from '@/ui/testID/testID';

export type ComposerInputHandle = {
  getInputValue: () => string;
  /** Empties the field for sending. iOS corrects the last word only now, and would put it into the empty field. */
  takeInputValue: () => Promise<string>;
  /** Doesn't tell `onChange`. */
  setInputValue: (text: string) => void;
  /** Behind the last letter, unless the user is in the middle of the text. */
  getCursorPosition: () => number;
  focusInput: () => void;
  blurInput: () => void;
};

type Props = Pick<BaseInputProps, 'placeholder' | 'onFocus'> & {
  onChange?: (text: string) => void;
  /** Draws the text, with parts of it in bold or in a colour. */
  renderContent?: (text: string) => ReactNode;
  /** Stands in the field's place, which keeps its text meanwhile. */
  children?: ReactNode;
  ref?: Ref<ComposerInputHandle>;
};

/** The field that messages and comments are written in. It grows with its text, and keeps it to itself. */
export const ComposerInput = ({
  placeholder = strings.messenger.typeMessage,
  onChange,
  onFocus,
  renderContent,
  children,
  ref,
}: Props) => {
  const input = useRef<TextInput>(null);
  const [text, setText] = useState('');
  /** Ahead of the drawing: who sends what was typed a moment ago sends all of it. */
  const latest = useRef('');
  const cursor = useRef(0);
  const keep = (next: string) => {
    latest.current = next;
    setText(next);
  };
  useImperativeHandle(ref, () => ({
    getInputValue: () => latest.current,
    takeInputValue: async () => {
      if (system.isIOS) await new Promise((resolve) => setTimeout(resolve, 20));
      const taken = latest.current;
      keep('');
      return taken;
    },
    setInputValue: keep,
    getCursorPosition: () => (input.current?.isFocused() ? cursor.current : latest.current.length),
    focusInput: () => input.current?.focus(),
    blurInput: () => input.current?.blur(),
  }));

  if (children) return children;
  return (
    <StyledTextInput
      maxLength={4000}
      multiline
      onChangeText={(next) => {
        keep(next);
        onChange?.(next);
      }}
      onFocus={onFocus}
      onSelectionChange={({ nativeEvent }) => {
        // Android counts the place behind the cursor.
        cursor.current = nativeEvent.selection.end + Number(system.isAndroid);
      }}
      placeholder={placeholder}
      ref={input}
      style={styles.input}
      testID={getTestID(TEST_ID.MESSENGER.COMPOSER.INPUT)}
      textRenderer={renderContent}
      underlineColorAndroid="transparent"
      value={text}
    />
  );
};

const styles = StyleSheet.create({
  input: {
    maxHeight: 120,
    paddingTop: 0,
    paddingHorizontal: 0,
    ...(system.isAndroid && { paddingBottom: 0 }),
    fontSize: 17,
    lineHeight: 20,
    color: colorTable.colors.dark,
  },
});
