import { NavigationContext } from '@react-navigation/native';
import { type ContextType, useContext, useEffect } from 'react';

type Navigation = NonNullable<ContextType<typeof NavigationContext>>;

/** How many components prevent the swipe on each screen. */
const holds = new WeakMap<Navigation, number>();
const hold = (navigation: Navigation, change: 1 | -1) => {
  const count = (holds.get(navigation) ?? 0) + change;
  holds.set(navigation, count);
  navigation.setOptions({ gestureResponseDistance: count ? 0 : undefined });
};

/**
 * Prevents closing the screen with a swipe on iPhones, since a swipe can't ask about unsaved changes. Only the width of the
 * edge where a swipe begins is changed, not `gestureEnabled`: the route may have set that option itself, and it couldn't be
 * restored.
 */
export const useNoSwipe = (isHeld: boolean) => {
  const navigation = useContext(NavigationContext);
  useEffect(() => {
    if (!isHeld) return;
    const held: Navigation[] = [];
    // If the component is in a tab, a swipe would close the screen that contains the tabs. So prevent the swipe on all
    // parents, too.
    for (let one = navigation; one; one = one.getParent()) held.push(one);
    for (const one of held) hold(one, 1);
    return () => {
      for (const one of held) hold(one, -1);
    };
  }, [isHeld, navigation]);
};
