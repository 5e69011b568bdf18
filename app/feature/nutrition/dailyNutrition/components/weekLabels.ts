import { dayjs } from '@/common/dates/dayjs';
import type { XAxisLabel } from '@/common/graphs/axes';

/** Labels for the first day of each week. `x` is the day's index in the graph. */
export const buildWeekLabels = (startDate: string, days: number): XAxisLabel[] =>
  Array.from({ length: Math.ceil(days / 7) }, (_, week) => ({
    x: week * 7,
    text: dayjs(startDate)
      .add(week * 7, 'day')
      .format('D MMM'),
  }));
