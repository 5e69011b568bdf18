import { useRef } from 'react';
import { Keyboard } from 'react-native';
import type { useKeyboardDismissal as phonesWay } from '@/ui/screen/keyboardDismissal';

/**
 * By itself a list in the browser puts the keyboard away whenever it scrolls: while it still rolls after a fling, and when it
 * gets shorter by what is typed into its search.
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
