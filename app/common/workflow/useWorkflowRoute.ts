import { useEffect } from 'react';
import { useDispatch } from 'react-redux';
import { clearWorkflowRoute, updateWorkflowRoute } from '@/common/workflow/actions';

/** Leads back to the screen should the app be killed while it is open. */
export const useWorkflowRoute = (key: string) => {
  const dispatch = useDispatch();
  useEffect(() => {
    dispatch(updateWorkflowRoute(key));
    return () => {
      dispatch(clearWorkflowRoute(key));
    };
  }, [dispatch, key]);
};
