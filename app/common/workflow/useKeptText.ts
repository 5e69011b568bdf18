import { useStore } from 'react-redux';
import { finishSpecificWorkflow, updateWorkflowState } from '@/common/workflow/actions';
import { workflowStateSelectors } from '@/common/workflow/selectors';
import type { RootState } from '@/core/store/state';

/**
 * A text that outlives its screen and the app until it is emptied. Unlike `useWorkflow` it leads nobody back: it is there
 * when the screen is opened again.
 */
export const useKeptText = (key: string) => {
  const { dispatch, getState } = useStore<RootState>();
  return {
    readText: (): string => workflowStateSelectors.state(getState(), key) ?? '',
    keepText: (text: string) => void dispatch(text ? updateWorkflowState(text, key) : finishSpecificWorkflow(key)),
  };
};
