import { APIFormat, DisplayMonthFormatShort, DisplayMonthYearFormat } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { getCurrentDate } from '@/common/dates/timeHelpers';
import { getStartEndDateByNumberOfMonth } from '@/common/graphs/windows';

/* The time ranges of health data graphs. A duration is a number of months. Durations below 1 are weeks. */

export const FILTER_OPTIONS = [0.25, 0.5, 1, 3, 6, 12] as const;

type Day = ReturnType<typeof dayjs>;
const toWindow = (first: Day, last: Day) => ({ startDate: first.format(APIFormat), endDate: last.format(APIFormat) });

export { getStartEndDateByNumberOfMonth };
export const getTodayStartEndDate = (duration: number) => getStartEndDateByNumberOfMonth(getCurrentDate(), duration);

/**
 * Returns the range before the one that begins with `startDate`. If the duration is in weeks, the previous range ends
 * on `startDate`, so both contain that day.
 */
export const getPastStartEndDate = (startDate: string, duration: number) => {
  const day = dayjs(startDate);
  if (duration < 1) return toWindow(day.subtract(duration * 4, 'week'), day);
  return toWindow(
    day.startOf('month').subtract(duration, 'month'),
    day.startOf('month').subtract(1, 'month').endOf('month'),
  );
};
export const getNextStartEndDate = (endDate: string, duration: number) => {
  const day = dayjs(endDate);
  if (duration < 1) return toWindow(day, day.add(duration * 4, 'week'));
  return toWindow(day.startOf('month').add(1, 'month'), day.startOf('month').add(duration, 'month').endOf('month'));
};

/** Returns texts like "Mar 2026", "Mar - May 2026" and "Nov 2025 - Jan 2026". */
export const getStartEndTitle = (startDate?: string, endDate?: string) => {
  if (!startDate || !endDate) return '';
  const [start, end] = [dayjs(startDate), dayjs(endDate)];
  const last = end.format(DisplayMonthYearFormat);
  if (start.isSame(end, 'month')) return last;
  const first = start.format(start.isSame(end, 'year') ? DisplayMonthFormatShort : DisplayMonthYearFormat);
  return `${first} - ${last}`;
};
