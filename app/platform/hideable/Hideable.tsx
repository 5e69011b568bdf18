import { useEffect, useRef } from 'react';
import { TextInput, View, type ViewProps } from 'react-native';

export type HideableProps = ViewProps & {
  isHidden: boolean;
  /** The keyboard's focus goes into it when it appears. */
  takesFocus?: boolean;
  /** Nothing of it is to be seen either, so a browser needn't keep its picture up to date. */
  isOutOfSight?: boolean;
  /** A field in it can still be written in, since what is around it would move if the phone's keyboard went. */
  keepsKeyboard?: boolean;
};

/**
 * A view that can be taken away from screen readers and fingers, while it is still to be seen. What is covered within a
 * screen stands in one, since on Android no view can hide those beside it. What lies over a whole window has `Cover` for that.
 */
export const Hideable = ({ isHidden, takesFocus, isOutOfSight, keepsKeyboard, ...rest }: HideableProps) => {
  const view = useRef<View>(null);
  useEffect(() => {
    const field = TextInput.State.currentlyFocusedInput();
    // The keyboard would lie over what hides the field.
    if (isHidden && !keepsKeyboard && field && view.current?.contains(field)) field.blur();
  }, [isHidden, keepsKeyboard]);
  return (
    <View
      {...rest}
      accessibilityElementsHidden={isHidden}
      // Else the phone would take all that is in it off the window at each change, and a field would lose the keyboard.
      collapsable={false}
      importantForAccessibility={isHidden ? 'no-hide-descendants' : 'auto'}
      // Else a second tap on a screen that is closing would close the one below, too.
      pointerEvents={isHidden ? 'none' : rest.pointerEvents}
      ref={view}
    />
  );
};
