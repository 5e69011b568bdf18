import { NavigationContext } from '@react-navigation/native';
import { useContext, useEffectEvent, useLayoutEffect } from 'react';
import { useNoSwipe } from '@/common/navigation/useNoSwipe';
import { backButton } from '@/platform/backButton/backButton';
import { useIsCovered } from '@/ui/screen/Cover';

/**
 * The ways out of a form that the phone has: its back button and Escape do what the form's own button does, and while
 * something is entered the screen can't be swiped away, which would ask nobody. Forms over `useEditor` have it already.
 */
export const useWayOut = (leave: () => void, isChanged: boolean) => {
  const navigation = useContext(NavigationContext);
  const isCovered = useIsCovered();
  const handleBack = useEffectEvent(() => {
    if (isCovered || navigation?.isFocused() === false) return false;
    leave();
    return true;
  });
  // Before the effects of what lies over the form from the start, which is asked first.
  useLayoutEffect(() => backButton.onPress(() => handleBack()), []);
  useNoSwipe(isChanged);
};
