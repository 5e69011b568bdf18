import type { CalendarItem, CalendarItemType } from '@/feature/schedule/calendar/types';
import type { prepareSource } from '@/ui/images/prepareSource';

/** What a picture is drawn by. */
export type RowPicture = ReturnType<typeof prepareSource>;

/** A piece of the line below a title: a text, or a small icon with one. */
export type SubtitleSegment = string | { imageProps: RowPicture; text: string };

/** Whether a row offers something, and whether it can be used. Left out, it does and can. */
export type RowOption = { visible?: boolean; disabled?: boolean };

/** The title of a day. Every day of the list has one. */
export type HeaderRow = {
  /** The day as "YYYYMMDD". */
  id: string;
  type: 'header';
  buttonDate: string;
  /** The weekday. */
  day: string;
  isToday: boolean;
  isMonday: boolean;
  date: string;
  /** No items follow. */
  empty: boolean;
};

type RowFields = {
  id: string;
  date: string;
  title: string;
  /** Shown beside the title of what came with a training program. */
  titleStar: string;
  subtitle: SubtitleSegment[];
  /** The day's last row has none. */
  showDivider: boolean;
  completeOptions: RowOption;
  deleteOptions?: RowOption;
  /** How the item stands. */
  icon?: RowPicture;
  /** What it aims at. */
  targetIcon?: RowPicture;
  /** Photos that were taken, and how many more there are. */
  images?: { data: RowPicture[]; more: number };
  label?: string;
  photo?: null;
};
type RowOf<Item> = Item extends unknown ? Omit<Item, 'id' | 'title'> & RowFields : never;
export type ItemRow<Kind extends CalendarItemType = CalendarItemType> = RowOf<CalendarItem<Kind>>;

/** A row of the calendar's list: a day, or one of its items. */
export type CalendarRow = HeaderRow | ItemRow;
