import type { Status } from '@/core/requests/fetchStatus';
import { createAction } from '@/core/store/action';
import type { CheckIn } from '@/feature/schedule/checkInHistory/types';

/** Both times are in UTC. */
export const fetchXolCheckInHistory = createAction(
  'FETCH_XOL_CHECK_IN_HISTORY',
  (startDateTimeUtc: string, endDateTimeUtc: string) => ({ payload: { startDateTimeUtc, endDateTimeUtc } }),
);
/** `since` is the start of the loaded period, in UTC. */
export const setXolCheckInHistory = createAction(
  'SET_XOL_CHECK_IN_HISTORY',
  (data: { checkins: CheckIn[] }, since: string) => ({ payload: { data, since } }),
);
export const toggleLoadingXOLCheckInHistory = createAction('TOGGLE_LOADING_XOL_CHECK_IN_HISTORY', (status: Status) => ({
  payload: { status },
}));
