import type { CalendarRow } from '@/feature/schedule/calendar/rows/types';

const DAY = 48;
/** The band that separates the weeks. */
export const WEEK_GAP = 12;
const ITEM = 72;
export const PHOTO = 64;
const PHOTOS = PHOTO + 12;

/** Rows have known heights, so that the list opens on any day of the year at once and its scroll bar tells the truth. */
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

/** For a `FlatList`. It asks for one row after the other, of the same rows. */
export const getItemLayout = (rows: ArrayLike<CalendarRow> | null | undefined, index: number): Layout => {
  if (!rows) return { length: 0, offset: 0, index };
  const layout = layouts.get(rows) ?? measure(rows);
  layouts.set(rows, layout);
  return layout[index] ?? { length: 0, offset: 0, index };
};
