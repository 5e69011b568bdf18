import { useState } from 'react';
import { useIsFocused } from '@/common/navigation/navigationService';

/** What a screen is about. While the screen closes, it still shows what has just been deleted. */
export const useWhileLeaving = <Value>(stored: Value | undefined) => {
  const isFocused = useIsFocused();
  const [last, setLast] = useState(stored);
  if (stored && stored !== last) setLast(stored);
  return isFocused ? stored : last;
};
