import { useStore } from 'react-redux';
import { finishSpecificWorkflow, updateWorkflowState } from '@/common/workflow/actions';
import { workflowStateSelectors } from '@/common/workflow/selectors';
import type { RootState } from '@/core/store/state';

/**
 * Keeps a text that the user types, also after the screen closes or the app is killed, until the user empties the
 * field. Unlike `useWorkflow`, it doesn't reopen the screen after a restart.
 */
export const useKeptText = (key: string) => {
  const { dispatch, getState } = useStore<RootState>();
  return {
    readText: (): string => workflowStateSelectors.state(getState(), key) ?? '',
    keepText: (text: string) => void dispatch(text ? updateWorkflowState(text, key) : finishSpecificWorkflow(key)),
  };
};
