import { EMPTY, filter, map, mergeMap, of } from 'rxjs';
import * as User from '@/common/user/selectors';
import {
  clearWorkflowRoute,
  finishSpecificWorkflow,
  updateWorkflowRoute,
  updateWorkflowState,
  workflowClear,
  workflowRoute,
  workflowRouteClear,
  workflowSent,
  workflowState,
} from '@/common/workflow/actions';
import { workflowStateSelectors } from '@/common/workflow/selectors';
import { formSent } from '@/core/requests/pressedForm';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';

const updateState: Epic = (actions) =>
  actions.pipe(
    ofType(updateWorkflowState),
    filter(({ payload }) => Boolean(payload.key)),
    map(({ payload }) => workflowState(payload.key, payload.state)),
  );

const updateRoute: Epic = (actions, { getState }, { NavigationService }) =>
  actions.pipe(
    ofType(updateWorkflowRoute),
    mergeMap(({ payload }) => {
      const snapshot = NavigationService.selectors.getSnapshot();
      const state = getState();
      const { session, clientContext } = state;
      // Only store the screen while a user is signed in: otherwise the next start could open it for another user.
      return snapshot && User.accessToken(state)
        ? of(workflowRoute(payload.key, { ...snapshot, session, clientContext }))
        : EMPTY;
    }),
  );

/**
 * Deletes a form's entries. Normally the form itself removes the screen that was stored for it. It can't do that while
 * Android has unmounted all screens, so this epic does it then.
 */
const finishSpecific: Epic = (actions, { getState }, { NavigationService }) =>
  actions.pipe(
    ofType(finishSpecificWorkflow),
    filter(({ payload }) => Boolean(payload.key)),
    mergeMap(({ payload: { key } }) => {
      const way = NavigationService.selectors.getSnapshot() ? undefined : workflowStateSelectors.wayTo(getState(), key);
      return [workflowClear(key), ...(way ? [workflowRouteClear(way)] : [])];
    }),
  );

const clearRoute: Epic = (actions) =>
  actions.pipe(
    ofType(clearWorkflowRoute),
    map(({ payload }) => workflowRouteClear(payload.key)),
  );

const reportSentForms: Epic = () => formSent.pipe(map(({ form, isOnItsWay }) => workflowSent(form, isOnItsWay)));

export const workflowEpic = combineEpics(updateState, updateRoute, finishSpecific, clearRoute, reportSentForms);
