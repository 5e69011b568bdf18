import { useEffect, useEffectEvent, useState } from 'react';
import { useStore } from 'react-redux';
import { finishSpecificWorkflow, updateWorkflowState } from '@/common/workflow/actions';
import { workflowStateSelectors } from '@/common/workflow/selectors';
import { whenClosed } from '@/common/workflow/whenClosed';
import type { RootState } from '@/core/store/state';

/**
 * Returns the time since the component was first shown, in milliseconds. The start is stored, so that it survives a kill of the
 * app. It is cleared when the component's screen closes.
 */
export const useTimer = (id: number | string) => {
  const { dispatch, getState } = useStore<RootState>();
  const key = `timer_${id}`;
  const getStart = (): number | undefined => workflowStateSelectors.state(getState(), key)?.startTime;
  const [elapsedTime, setElapsedTime] = useState(() => Math.max(Date.now() - (getStart() ?? Date.now()), 0));

  const tick = useEffectEvent(() => {
    const now = Date.now();
    const known = getStart();
    // If the phone's clock was set back, move the start back too.
    const startTime = Math.min(known ?? now, now - elapsedTime);
    if (startTime !== known) dispatch(updateWorkflowState({ startTime }, key));
    setElapsedTime(now - startTime);
  });
  const forget = useEffectEvent(() => dispatch(finishSpecificWorkflow(key)));
  useEffect(() => {
    tick();
    const interval = setInterval(() => tick(), 1000);
    const end = whenClosed(() => void forget());
    return () => {
      clearInterval(interval);
      end();
    };
  }, []);
  return elapsedTime;
};
