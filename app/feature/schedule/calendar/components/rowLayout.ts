import type { CalendarRow } from '@/feature/schedule/calendar/rows/types';

const DAY = 48;
/** The space between two weeks, in points. */
export const WEEK_GAP = 12;
const ITEM = 72;
export const PHOTO = 64;
const PHOTOS = PHOTO + 12;

/** Returns the height of a row. Fixed heights let the list open on any day at once, with a correct scroll bar. */
export const heightOf = (row: CalendarRow) => {
  if (row.type === 'header') return DAY + (row.isMonday ? WEEK_GAP : 0);
  return ITEM + (row.images?.data.length ? PHOTOS : 0);
};

type Layout = { length: number; offset: number; index: number };
const layouts = new WeakMap<object, Layout[]>();

const measure = (rows: ArrayLike<CalendarRow>) => {
  let offset = 0;
  return Array.from(rows, (row, index): Layout => {
    const length = heightOf(row);
    offset += length;
    return { length, offset: offset - length, index };
  });
};

/**
 * Returns the layout of a row for `FlatList`. The list asks for many rows of the same data, so all layouts are measured once
 * and cached.
 */
export const getItemLayout = (rows: ArrayLike<CalendarRow> | null | undefined, index: number): Layout => {
  if (!rows) return { length: 0, offset: 0, index };
  const layout = layouts.get(rows) ?? measure(rows);
  layouts.set(rows, layout);
  return layout[index] ?? { length: 0, offset: 0, index };
};
