import type { WorkflowRoute } from '@/common/workflow/types';
import { createAction } from '@/core/store/action';

/** Stores the screen in front, so that the app reopens on it after a kill. */
export const updateWorkflowRoute = createAction('UPDATE_WORKFLOW_ROUTE', (key: string) => ({ payload: { key } }));
export const clearWorkflowRoute = createAction('CLEAR_WORKFLOW_ROUTE', (key: string) => ({ payload: { key } }));
/** Stores the user's entries in a form. Replaces everything that was stored under this key. */
export const updateWorkflowState = createAction('UPDATE_WORKFLOW_STATE', (state: unknown, key: string) => ({
  payload: { state, key },
}));
export const finishSpecificWorkflow = createAction('FINISH_SPECIFIC_WORKFLOW', (key: string) => ({ payload: { key } }));
/**
 * Rendering has failed while these forms were open, possibly because of their entries. The next start of the app opens no form.
 * A form that fails a second time loses its entries.
 */
export const workflowsFailed = createAction('WORKFLOWS_FAILED', (forms: string[]) => ({ payload: { forms } }));
/** Stores whether the user has left the form while its entries are being saved. */
export const workflowLeft = createAction('WORKFLOW_LEFT', (key: string, isLeft: boolean) => ({
  payload: { key, isLeft },
}));
/** Stores the screen on which "Save" was pressed. Only the first one is kept until the entries are deleted. */
export const workflowPlace = createAction('WORKFLOW_PLACE', (key: string, place?: string) => ({
  payload: { key, place },
}));

// Only the workflow epics dispatch the following actions.
export const workflowRoute = createAction('WORKFLOW_ROUTE', (key: string, routeState: WorkflowRoute) => ({
  payload: { key, routeState },
}));
export const workflowRouteClear = createAction('WORKFLOW_ROUTE_CLEAR', (key: string) => ({ payload: { key } }));
export const workflowState = createAction('WORKFLOW_STATE', (key: string, state: unknown) => ({
  payload: { key, state },
}));
/** Stores whether a form's entries have been sent and the app is waiting for the response. */
export const workflowSent = createAction('WORKFLOW_SENT', (key: string, isOnItsWay: boolean) => ({
  payload: { key, isOnItsWay },
}));
export const workflowClear = createAction('WORKFLOW_CLEAR', (key: string) => ({ payload: { key } }));
