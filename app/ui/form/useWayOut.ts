import { NavigationContext } from '@react-navigation/native';
import { useContext, useEffectEvent, useLayoutEffect } from 'react';
import { useNoSwipe } from '@/common/navigation/useNoSwipe';
import { backButton } from '@/platform/backButton/backButton';
import { useIsCovered } from '@/ui/screen/Cover';

/**
 * Handles the platform's ways to leave a form. The back button and Escape call `leave`. While there are unsaved changes, the
 * screen can't be closed with a swipe, because a swipe can't ask the user. Forms with `useEditor` don't need this hook.
 */
export const useWayOut = (leave: () => void, isChanged: boolean) => {
  const navigation = useContext(NavigationContext);
  const isCovered = useIsCovered();
  const handleBack = useEffectEvent(() => {
    if (isCovered || navigation?.isFocused() === false) return false;
    leave();
    return true;
  });
  // The back button calls the handler that was registered last. A layout effect registers this one early, so that a menu or
  // sheet above the form closes before the form does.
  useLayoutEffect(() => backButton.onPress(() => handleBack()), []);
  useNoSwipe(isChanged);
};
