import { NavigationContext } from '@react-navigation/native';
import { useContext, useEffect, useEffectEvent } from 'react';
import { useDispatch } from 'react-redux';
import { clearWorkflowRoute, updateWorkflowRoute } from '@/common/workflow/actions';
import { whenClosed } from '@/common/workflow/whenClosed';

/** Leads back to the screen should the app be killed while it is open, and while there is a key. */
export const useWorkflowRoute = (key?: string) => {
  const dispatch = useDispatch();
  const navigation = useContext(NavigationContext);
  // After a kill the screens below come back as well, and their code may come later than that of the one in front.
  const begin = useEffectEvent((name: string) => {
    if (navigation?.isFocused() ?? true) dispatch(updateWorkflowRoute(name));
    return whenClosed(() => void dispatch(clearWorkflowRoute(name)), navigation);
  });
  useEffect(() => (key ? begin(key) : undefined), [key]);
};
