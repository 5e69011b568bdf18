import { useRef } from 'react';
import { Keyboard } from 'react-native';
import type { useKeyboardDismissal as phonesWay } from '@/ui/screen/keyboardDismissal';

/**
 * Closes the keyboard only while a finger drags the list. By default, a list in the browser closes it at every scroll event.
 * Then the keyboard would also close while the user types a search that makes the list shorter.
 */
export const useKeyboardDismissal: typeof phonesWay = ({ keyboardDismissMode, ...given }) => {
  const isTouched = useRef(false);
  if (keyboardDismissMode !== 'on-drag') return { keyboardDismissMode, ...given };
  return {
    keyboardDismissMode: 'none',
    onTouchStart(event) {
      isTouched.current = true;
      given.onTouchStart?.(event);
    },
    onTouchEnd(event) {
      isTouched.current = event.nativeEvent.touches.length > 0;
      given.onTouchEnd?.(event);
    },
    onScroll(event) {
      if (isTouched.current) Keyboard.dismiss();
      given.onScroll?.(event);
    },
  };
};
