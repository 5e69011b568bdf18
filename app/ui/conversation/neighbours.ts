import { getDateMoment } from '@/common/dates/dateHelpers';

/** The sender and the time (in UTC) of a row in a conversation. They decide how the next row is shown. */
export type Written = { sender?: number; time?: string };

/** The maximum number of minutes between two rows of the same sender if the second one leaves out the name. */
const CLOSE = 10;

/** True if a row continues the previous one, so that it needs no picture and no name. */
export const isCompactAfter = (previous: Written | undefined, row: Written | undefined) => {
  if (!previous?.time || !row?.time || previous.sender !== row.sender) return false;
  return Math.abs(getDateMoment(row.time, true).diff(getDateMoment(previous.time, true), 'minute')) <= CLOSE;
};

/** True if a row is the first of its day, in the device's time zone. */
export const isFirstOfDay = (previous: Written | undefined, row: Written) =>
  !previous || !getDateMoment(row.time, true).isSame(getDateMoment(previous.time, true), 'day');
