import { EMPTY, filter, map, mergeMap, of } from 'rxjs';
import {
  clearWorkflowRoute,
  finishSpecificWorkflow,
  updateWorkflowRoute,
  updateWorkflowState,
  workflowClear,
  workflowRoute,
  workflowRouteClear,
  workflowState,
} from '@/common/workflow/actions';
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
      const { session, clientContext } = getState();
      return snapshot ? of(workflowRoute(payload.key, { ...snapshot, session, clientContext })) : EMPTY;
    }),
  );

const finishSpecific: Epic = (actions) =>
  actions.pipe(
    ofType(finishSpecificWorkflow),
    filter(({ payload }) => Boolean(payload.key)),
    map(({ payload }) => workflowClear(payload.key)),
  );

const clearRoute: Epic = (actions) =>
  actions.pipe(
    ofType(clearWorkflowRoute),
    map(({ payload }) => workflowRouteClear(payload.key)),
  );

export const workflowEpic = combineEpics(updateState, updateRoute, finishSpecific, clearRoute);
