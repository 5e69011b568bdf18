/*
 * Where things lie in a chart, in points from the top left corner of its plot.
 */

export type Range = { min: number; max: number };
export type Place = { x: number; y: number };
export type Frame = {
  width: number;
  height: number;
  toX: (day: number) => number;
  toY: (value: number) => number;
  isInSight: (day: number) => boolean;
};

/** Room around the points, for the dots and for the names of the first and the last day. */
const SIDE = 20;
const EDGE = 8;

export const createFrame = (width: number, height: number, days: Range, values: Range): Frame => {
  const share = (value: number, { min, max }: Range) => (max > min ? (value - min) / (max - min) : 0.5);
  return {
    width,
    height,
    toX: (day) => SIDE + share(day, days) * (width - 2 * SIDE),
    isInSight: (day) => day >= days.min && day <= days.max,
    toY: (value) => EDGE + (1 - share(value, values)) * (height - 2 * EDGE),
  };
};

/** A curve through all places that lies flat in each of them, so that it rises no higher than they do. */
export const buildCurve = ([first, ...rest]: readonly Place[]) => {
  if (!first) return '';
  let last = first;
  const pieces = rest.map(({ x, y }) => {
    const middle = (last.x + x) / 2;
    const piece = `C${middle},${last.y} ${middle},${y} ${x},${y}`;
    last = { x, y };
    return piece;
  });
  return `M${first.x},${first.y}${pieces.join('')}`;
};

/** A filled circle, as a piece of a larger shape. */
export const buildDot = ({ x, y }: Place, radius: number) =>
  `M${x - radius},${y}a${radius},${radius} 0 1,0 ${2 * radius},0a${radius},${radius} 0 1,0 ${-2 * radius},0`;

/** A star with five points around a place. */
export const buildStar = ({ x, y }: Place, radius: number) => {
  const corners = Array.from({ length: 10 }, (_, index) => {
    const angle = (index * Math.PI) / 5;
    const reach = index % 2 ? radius * 0.45 : radius;
    return `${x + Math.sin(angle) * reach},${y - Math.cos(angle) * reach}`;
  });
  return `M${corners.join('L')}Z`;
};

/** What the name of a day takes up, in points. */
const NAME_WIDTH = 46;

/** Leaves out the days whose names would run into that of a later one. */
export const keepApart = <Label extends { x: number }>(labels: readonly Label[], { toX }: Pick<Frame, 'toX'>) => {
  const kept: Label[] = [];
  for (const label of [...labels].reverse()) {
    if (!kept.length || toX(kept[0].x) - toX(label.x) >= NAME_WIDTH) kept.unshift(label);
  }
  return kept;
};

const MOST_TICKS = 6;
/** What a line and the value beside it take up of a chart's height. */
const TICK_HEIGHT = 24;

/** With one digit that isn't 0, so that large steps are easy to read. */
const roundUp = (count: number) => {
  const unit = 10 ** Math.floor(Math.log10(count));
  return Math.ceil(count / unit) * unit;
};

/** The values that get a line across the chart: whole steps, and of many steps every second, third … */
export const listTicks = ({ min, max }: Range, step: number, height: number) => {
  const first = Math.ceil(min / step);
  const last = Math.floor(max / step + 1e-9);
  const most = Math.min(Math.max(Math.floor(height / TICK_HEIGHT), 1), MOST_TICKS);
  const every = roundUp(Math.max(Math.ceil((last - first + 1) / most), 1));
  const start = Math.ceil(first / every) * every;
  const count = Math.max(Math.floor((last - start) / every) + 1, 0);
  return Array.from({ length: count }, (_, index) => (start + index * every) * step);
};
