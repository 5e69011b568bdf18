import { useEffect, useImperativeHandle, useLayoutEffect, useRef } from 'react';
import { StyleSheet, Text, TextInput, View, type ViewStyle } from 'react-native';
import { FOCUS_REQUEST } from '@/platform/hideable/Hideable.web';
import type { BaseInputProps } from '@/ui/inputs/BaseInput';
import { readDigits } from '@/ui/inputs/readDigits';

/*
 * A browser's text field can only show plain text. So the field's own text is invisible, and the rendered text is drawn exactly
 * over it. That is why the rendered parts can't change the font, and bold text is drawn with an outline.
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

/** Sets the focus without scrolling. Otherwise the browser scrolls the whole app to a field whose screen is sliding in. */
const useFocus = ({ autoFocus, selectTextOnFocus, ref }: BaseInputProps) => {
  const field = useRef<TextInput>(null);
  useImperativeHandle(ref, () => field.current as TextInput, []);
  useLayoutEffect(() => {
    const element = field.current as unknown as HTMLInputElement | null;
    if (!element) return;
    element.focus = (options) => {
      HTMLElement.prototype.focus.call(element, options);
      if (element.closest('[inert]')) element.dispatchEvent(new Event(FOCUS_REQUEST, { bubbles: true }));
      else if (selectTextOnFocus) element.select();
    };
  }, [selectTextOnFocus]);
  useEffect(() => {
    if (autoFocus) (field.current as unknown as HTMLElement | null)?.focus({ preventScroll: true });
  }, [autoFocus]);
  return field;
};

/**
 * Selects the text a moment later, because the tap still has to place the cursor. If the user has typed meanwhile, nothing is
 * selected: the next letter would replace the whole text.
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
  // React Native for Web doesn't support `submitBehavior`, only the older `blurOnSubmit`.
  const blurOnSubmit = given.submitBehavior && given.submitBehavior === 'blurAndSubmit';
  const onChangeText = readDigits(given);
  const rest = { blurOnSubmit, ...given, onChangeText, onFocus, ref: useFocus({ autoFocus, selectTextOnFocus, ref }) };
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

/** A field with the focus needs no outline, because the cursor already shows the focus. */
const field: object = { outlineStyle: 'none' };
/** Makes a multi-line field grow with its text, as on phones. */
const grows: object = { fieldSizing: 'content' };
const styles = StyleSheet.create({ field, grows, frame: { overflowY: 'auto' }, drawn: { color: 'inherit' } });
