import { useEffect, useState } from 'react';
import { Animated, Keyboard } from 'react-native';
import { system } from '@/platform/system/system';
import { heightInSight } from '@/ui/inputs/keyboard/heightInSight';
import { animate } from '@/ui/kit/motion/animate';

/** The height of the keyboard, moving with it: the bottom margin of what is to stay in sight. On Android the window shrinks. */
export function useKeyboardLift() {
  const [lift] = useState(() => new Animated.Value(0));
  useEffect(() => {
    if (!system.isIOS) return;
    const moveTo = (toValue: number) => animate(lift, { toValue, duration: 250, useNativeDriver: false }).start();
    const listeners = [
      Keyboard.addListener('keyboardWillShow', ({ endCoordinates }) => moveTo(heightInSight(endCoordinates))),
      Keyboard.addListener('keyboardWillHide', () => moveTo(0)),
    ];
    return () => {
      for (const listener of listeners) listener.remove();
    };
  }, [lift]);
  return lift;
}
