import type { ClientSummary } from '@/common/user/types';

/** The totals of the client whose item is open, as they were when it was opened. Empty until they are there. */
export type ClientSummaryState = { summary: ClientSummary; inProgress: boolean };

declare module '@/core/store/state' {
  interface RootState {
    clientSummary: ClientSummaryState;
  }
}
