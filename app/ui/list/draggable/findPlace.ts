/** A row that is being moved, by its place in the list before the move and where it would go now. */
export type Move = { from: number; to: number };

export const moveRow = <Row>(rows: readonly Row[], { from, to }: Move) => {
  const moved = rows.filter((_, index) => index !== from);
  moved.splice(to, 0, rows[from]);
  return moved;
};

/** How far a row makes way for one of that height. */
export const getShift = ({ from, to }: Move, height: number, index: number) => {
  if (index > from && index <= to) return -height;
  return index < from && index >= to ? height : 0;
};

/**
 * Where a row that hangs at `top` would go. It passes another as soon as its edge is past that one's middle, which leads
 * to the same place from every side, however much the heights differ. Rows without a middle can't be passed.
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

/** The list scrolls while a row is held this near to its edge, the faster the nearer. */
const EDGE = 72;
const TOP_SPEED = 0.9;

/** In points a millisecond. */
export const getScrollSpeed = (y: number, height: number) => {
  const edge = Math.min(EDGE, height / 4);
  const depth = Math.max(0, y - (height - edge)) - Math.max(0, edge - y);
  return Math.max(-1, Math.min(1, depth / edge)) * TOP_SPEED;
};
