import type { Status } from '@/core/requests/fetchStatus';

/** A check-in of the member: the time in UTC and the club. */
export type CheckIn = { checkinDateTimeUtc: string; location: string };

/** The check-ins of the last request. `since` is the start of the loaded period, in UTC. */
export type CheckInHistoryState = { history: CheckIn[]; since: string; status: Status };

declare module '@/core/store/state' {
  interface RootState {
    checkInHistory: CheckInHistoryState;
  }
}
