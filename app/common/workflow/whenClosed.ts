import type { NavigationContext } from '@react-navigation/native';
import type { ContextType } from 'react';
import { navigationRef } from '@/common/navigation/navigationService';

/**
 * For an effect: ends what belongs to a screen once that is closed, or its component gone. A closed screen is still there until it
 * has slid away, and by then the next one of its kind can be open, which has begun anew.
 *
 * Android can take away all that the app shows, and let its scripts live. Its user has left nothing then, so nothing ends.
 */
export const whenClosed = (
  end: (isSlidingAway: boolean) => void,
  navigation?: ContextType<typeof NavigationContext>,
) => {
  const container = navigationRef.current;
  let isOver = false;
  const endOnce = (isSlidingAway: boolean) => {
    if (!isOver) end(isSlidingAway);
    isOver = true;
  };
  const stop = navigation?.addListener('beforeRemove', () => endOnce(true));
  return () => {
    stop?.();
    if (navigationRef.current === container) endOnce(false);
  };
};
