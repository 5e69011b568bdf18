import type { NavigationContext } from '@react-navigation/native';
import type { ContextType } from 'react';
import { navigationRef } from '@/common/navigation/navigationService';

/**
 * Calls `end` once, when the screen is closed or the component unmounts. Return its result from an effect. A closed screen
 * stays mounted until its transition ends, so `end` is already called when the transition begins: the same kind of screen may
 * open again before the transition ends.
 *
 * Android can also unmount the whole app while its JavaScript keeps running. The user hasn't left the screen then, so `end`
 * isn't called.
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
