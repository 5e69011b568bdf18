import { dayjs } from '@/common/dates/dayjs';
import { daysBetween } from '@/common/dates/timeHelpers';
import { formatNumber } from '@/common/nutrition/formatNumber';
import { getUpperValueDeviation } from '@/common/nutrition/goalProgress';

type Points = readonly { y: number }[];

const rangeOf = (points: Points) => {
  const values = points.map(({ y }) => y);
  return { lowest: Math.min(...values), highest: Math.max(...values) };
};

/** The distance between two grid lines of the y-axis. */
export const calculateYAxisInterval = (points: Points) => {
  if (!points.length) return 1;
  const { lowest, highest } = rangeOf(points);
  const range = Math.ceil(highest) - Math.floor(lowest);
  if (range === 1) return 0.1;
  if (range <= 10) return 1;
  if (range <= 20) return 2;
  if (range <= 100) return 10;
  if (range <= 1000) return 50;
  if (range <= 5000) return 200;
  return range <= 10_000 ? 1000 : Math.floor(range / 4);
};

/** The lowest and the highest value of the y-axis: one grid step below and above all points and the goal line. */
export const getYAxisMaxMin = (points: Points, goalLine?: number) => {
  if (!points.length) return { min: 0, max: 0 };
  const all = goalLine === undefined ? points : [...points, { y: goalLine }];
  const step = calculateYAxisInterval(all);
  const { lowest, highest } = rangeOf(all);
  return { min: Math.max(formatNumber(lowest - step, 2), 0), max: formatNumber(highest + step, 2) };
};

/** The lowest and the highest value of the y-axis, rounded to whole grid steps. Leaves room for twice the goal. */
export const calculateYAxisMinMax = (points: Points, goal = 0, deviation = 0) => {
  if (!points.length) return { min: 0, max: 0 };
  const step = calculateYAxisInterval(points);
  const { lowest, highest } = rangeOf(points);
  const low = Math.floor(lowest);
  const high = Math.ceil(highest);
  const below = Math.floor(low / step) * step;
  const min = Math.max(formatNumber(below === low ? below - step : below, 2), 0);
  if (!goal) return { min, max: 2 * high };
  if (high < Math.max(2 * goal, getUpperValueDeviation(goal, deviation))) return { min, max: 2 * goal };
  const above = Math.ceil(high / step) * step;
  return { min, max: formatNumber(above + (above === high ? step : Math.ceil(step / 2)), 2) };
};

/** A label below a chart. `x` is the number of its day, and 1 is the first day. */
export type XAxisLabel = { x: number; text: string };

const countLabels = (days: number, isDense: boolean) => {
  const share = isDense ? 1 : 2;
  if (days <= 30) return Math.ceil(days / 3 / share);
  if (days <= 60) return Math.ceil(days / 6 / share);
  return Math.ceil((days <= 90 ? days / 9 : 12) / share);
};

/**
 * The date labels below a chart: the first and the last day, and some days between them. `isDense` gives more labels, for
 * tablets.
 */
export const generateXAxisLabel = (startDate: string, endDate: string, isDense = false): XAxisLabel[] => {
  const end = dayjs(endDate);
  const days = daysBetween(startDate, endDate);
  const format = end.diff(startDate, 'month') <= 3 ? 'DD MMM' : "MMM 'YY";
  const count = countLabels(days, isDense);
  const step = Math.ceil(days / count);
  const between = Array.from({ length: Math.max(count - 2, 0) }, (_, index) => (count - 2 - index) * step);
  return [...(count > 1 ? [days] : []), ...between, 0].map((daysBefore) => ({
    x: days - daysBefore + 1,
    text: end.subtract(daysBefore, 'day').format(format),
  }));
};
