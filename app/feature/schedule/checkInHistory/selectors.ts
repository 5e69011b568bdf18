import { createSelector } from 'reselect';
import { convertToUtc, getDateMoment } from '@/common/dates/dateHelpers';
import type { RootState } from '@/core/store/state';

/**
 * Returns the check-ins between two times in UTC. Returns none if the start is before the loaded period, because the list would
 * be incomplete.
 */
export const getHistory = createSelector(
  [
    ({ checkInHistory }: RootState) => checkInHistory.history,
    ({ checkInHistory }: RootState) => checkInHistory.since,
    (_state: RootState, from: string) => from,
    (_state: RootState, _from: string, to: string) => to,
  ],
  (history, since, from, to) =>
    since && since <= from
      ? history.filter(({ checkinDateTimeUtc }) => {
          const time = convertToUtc(getDateMoment(checkinDateTimeUtc, true));
          return from <= time && time <= to;
        })
      : [],
);
export const getStatus = ({ checkInHistory }: RootState) => checkInHistory.status;
