import { useCallback, useEffect, useEffectEvent, useRef } from 'react';
import { useStore } from 'react-redux';
import { finishSpecificWorkflow, updateWorkflowState } from '@/common/workflow/actions';
import { workflowStateSelectors } from '@/common/workflow/selectors';
import { useWorkflowRoute } from '@/common/workflow/useWorkflowRoute';
import { useAppSelector } from '@/core/store/select';
import type { RootState } from '@/core/store/state';

/**
 * What a user is entering for one of a feature's items, and how to change it. It is kept until the screen is left, also
 * when the app is killed, and beyond that where `outlive` is called before: `finishSpecificWorkflow` ends it then.
 */
export const useWorkflow = <Held extends object>(feature: string, id: string, nothing: Held) => {
  const { dispatch, getState } = useStore<RootState>();
  const key = `${feature}_${id}`;
  const held: Held = useAppSelector((state) => workflowStateSelectors.state(state, key)) ?? nothing;

  const isOutliving = useRef(false);
  const outlive = () => {
    isOutliving.current = true;
  };
  const end = useEffectEvent(() => {
    if (!isOutliving.current) dispatch(finishSpecificWorkflow(key));
  });
  useEffect(() => () => end(), []);
  useWorkflowRoute(`${feature}_route_${id}`);

  const hold = useCallback(
    (next: Partial<Held> | ((last: Held) => Partial<Held>)) => {
      const last: Held = workflowStateSelectors.state(getState(), key) ?? nothing;
      dispatch(updateWorkflowState({ ...last, ...(typeof next === 'function' ? next(last) : next) }, key));
    },
    [dispatch, getState, key, nothing],
  );
  /** Is anything kept? What ends it may close the screen before that is drawn anew. */
  const isHeld = () => workflowStateSelectors.state(getState(), key) !== undefined;
  return [held, hold, outlive, isHeld] as const;
};
