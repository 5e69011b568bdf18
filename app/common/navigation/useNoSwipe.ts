import { NavigationContext } from '@react-navigation/native';
import { type ContextType, useContext, useEffect } from 'react';

type Navigation = NonNullable<ContextType<typeof NavigationContext>>;

/** How much on a screen holds it. */
const holds = new WeakMap<Navigation, number>();
const hold = (navigation: Navigation, change: 1 | -1) => {
  const count = (holds.get(navigation) ?? 0) + change;
  holds.set(navigation, count);
  navigation.setOptions({ gestureResponseDistance: count ? 0 : undefined });
};

/**
 * Keeps an iPhone's user from swiping the screen away, which would ask nobody. Whether that can be done at all is up to the route's
 * `gestureEnabled`: a screen that sets it can't give it back, so this takes away the edge at which a swipe begins.
 */
export const useNoSwipe = (isHeld: boolean) => {
  const navigation = useContext(NavigationContext);
  useEffect(() => {
    if (!isHeld) return;
    const held: Navigation[] = [];
    // It may stand in a tab, of which the screen around it is swiped away.
    for (let one = navigation; one; one = one.getParent()) held.push(one);
    for (const one of held) hold(one, 1);
    return () => {
      for (const one of held) hold(one, -1);
    };
  }, [isHeld, navigation]);
};
