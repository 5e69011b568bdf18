import { getDateMoment } from '@/common/dates/dateHelpers';

/** The sender and the time (in UTC) of a message or comment. They decide whether the next message shows its sender, too. */
export type Written = { sender?: number; time?: string };

/** In minutes. If the same sender writes again within this time, the second message leaves out the name. */
const CLOSE = 10;

/** True if a message or comment needs no picture and no name, because it follows soon after one of the same sender. */
export const isCompactAfter = (previous: Written | undefined, row: Written | undefined) => {
  if (!previous?.time || !row?.time || previous.sender !== row.sender) return false;
  return Math.abs(getDateMoment(row.time, true).diff(getDateMoment(previous.time, true), 'minute')) <= CLOSE;
};

/** True if a message or comment is the first of its day, in the device's time zone. */
export const isFirstOfDay = (previous: Written | undefined, row: Written) =>
  !previous || !getDateMoment(row.time, true).isSame(getDateMoment(previous.time, true), 'day');
