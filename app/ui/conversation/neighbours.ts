import { getDateMoment } from '@/common/dates/dateHelpers';

/** What a row of a conversation is judged by beside the one before it: who wrote it, and when, in UTC. */
export type Written = { sender?: number; time?: string };

/** Minutes that may lie between two rows of one sender for the second to do without its name. */
const CLOSE = 10;

/** Whether a row goes on from the one before it, and needs neither picture nor name. */
export const isCompactAfter = (previous: Written | undefined, row: Written | undefined) => {
  if (!previous?.time || !row?.time || previous.sender !== row.sender) return false;
  return Math.abs(getDateMoment(row.time, true).diff(getDateMoment(previous.time, true), 'minute')) <= CLOSE;
};

/** Whether a row is the first of its day, which is that of the reader. */
export const isFirstOfDay = (previous: Written | undefined, row: Written) =>
  !previous || !getDateMoment(row.time, true).isSame(getDateMoment(previous.time, true), 'day');
