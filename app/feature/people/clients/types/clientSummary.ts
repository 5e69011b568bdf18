import type { ClientSummary } from '@/common/user/types';

/** The totals of the client whose item is open, from the time when it was opened. Empty until they are loaded. */
export type ClientSummaryState = { summary: ClientSummary; inProgress: boolean };

declare module '@/core/store/state' {
  interface RootState {
    clientSummary: ClientSummaryState;
  }
}
