/** A dragged row: its index before the drag, and the index where it would be dropped now. */
export type Move = { from: number; to: number };

export const moveRow = <Row>(rows: readonly Row[], { from, to }: Move) => {
  const moved = rows.filter((_, index) => index !== from);
  moved.splice(to, 0, rows[from]);
  return moved;
};

/** Returns how far a row has to move aside for the dragged row. */
export const getShift = ({ from, to }: Move, height: number, index: number) => {
  if (index > from && index <= to) return -height;
  return index < from && index >= to ? height : 0;
};

/**
 * Returns the index where the dragged row would be dropped now. `top` is the row's current position. The dragged row changes
 * places with another row when its edge passes the middle of that row. This works in the same way up and down, even if the rows
 * have different heights. Rows for which `middleOf` returns `undefined` can't be passed.
 */
export const findPlace = (
  { from, to }: Move,
  { top, height }: { top: number; height: number },
  middleOf: (index: number) => number | undefined,
) => {
  const isAbove = (edge: number, index: number) => edge < (middleOf(index) ?? Number.NEGATIVE_INFINITY);
  const isBelow = (edge: number, index: number) => edge > (middleOf(index) ?? Number.POSITIVE_INFINITY);
  let place = to;
  while (place < from ? isBelow(top, place) : isBelow(top + height, place + 1)) place += 1;
  while (place > from ? isAbove(top + height, place) : isAbove(top, place - 1)) place -= 1;
  return place;
};

/**
 * The list scrolls if the finger is this close to the edge during a drag. The closer the finger, the faster the list scrolls.
 */
const EDGE = 72;
const TOP_SPEED = 0.9;

/** Returns the speed in points per millisecond. */
export const getScrollSpeed = (y: number, height: number) => {
  const edge = Math.min(EDGE, height / 4);
  const depth = Math.max(0, y - (height - edge)) - Math.max(0, edge - y);
  return Math.max(-1, Math.min(1, depth / edge)) * TOP_SPEED;
};
