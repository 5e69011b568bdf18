import { useEffect, useState } from 'react';
import { Animated, Keyboard } from 'react-native';
import { system } from '@/platform/system/system';
import { heightInSight } from '@/ui/inputs/keyboard/heightInSight';
import { animate } from '@/ui/kit/motion/animate';

/**
 * Returns an animated value with the height of the keyboard. Use it as a bottom margin. Always 0 on Android, where the window
 * itself becomes smaller.
 */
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
