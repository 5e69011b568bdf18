import { dayjs } from '@/common/dates/dayjs';
import type { XAxisLabel } from '@/common/graphs/axes';

/** The first day of each week, by its place in the graph. */
export const buildWeekLabels = (startDate: string, days: number): XAxisLabel[] =>
  Array.from({ length: Math.ceil(days / 7) }, (_, week) => ({
    x: week * 7,
    text: dayjs(startDate)
      .add(week * 7, 'day')
      .format('D MMM'),
  }));
