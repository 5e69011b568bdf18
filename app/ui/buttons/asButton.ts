import type { ViewProps } from 'react-native';

type KeyPress = { key: string; preventDefault: () => void };

/** For a view of which fingers want more than a press: screen readers and keyboards press it like a button. */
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
    // An iPhone offers the action in a menu, and has this for a double tap. Without it a finger's tap would come.
    onAccessibilityTap: press,
  };
};
