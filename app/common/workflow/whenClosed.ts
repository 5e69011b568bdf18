import type { NavigationContext } from '@react-navigation/native';
import type { ContextType } from 'react';

/**
 * For an effect: ends what belongs to a screen once that is closed, or its component gone. A closed screen is still there until it
 * has slid away, and by then the next one of its kind can be open, which has begun anew.
 */
export const whenClosed = (
  navigation: ContextType<typeof NavigationContext>,
  end: (isSlidingAway: boolean) => void,
) => {
  let isOver = false;
  const endOnce = (isSlidingAway: boolean) => {
    if (!isOver) end(isSlidingAway);
    isOver = true;
  };
  const stop = navigation?.addListener('beforeRemove', () => endOnce(true));
  return () => {
    stop?.();
    endOnce(false);
  };
};
