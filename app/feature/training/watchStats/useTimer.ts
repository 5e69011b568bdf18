import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { useStore } from 'react-redux';
import { finishSpecificWorkflow, updateWorkflowState } from '@/common/workflow/actions';
import { workflowStateSelectors } from '@/common/workflow/selectors';
import type { RootState } from '@/core/store/state';

/**
 * Counts the milliseconds since the component was first shown. Killed meanwhile, the app goes on with the same start, and
 * a component that goes away ends it.
 */
export const useTimer = (id: number | string) => {
  const { dispatch, getState } = useStore<RootState>();
  const key = `timer_${id}`;
  const interval = useRef<ReturnType<typeof setInterval>>(undefined);
  const [elapsedTime, setElapsedTime] = useState(() => {
    const saved = workflowStateSelectors.state(getState(), key);
    return saved ? Date.now() - saved.startTime : 0;
  });

  const start = useEffectEvent(() => {
    if (interval.current !== undefined) return;
    const { startTime } = workflowStateSelectors.state(getState(), key) ?? { startTime: Date.now() };
    dispatch(updateWorkflowState({ startTime }, key));
    interval.current = setInterval(() => setElapsedTime(Date.now() - startTime), 1000);
  });
  const stop = useEffectEvent(() => {
    clearInterval(interval.current);
    interval.current = undefined;
    dispatch(finishSpecificWorkflow(key));
  });
  useEffect(() => {
    start();
    return () => stop();
  }, []);
  return elapsedTime;
};
