import { useRef } from 'react';
import type { GestureResponderEvent } from 'react-native';

const DISTANCE = 40;

/** Looks on while a finger moves, and never takes the touch over. */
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
