import { useEffect, useImperativeHandle, useLayoutEffect, useRef } from 'react';
import { StyleSheet, Text, TextInput, View, type ViewStyle } from 'react-native';
import { FOCUS_WISH } from '@/platform/hideable/Hideable.web';
import type { BaseInputProps } from '@/ui/inputs/BaseInput';

/*
 * A browser's field holds nothing but plain text. So it types unseen, and the drawn text lies over it, letter on letter:
 * that is why the drawn parts may not change the font, and bold is an outline.
 */
const css = `
  .drawn-input { display: grid; flex: 1 0 auto }
  .drawn-input > * { grid-area: 1 / 1; min-width: 0 }
  .drawn-input textarea { font: inherit; letter-spacing: inherit; color: inherit; text-align: inherit; -webkit-text-fill-color: transparent }
  .drawn-input textarea::placeholder { -webkit-text-fill-color: currentcolor }
  .drawn-input > div { pointer-events: none; white-space: pre-wrap; overflow-wrap: break-word }
  .drawn-input > div * { display: inline; font: inherit !important; letter-spacing: inherit !important; white-space: inherit }
  .drawn-input [style*="-Bold"], .drawn-input [style*="-Black"] { -webkit-text-stroke: .04em }
`;

/** A field that takes the focus while its screen slides in would have the browser scroll the whole app to it. */
const useFocus = ({ autoFocus, selectTextOnFocus, ref }: BaseInputProps) => {
  const field = useRef<TextInput>(null);
  useImperativeHandle(ref, () => field.current as TextInput, []);
  useLayoutEffect(() => {
    const element = field.current as unknown as HTMLInputElement | null;
    if (!element) return;
    element.focus = (options) => {
      HTMLElement.prototype.focus.call(element, options);
      if (element.closest('[inert]')) element.dispatchEvent(new Event(FOCUS_WISH, { bubbles: true }));
      else if (selectTextOnFocus) element.select();
    };
  }, [selectTextOnFocus]);
  useEffect(() => {
    if (autoFocus) (field.current as unknown as HTMLElement | null)?.focus({ preventScroll: true });
  }, [autoFocus]);
  return field;
};

/**
 * A tap puts the cursor where the finger was, so the text is selected after that. What somebody has typed by then would be
 * replaced by their next letter.
 */
const selectSoon = (field: HTMLInputElement) => {
  const { value } = field;
  setTimeout(() => {
    if (field === document.activeElement && field.value === value) field.select();
  });
};

export const BaseInput = ({ textRenderer, style, autoFocus, selectTextOnFocus, ref, ...given }: BaseInputProps) => {
  const onFocus: BaseInputProps['onFocus'] = (event) => {
    given.onFocus?.(event);
    if (selectTextOnFocus) selectSoon(event.target as unknown as HTMLInputElement);
  };
  // React Native for Web knows the older name alone.
  const blurOnSubmit = given.submitBehavior && given.submitBehavior === 'blurAndSubmit';
  const rest = { blurOnSubmit, ...given, onFocus, ref: useFocus({ autoFocus, selectTextOnFocus, ref }) };
  const grows = rest.multiline && styles.grows;
  if (!textRenderer) return <TextInput {...rest} style={[styles.field, grows, style]} />;
  return (
    <View style={[styles.frame, style as ViewStyle]}>
      <style href="drawn-input" precedence="default">
        {css}
      </style>
      <div className="drawn-input">
        <TextInput {...rest} style={[styles.field, grows]} />
        <div aria-hidden>
          <Text style={styles.drawn}>{textRenderer(rest.value ?? '')}</Text>
        </div>
      </div>
    </View>
  );
};

/** A field shows by its caret that it has the focus, and one of several lines grows with its text, as on phones. */
const field: object = { outlineStyle: 'none' };
const grows: object = { fieldSizing: 'content' };
const styles = StyleSheet.create({ field, grows, frame: { overflowY: 'auto' }, drawn: { color: 'inherit' } });
