import type { Status } from '@/core/requests/fetchStatus';

/** When, in UTC, and in which club the member checked in. */
export type CheckIn = { checkinDateTimeUtc: string; location: string };

/** The check-ins of the days that were asked for last, and the first moment of those days, in UTC. */
export type CheckInHistoryState = { history: CheckIn[]; since: string; status: Status };

declare module '@/core/store/state' {
  interface RootState {
    checkInHistory: CheckInHistoryState;
  }
}
