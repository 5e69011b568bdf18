import { daysBetween } from '@/common/dates/timeHelpers';
import { byTime } from '@/feature/progress/healthSync/sums';
import type { TileData, TilePoint } from '@/feature/progress/progressTiles/types';

type Measured = { date: string; value: number };

const toLine = (points: readonly Measured[]): TilePoint[] =>
  points.map(({ date, value }) => ({ x: daysBetween(points[0].date, date), y: value }));

/** Builds a tile's data from its values: a line of all values, and the latest one as a number. */
export const buildTile = (points: readonly Measured[], unit = '', type = ''): TileData => {
  const inOrder = [...points].sort(byTime);
  const last = inOrder.at(-1);
  return { graphData: toLine(inOrder), value: last?.value ?? 0, unit, type, lastRecordedDate: last?.date ?? '' };
};
