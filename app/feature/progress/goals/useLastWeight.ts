import { useEffect } from 'react';
import { useStore } from 'react-redux';
import type { RootState } from '@/core/store/state';
import { loadLastWeight } from '@/feature/progress/goals/actions';

/** For an editor that comes back after a kill: the client's last weight is loaded by the action that opens it. */
export const useLastWeight = () => {
  const { dispatch, getState } = useStore<RootState>();
  useEffect(() => {
    const { summary, inProgress } = getState().clientSummary;
    if (summary.userID === undefined && !inProgress) dispatch(loadLastWeight());
  }, [dispatch, getState]);
};
