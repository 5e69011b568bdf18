import { useEffect, useRef } from 'react';
import { TextInput, View, type ViewProps } from 'react-native';

export type HideableProps = ViewProps & {
  isHidden: boolean;
  /** True if the view takes the keyboard focus when it appears. */
  takesFocus?: boolean;
  /**
   * True if the view is also invisible while it is hidden, for example behind another screen. A browser then doesn't
   * draw it.
   */
  isOutOfSight?: boolean;
  /**
   * True if the user can go on typing in a field of the hidden view. Otherwise the phone's keyboard closes, which changes the
   * layout.
   */
  keepsKeyboard?: boolean;
};

/**
 * A view that can be hidden from screen readers and touches while it stays visible. Put covered content of a screen in it,
 * since on Android a view can't hide its siblings. For something that covers a whole window, use `Cover`.
 */
export const Hideable = ({ isHidden, takesFocus, isOutOfSight, keepsKeyboard, ...rest }: HideableProps) => {
  const view = useRef<View>(null);
  useEffect(() => {
    const field = TextInput.State.currentlyFocusedInput();
    // Close the keyboard of a field that is hidden now. It would cover the content in front of the field.
    if (isHidden && !keepsKeyboard && field && view.current?.contains(field)) field.blur();
  }, [isHidden, keepsKeyboard]);
  return (
    <View
      {...rest}
      accessibilityElementsHidden={isHidden}
      // Keeps the native view. Otherwise the phone would remove and add all child views at each change, and a field would lose
      // the keyboard.
      collapsable={false}
      importantForAccessibility={isHidden ? 'no-hide-descendants' : 'auto'}
      // A hidden view ignores touches. Otherwise a second tap on "Back" in a closing screen would also close the screen behind
      // it.
      pointerEvents={isHidden ? 'none' : rest.pointerEvents}
      ref={view}
    />
  );
};
