import type { NavigationSnapshot } from '@/common/navigation/types';
import type { ClientContextState, SessionState } from '@/feature/people/clients/types/session';

/** The open screens, with the client in whose account the trainer worked and the client whose item was open at that time. */
export type WorkflowRoute = NavigationSnapshot & { session?: SessionState; clientContext?: ClientContextState };

/**
 * The user's unfinished work, which must survive a kill of the app. Forms and editors add it through the workflow epics, and
 * remove it when the work is done.
 */
export type WorkflowState = {
  /**
   * The user's entries in each form. If the user has left the form and the entries have been sent, they count as saved and
   * aren't restored at the next start. `place` is the screen on which "Save" was first pressed: pressing it again there counts
   * as the same change.
   */
  byKey: Record<string, { state: any; isLeft?: boolean; isOnItsWay?: boolean; place?: string }>;
  /**
   * For each unfinished piece of work, the screens that were open when it began. The next start reopens those of the
   * last key in `allKeys`. `failed` are the forms that were open when rendering last failed.
   */
  route: { allKeys: string[]; byKey: Record<string, WorkflowRoute>; failed?: string[] };
};

declare module '@/core/store/state' {
  interface RootState {
    workflowState: WorkflowState;
  }
}
