import { useRef } from 'react';
import type { GestureResponderEvent } from 'react-native';

const DISTANCE = 40;

/** Detects a swipe to the right without capturing the touch, so that other elements still get it. */
export const useSwipeToUnlock = (onUnlock: () => void) => {
  const start = useRef({ x: 0, y: 0 });
  return {
    onStartShouldSetResponderCapture: ({ nativeEvent: { pageX, pageY } }: GestureResponderEvent) => {
      start.current = { x: pageX, y: pageY };
      return false;
    },
    onMoveShouldSetResponderCapture: ({ nativeEvent: { pageX, pageY } }: GestureResponderEvent) => {
      const [right, down] = [pageX - start.current.x, pageY - start.current.y];
      if (right >= DISTANCE && right > Math.abs(down)) onUnlock();
      return false;
    },
  };
};
