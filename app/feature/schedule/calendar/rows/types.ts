import type { UnitsRecord } from '@/common/units/types';
import type { Action } from '@/core/store/action';
import type { RootState } from '@/core/store/state';
import type {
  CalendarItem,
  CalendarItemSource,
  CalendarItemType,
  ItemToMove,
  MoveItem,
} from '@/feature/schedule/calendar/types';
import type { CachedSource } from '@/ui/images/ImageCache';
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

type Item<Kind extends CalendarItemType> = Omit<CalendarItem<Kind>, 'id'>;

/** What decides whether a user may delete an item. */
export type ItemRights = {
  isTrainer: boolean;
  /** The signed-in user's own, also in a client's session. */
  currentUserID: number;
  hasPrivilegeManager: boolean;
  allowClientDeleteScheduled: boolean;
  allowManageAppointment: boolean;
};

/** Where pictures that users have taken come from. */
export type PhotoSources = {
  getPhoto: (photoID: number) => CachedSource;
  getMealPhoto: (photoID: number, mealGuid: string, size: 'thumbnail' | 'full', modifiedAt: string) => CachedSource;
};

/** What the calendar, the things to do and the reminders know of a kind of item. */
export type CalendarKind<Kind extends CalendarItemType = CalendarItemType> = {
  /** The kind in a word. */
  label: string;
  /** How an item stands: planned, or done. */
  status: { icon: number; trackedIcon: number };
  /** A picture of what an item aims at. */
  getTarget(item: Item<Kind>): number | undefined;
  /** What stands below an item's title: what there is to do, or how it went. */
  getSubtitle(item: Item<Kind>, units: UnitsRecord): SubtitleSegment[];
  /** The photos that an item shows, and how many more there are. */
  getPhotos?(item: Item<Kind>, sources: PhotoSources): { photos: CachedSource[]; more: number } | undefined;
  /** How the phone reminds of an item, where its title alone doesn't say what to do. */
  reminder?: string;

  open(item: ItemToMove & { id: string }, from: CalendarItemSource): Action;
  /** Marks an item as done. Without it, items are done by opening them and filling something in. */
  complete?(item: ItemToMove): Action;
  /** Moves an item to another day. Without it, items are bound to theirs. */
  move?(item: MoveItem, replaced?: CalendarItem): Action;
  /** A day has one item of all kinds that name the same thing here, and the user is asked before one replaces another. */
  onceADay?: string;
  /** Without it, items aren't deleted in the calendar. */
  remove?(item: ItemToMove, from: CalendarItemSource, state: RootState): Action;
  /** Left out, everybody may delete items. */
  getDeleteOptions?(item: Item<Kind>, rights: ItemRights): RowOption;
};
