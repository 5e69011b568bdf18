import { useEffect } from 'react';
import { useStore } from 'react-redux';
import type { RootState } from '@/core/store/state';
import { loadLastWeight } from '@/feature/progress/goals/actions';

/**
 * Loads the client's last weight if a form was restored after a kill of the app. Normally the action that opens the form loads
 * it.
 */
export const useLastWeight = () => {
  const { dispatch, getState } = useStore<RootState>();
  useEffect(() => {
    const { summary, inProgress } = getState().clientSummary;
    if (summary.userID === undefined && !inProgress) dispatch(loadLastWeight());
  }, [dispatch, getState]);
};
