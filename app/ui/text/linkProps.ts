import type { GestureResponderEvent } from 'react-native';

/** A pressable text is no more than a text to the browser, so it has to be told to take part in keyboard use. */
export const linkProps = (onPress: (event: GestureResponderEvent) => void) => ({
  role: 'link' as const,
  tabIndex: 0 as const,
  onKeyDown: (event: GestureResponderEvent & { key?: string }) => {
    if (event.key === 'Enter') onPress(event);
  },
});
