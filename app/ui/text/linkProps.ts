import type { GestureResponderEvent } from 'react-native';

/** Returns the props for a pressable text in browsers. Without them the keyboard can't reach the text. */
export const linkProps = (onPress: (event: GestureResponderEvent) => void) => ({
  role: 'link' as const,
  tabIndex: 0 as const,
  onKeyDown: (event: GestureResponderEvent & { key?: string }) => {
    if (event.key === 'Enter') onPress(event);
  },
});
