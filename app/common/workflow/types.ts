import type { NavigationSnapshot } from '@/common/navigation/types';
import type { ClientContextState, SessionState } from '@/feature/people/clients/types/session';

/** Where the user was, and on whose data: a trainer may have turned to another client since. */
export type WorkflowRoute = NavigationSnapshot & { session?: SessionState; clientContext?: ClientContextState };

/**
 * What must survive when the app is killed in the middle of the user's work. Filled by the screens that hold such work,
 * through the workflow epics, and emptied by them when the work ends.
 */
export type WorkflowState = {
  /**
   * What the user has entered so far, as each screen wants it back. Where they have left the form and the entries have left the phone,
   * these are as good as saved, so no start brings them back. `place` is the screen on which "Save" was first pressed:
   * on the next one they are still the same wish.
   */
  byKey: Record<string, { state: any; isLeft?: boolean; isOnItsWay?: boolean; place?: string }>;
  /**
   * Where the user was when each piece of work began. The next start returns to the last of `allKeys`. `failed` are the
   * forms that were being drawn when the screens last couldn't be.
   */
  route: { allKeys: string[]; byKey: Record<string, WorkflowRoute>; failed?: string[] };
};

declare module '@/core/store/state' {
  interface RootState {
    workflowState: WorkflowState;
  }
}
