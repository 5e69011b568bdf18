import { useEffectEvent, useRef } from 'react';
import { leaveField } from '@/platform/keyboard/leaveField';

/**
 * For a button that takes what was written, where the field may still have the focus. It is pressed once the last word has been
 * told, and does what it does by then. A second tap meanwhile belongs to the first.
 *
 *     <Pressable onPress={useWritten(() => onSave(text))} />
 *
 * `PrimaryText` and the filled buttons have it already.
 */
export const useWritten = <Values extends unknown[]>(press?: (...values: Values) => void) => {
  const isPressed = useRef(false);
  const pressNow = useEffectEvent((...values: Values) => {
    isPressed.current = false;
    press?.(...values);
  });
  return (...values: Values) => {
    if (isPressed.current) return;
    isPressed.current = true;
    leaveField(() => pressNow(...values));
  };
};
