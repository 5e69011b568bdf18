import type { WorkflowRoute } from '@/common/workflow/types';
import { createAction } from '@/core/store/action';

/** Remembers the screen in front, to return to it should the app be killed. */
export const updateWorkflowRoute = createAction('UPDATE_WORKFLOW_ROUTE', (key: string) => ({ payload: { key } }));
export const clearWorkflowRoute = createAction('CLEAR_WORKFLOW_ROUTE', (key: string) => ({ payload: { key } }));
/** Remembers what the user has entered, in place of all that was kept under the key. */
export const updateWorkflowState = createAction('UPDATE_WORKFLOW_STATE', (state: unknown, key: string) => ({
  payload: { state, key },
}));
export const finishSpecificWorkflow = createAction('FINISH_SPECIFIC_WORKFLOW', (key: string) => ({ payload: { key } }));
/**
 * The screens couldn't be drawn, these forms among them, which may lie in what was entered. The next start leads to no form, and
 * those that fail a second time begin empty.
 */
export const workflowsFailed = createAction('WORKFLOWS_FAILED', (forms: string[]) => ({ payload: { forms } }));
/** Says of entries that are being saved whether their form was left. */
export const workflowLeft = createAction('WORKFLOW_LEFT', (key: string, isLeft: boolean) => ({
  payload: { key, isLeft },
}));
/** "Save" is pressed on this screen. Entries remember the first one. */
export const workflowPlace = createAction('WORKFLOW_PLACE', (key: string, place?: string) => ({
  payload: { key, place },
}));

// Only the workflow epics send these.
export const workflowRoute = createAction('WORKFLOW_ROUTE', (key: string, routeState: WorkflowRoute) => ({
  payload: { key, routeState },
}));
export const workflowRouteClear = createAction('WORKFLOW_ROUTE_CLEAR', (key: string) => ({ payload: { key } }));
export const workflowState = createAction('WORKFLOW_STATE', (key: string, state: unknown) => ({
  payload: { key, state },
}));
/** Says of entries whether they have left the phone and wait for their answer. */
export const workflowSent = createAction('WORKFLOW_SENT', (key: string, isOnItsWay: boolean) => ({
  payload: { key, isOnItsWay },
}));
export const workflowClear = createAction('WORKFLOW_CLEAR', (key: string) => ({ payload: { key } }));
