import { NavigationContext } from '@react-navigation/native';
import { useContext, useEffect } from 'react';

/**
 * Keeps an iPhone's user from swiping the screen away, which would ask nobody. Whether that can be done at all is up to the route's
 * `gestureEnabled`: a screen that sets it can't give it back, so this takes away the edge at which a swipe begins.
 */
export const useNoSwipe = (isHeld: boolean) => {
  const navigation = useContext(NavigationContext);
  useEffect(() => {
    if (!isHeld) return;
    // It may stand in a tab, of which the screen around it is swiped away.
    const setEdge = (gestureResponseDistance?: number) => {
      for (let one = navigation; one; one = one.getParent()) one.setOptions({ gestureResponseDistance });
    };
    setEdge(0);
    return () => setEdge();
  }, [isHeld, navigation]);
};
