import type { NavigationContext } from '@react-navigation/native';
import type { ContextType } from 'react';
import { navigationRef } from '@/common/navigation/navigationService';

/**
 * Calls `end` once, when the screen is closed or the component unmounts. Return its result from an effect. `end` is
 * called when the closing transition begins, because the same kind of screen may open again before the transition ends.
 * It isn't called when Android unmounts the whole app, because the user hasn't left the screen then.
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
