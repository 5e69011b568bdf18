import { type ReactNode, type Ref, useImperativeHandle, useRef, useState } from 'react';
import { StyleSheet, type TextInput } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { Hideable } from '@/platform/hideable/Hideable';
import { system } from '@/platform/system/system';
import { cursorAfterChange } from '@/ui/conversation/composer/cursorAfterChange';
import { placeCursor } from '@/ui/conversation/composer/placeCursor';
import type { BaseInputProps } from '@/ui/inputs/BaseInput';
import { writeIn } from '@/ui/inputs/keyboard/writeIn';
import { StyledTextInput } from '@/ui/inputs/StyledTextInput';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';

export type ComposerInputHandle = {
  getInputValue: () => string;
  /** Empties the field for sending. iOS corrects the last word only now, and would put it into the empty field. */
  takeInputValue: () => Promise<string>;
  /** Doesn't tell `onChange`. */
  setInputValue: (text: string) => void;
  /** Behind the last letter, unless the user is in the middle of the text. */
  getCursorPosition: () => number;
  /**
   * Writes for the user, who goes on between the two texts that `change` makes of those around the cursor. In the browser
   * whatever is pressed takes the focus away, so here the cursor is where it was last. What is too long isn't written.
   */
  writeAtCursor: (change: (before: string, after: string) => [before: string, after: string]) => void;
  focusInput: () => void;
  blurInput: () => void;
};

type Props = Pick<BaseInputProps, 'placeholder' | 'onFocus'> & {
  onChange?: (text: string) => void;
  /** The user has moved the cursor, or the platform tells where it stands after a change. */
  onCursorMove?: () => void;
  /** Draws the text, with parts of it in bold or in a colour. */
  renderContent?: (text: string) => ReactNode;
  /** Stands in the field's place, which keeps its text meanwhile. */
  children?: ReactNode;
  ref?: Ref<ComposerInputHandle>;
};

const MAX_LENGTH = 4000;

/** The field that messages and comments are written in. It grows with its text, and keeps it to itself. */
export const ComposerInput = ({
  placeholder = strings.messenger.typeMessage,
  onChange,
  onCursorMove,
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
  /** Where the cursor has yet to go. */
  const [selection, setSelection] = useState<{ start: number; end: number }>();
  const keep = (next: string, position = next.length) => {
    latest.current = next;
    cursor.current = position;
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
    setInputValue: (next) => keep(next),
    getCursorPosition: () => (input.current?.isFocused() ? cursor.current : latest.current.length),
    writeAtCursor: (change) => {
      const [before, after] = change(latest.current.slice(0, cursor.current), latest.current.slice(cursor.current));
      writeIn(input.current);
      if (before.length + after.length > MAX_LENGTH) return;
      // A plain text is told together with the cursor.
      const place = renderContent ? placeCursor(latest.current, before, after) : before.length;
      keep(before + after, before.length);
      setSelection({ start: place, end: place });
      onChange?.(latest.current);
    },
    focusInput: () => writeIn(input.current),
    blurInput: () => input.current?.blur(),
  }));

  return (
    <>
      {children}
      {/* Without its field the keyboard would go, and the composer move away from the finger that records. */}
      <Hideable isHidden={!!children} keepsKeyboard style={!!children && styles.hidden}>
        <StyledTextInput
          maxLength={MAX_LENGTH}
          multiline
          onChangeText={(next) => {
            setSelection(undefined);
            keep(next, cursorAfterChange(latest.current, next, cursor.current));
            onChange?.(next);
          }}
          onFocus={onFocus}
          onSelectionChange={({ nativeEvent }) => {
            setSelection(undefined);
            cursor.current = nativeEvent.selection.end;
            onCursorMove?.();
          }}
          placeholder={placeholder}
          ref={input}
          selection={selection}
          style={styles.input}
          testID={getTestID(TEST_ID.MESSENGER.COMPOSER.INPUT)}
          textRenderer={renderContent}
          underlineColorAndroid="transparent"
          value={text}
        />
      </Hideable>
    </>
  );
};

const styles = StyleSheet.create({
  hidden: { position: 'absolute', left: 0, right: 0, opacity: 0 },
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
