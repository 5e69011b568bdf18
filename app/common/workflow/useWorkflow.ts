import { useEffect, useEffectEvent } from 'react';
import { useDispatch } from 'react-redux';
import {
  clearWorkflowRoute,
  finishSpecificWorkflow,
  updateWorkflowRoute,
  updateWorkflowState,
} from '@/common/workflow/actions';
import { workflowStateSelectors } from '@/common/workflow/selectors';
import { useAppSelector } from '@/core/store/select';

/**
 * What a user is entering for one of a feature's items, and how to change it. It is kept until the screen is left, also
 * when the app is killed.
 */
export const useWorkflow = <Held extends object>(feature: string, id: string, nothing: Held) => {
  const dispatch = useDispatch();
  const key = `${feature}_${id}`;
  const route = `${feature}_route_${id}`;
  const held: Held = useAppSelector((state) => workflowStateSelectors.state(state, key)) ?? nothing;

  const begin = useEffectEvent(() => dispatch(updateWorkflowRoute(route)));
  const end = useEffectEvent(() => {
    dispatch(finishSpecificWorkflow(key));
    dispatch(clearWorkflowRoute(route));
  });
  useEffect(() => {
    begin();
    return () => end();
  }, []);

  const hold = (next: Partial<Held>) => dispatch(updateWorkflowState({ ...held, ...next }, key));
  return [held, hold] as const;
};
