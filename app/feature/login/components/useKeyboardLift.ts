import { useEffect, useState } from 'react';
import { Animated, Keyboard } from 'react-native';
import { system } from '@/platform/system/system';

const [shows, hides] = system.isIOS
  ? (['keyboardWillShow', 'keyboardWillHide'] as const)
  : (['keyboardDidShow', 'keyboardDidHide'] as const);

/** The height of the keyboard, moving with it: the bottom margin of what is to stay in sight. */
export function useKeyboardLift() {
  const [lift] = useState(() => new Animated.Value(0));
  useEffect(() => {
    const moveTo = (toValue: number) =>
      Animated.timing(lift, { toValue, duration: 250, useNativeDriver: false }).start();
    const listeners = [
      Keyboard.addListener(shows, ({ endCoordinates }) => moveTo(endCoordinates.height)),
      Keyboard.addListener(hides, () => moveTo(0)),
    ];
    return () => {
      for (const listener of listeners) listener.remove();
    };
  }, [lift]);
  return lift;
}
