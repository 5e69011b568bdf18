import type { ViewProps } from 'react-native';

type KeyPress = { key: string; preventDefault: () => void };

/** Returns props that let screen readers and keyboards press a view like a button. For views with other touch gestures. */
export const asButton = (press: () => void): ViewProps => {
  const keyboard: object = {
    tabIndex: 0,
    onKeyDown: (event: KeyPress) => {
      if (event.key !== 'Enter' && event.key !== ' ') return;
      event.preventDefault();
      press();
    },
  };
  return {
    ...keyboard,
    accessible: true,
    role: 'button',
    accessibilityActions: [{ name: 'activate' }],
    onAccessibilityAction: press,
    // VoiceOver on iOS calls this function for a double tap, instead of sending a touch. It shows `accessibilityActions` only
    // in a menu.
    onAccessibilityTap: press,
  };
};
