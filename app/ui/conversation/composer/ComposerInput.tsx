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
  /**
   * Returns the text and clears the field. First waits until iOS has corrected the last word, because iOS would write a late
   * correction into the empty field.
   */
  takeInputValue: () => Promise<string>;
  /** Replaces the text of the field without calling `onChange`. */
  setInputValue: (text: string) => void;
  /** Returns the position of the cursor, or the end of the text if the field doesn't have the focus. */
  getCursorPosition: () => number;
  /**
   * Inserts text at the cursor. `change` gets the text before and after the cursor, and returns the new text for both sides.
   * If the result is too long, the text isn't changed. If the field has lost the focus, for example to a pressed button in a
   * browser, the cursor's last position is used.
   */
  writeAtCursor: (change: (before: string, after: string) => [before: string, after: string]) => void;
  focusInput: () => void;
  blurInput: () => void;
};

type Props = Pick<BaseInputProps, 'placeholder' | 'onFocus'> & {
  onChange?: (text: string) => void;
  /** Called when the user moves the cursor, and when the platform reports the position after a change. */
  onCursorMove?: () => void;
  /** Renders the text with parts of it in bold or in a colour. */
  renderContent?: (text: string) => ReactNode;
  /** Shown instead of the field. The field keeps its text meanwhile. */
  children?: ReactNode;
  ref?: Ref<ComposerInputHandle>;
};

const MAX_LENGTH = 4000;

/** The text field for messages and comments. It grows with its text, and keeps the text in its own state. */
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
  /** The latest text, also before React has rendered it. Without it, a quick press on "Send" would lose the last letters. */
  const latest = useRef('');
  const cursor = useRef(0);
  /** Moves the cursor to this position after `writeAtCursor` has changed the text. */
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
      // On some platforms, a field with `renderContent` moves the cursor before it gets the new text. `placeCursor` corrects
      // the position for them.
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
      {/* Keeps the hidden field mounted while the user records a voice message. Otherwise the keyboard would close, and the
          record button would move away from the finger. */}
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
