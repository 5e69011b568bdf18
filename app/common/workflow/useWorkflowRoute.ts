import { NavigationContext } from '@react-navigation/native';
import { useContext, useEffect, useEffectEvent } from 'react';
import { useDispatch } from 'react-redux';
import { clearWorkflowRoute, updateWorkflowRoute } from '@/common/workflow/actions';
import { whenClosed } from '@/common/workflow/whenClosed';

/** Makes the app reopen on this screen if it is killed while the screen is open. Has no effect without a key. */
export const useWorkflowRoute = (key?: string) => {
  const dispatch = useDispatch();
  const navigation = useContext(NavigationContext);
  // After a restart, the screens behind the one in front are restored, too, and may mount later. So only store this screen if it
  // is in front.
  const begin = useEffectEvent((name: string) => {
    if (navigation?.isFocused() ?? true) dispatch(updateWorkflowRoute(name));
    return whenClosed(() => void dispatch(clearWorkflowRoute(name)), navigation);
  });
  useEffect(() => (key ? begin(key) : undefined), [key]);
};
