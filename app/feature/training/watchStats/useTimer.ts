import { useEffect, useEffectEvent, useState } from 'react';
import { useStore } from 'react-redux';
import { finishSpecificWorkflow, updateWorkflowState } from '@/common/workflow/actions';
import { workflowStateSelectors } from '@/common/workflow/selectors';
import { whenClosed } from '@/common/workflow/whenClosed';
import type { RootState } from '@/core/store/state';

/**
 * Counts the milliseconds since the component was first shown. Killed meanwhile, the app goes on with the same start, and
 * a component that goes away ends it.
 */
export const useTimer = (id: number | string) => {
  const { dispatch, getState } = useStore<RootState>();
  const key = `timer_${id}`;
  const [elapsedTime, setElapsedTime] = useState(() => {
    const saved = workflowStateSelectors.state(getState(), key);
    return saved ? Date.now() - saved.startTime : 0;
  });

  const start = useEffectEvent(() => {
    const { startTime } = workflowStateSelectors.state(getState(), key) ?? { startTime: Date.now() };
    dispatch(updateWorkflowState({ startTime }, key));
    return setInterval(() => setElapsedTime(Date.now() - startTime), 1000);
  });
  const forget = useEffectEvent(() => dispatch(finishSpecificWorkflow(key)));
  useEffect(() => {
    const interval = start();
    const end = whenClosed(() => void forget());
    return () => {
      clearInterval(interval);
      end();
    };
  }, []);
  return elapsedTime;
};
