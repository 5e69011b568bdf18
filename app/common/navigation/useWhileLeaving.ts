import { useState } from 'react';
import { useIsFocused } from '@/common/navigation/navigationService';

/**
 * The stored item of a screen. While the screen closes, returns the last value, so that a deleted item stays visible until the
 * transition ends.
 */
export const useWhileLeaving = <Value>(stored: Value | undefined) => {
  const isFocused = useIsFocused();
  const [last, setLast] = useState(stored);
  if (stored && stored !== last) setLast(stored);
  return isFocused ? stored : last;
};
