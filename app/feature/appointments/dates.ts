import { convertToUtc, getAPIFormattedDateTime } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';

/** A date-time of the server as local time, in the same form. */
export const formatDateToLocal = <Value extends string | undefined>(date: Value) =>
  (date && getAPIFormattedDateTime(date, true)) as Value;

type Range = { startTime: string; endTime: string };

/**
 * The server counts days of 24 hours from the range's start. Where the clocks change within it, the range is cut after
 * that day, so that the days of both parts begin at local midnight. The times are in UTC.
 */
export const handlesDST = ({ startTime, endTime }: Range): Range[] => {
  const end = dayjs.utc(endTime).local();
  let day = dayjs.utc(startTime).local().startOf('day');
  while (day.isBefore(end)) {
    const next = day.add(1, 'day').startOf('day');
    if (next.isBefore(end) && next.utcOffset() !== day.utcOffset()) {
      return [
        { startTime, endTime: convertToUtc(day.endOf('day')) },
        { startTime: convertToUtc(next), endTime },
      ];
    }
    day = next;
  }
  return [{ startTime, endTime }];
};

/** From this morning to the end of the last day on which clients may book. */
export const getBookingWindow = (maxDays: number): Range => {
  const today = dayjs().startOf('day');
  return { startTime: convertToUtc(today), endTime: convertToUtc(today.add(maxDays + 1, 'day')) };
};
