import { useEffectEvent, useRef } from 'react';
import { leaveField } from '@/platform/keyboard/leaveField';

/**
 * Returns a press handler for a button that uses the text of a field. iOS corrects the last word only when the field loses the
 * focus. So `press` runs after that correction, with the values of the latest render. Further presses until then are ignored.
 *
 *     <Pressable onPress={useWritten(() => onSave(text))} />
 *
 * `PrimaryText` and the filled buttons already use this hook.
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
