/* Positions in a chart are in points, measured from the top left corner of the plot. */

export type Range = { min: number; max: number };
export type Place = { x: number; y: number };
export type Frame = {
  width: number;
  height: number;
  toX: (day: number) => number;
  toY: (value: number) => number;
  isInSight: (day: number) => boolean;
};

/** Space at the edges, for the dots and for the labels of the first and the last day. */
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

/**
 * Returns the SVG path of a curve through all points. The curve is flat at each point. So between two points it is never higher
 * than the higher one, or lower than the lower one.
 */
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

/** Returns a filled circle as a part of a longer SVG path. */
export const buildDot = ({ x, y }: Place, radius: number) =>
  `M${x - radius},${y}a${radius},${radius} 0 1,0 ${2 * radius},0a${radius},${radius} 0 1,0 ${-2 * radius},0`;

/** Returns the SVG path of a star with five corners. */
export const buildStar = ({ x, y }: Place, radius: number) => {
  const corners = Array.from({ length: 10 }, (_, index) => {
    const angle = (index * Math.PI) / 5;
    const reach = index % 2 ? radius * 0.45 : radius;
    return `${x + Math.sin(angle) * reach},${y - Math.cos(angle) * reach}`;
  });
  return `M${corners.join('L')}Z`;
};

/** The width of a day's label, in points. */
const NAME_WIDTH = 46;

/** Leaves out each label that would overlap a later one. The last label always stays. */
export const keepApart = <Label extends { x: number }>(labels: readonly Label[], { toX }: Pick<Frame, 'toX'>) => {
  const kept: Label[] = [];
  for (const label of [...labels].reverse()) {
    if (!kept.length || toX(kept[0].x) - toX(label.x) >= NAME_WIDTH) kept.unshift(label);
  }
  return kept;
};

const MOST_TICKS = 6;
/** The height that a horizontal line and its label need. */
const TICK_HEIGHT = 24;

/** Rounds up to a number with a single digit before the zeros, such as 20 or 300, so that the labels are easy to read. */
const roundUp = (count: number) => {
  const unit = 10 ** Math.floor(Math.log10(count));
  return Math.ceil(count / unit) * unit;
};

/** Returns the values that get a horizontal line. If there are too many steps, only every second, third … gets one. */
export const listTicks = ({ min, max }: Range, step: number, height: number) => {
  const first = Math.ceil(min / step);
  const last = Math.floor(max / step + 1e-9);
  const most = Math.min(Math.max(Math.floor(height / TICK_HEIGHT), 1), MOST_TICKS);
  const every = roundUp(Math.max(Math.ceil((last - first + 1) / most), 1));
  const start = Math.ceil(first / every) * every;
  const count = Math.max(Math.floor((last - start) / every) + 1, 0);
  return Array.from({ length: count }, (_, index) => (start + index * every) * step);
};
