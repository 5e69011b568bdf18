import type { ClientSummary } from '@/common/user/types';

/**
 * The totals, such as the number of workouts, of the client whose workout, photo or goal is open. They are loaded when it is
 * opened, and empty until then.
 */
export type ClientSummaryState = { summary: ClientSummary; inProgress: boolean };

declare module '@/core/store/state' {
  interface RootState {
    clientSummary: ClientSummaryState;
  }
}
