import { mergeMap } from 'rxjs';
import { finishSpecificWorkflow, updateWorkflowState } from '@/common/workflow/actions';
import { workflowStateSelectors } from '@/common/workflow/selectors';
import { type Epic, ofType } from '@/core/store/epics';
import { createCommentDataKey, draftKey } from '@/feature/community/comments/keys';
import { commentTypes } from '@/feature/community/comments/types';
import { updateWorkout } from '@/feature/training/workoutTracker/actions';

const keyOf = (workoutID: number) => draftKey(createCommentDataKey(workoutID, commentTypes.DAILY_WORKOUT));

/** Saving a workout can give it a new id. Then this epic moves the draft of a comment to the new id. */
export const draftEpic: Epic = (actions, { getState }) =>
  actions.pipe(
    ofType(updateWorkout),
    mergeMap(({ payload: { id, previousId } }) => {
      const text = workflowStateSelectors.state(getState(), keyOf(previousId));
      if (!text || id === previousId) return [];
      return [updateWorkflowState(text, keyOf(id)), finishSpecificWorkflow(keyOf(previousId))];
    }),
  );
