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

/** A picture that is ready to be rendered. */
export type RowPicture = ReturnType<typeof prepareSource>;

/** A part of the line below a title: a text, or a text with a small icon. */
export type SubtitleSegment = string | { imageProps: RowPicture; text: string };

/** The state of an action in a row. By default, the action is visible and enabled. */
export type RowOption = { visible?: boolean; disabled?: boolean };

/** The header of a day. Each day in the list has one. */
export type HeaderRow = {
  /** The day in the format "YYYYMMDD". */
  id: string;
  type: 'header';
  buttonDate: string;
  /** The name of the weekday. */
  day: string;
  isToday: boolean;
  isMonday: boolean;
  date: string;
  /** True if the day has no items. */
  empty: boolean;
};

type RowFields = {
  id: string;
  date: string;
  title: string;
  /** The star next to the title of an item from a training program. */
  titleStar: string;
  subtitle: SubtitleSegment[];
  /** False for the last row of a day. */
  showDivider: boolean;
  completeOptions: RowOption;
  deleteOptions?: RowOption;
  /** The icon for the item's status. */
  icon?: RowPicture;
  /** The icon at the end of the row, for example a kettlebell for a workout. */
  targetIcon?: RowPicture;
  /** The photos to show, and the number of photos that aren't shown. */
  images?: { data: RowPicture[]; more: number };
  label?: string;
  photo?: null;
};
type RowOf<Item> = Item extends unknown ? Omit<Item, 'id' | 'title'> & RowFields : never;
export type ItemRow<Kind extends CalendarItemType = CalendarItemType> = RowOf<CalendarItem<Kind>>;

/** A row in the calendar's list: the header of a day, or an item. */
export type CalendarRow = HeaderRow | ItemRow;

type Item<Kind extends CalendarItemType> = Omit<CalendarItem<Kind>, 'id'>;

/** What determines whether a user may delete an item. */
export type ItemRights = {
  isTrainer: boolean;
  /** The id of the signed-in user, also while a client is selected. */
  currentUserID: number;
  hasPrivilegeManager: boolean;
  allowClientDeleteScheduled: boolean;
  allowManageAppointment: boolean;
};

/** Functions that return the source of a photo that a user has taken. */
export type PhotoSources = {
  getPhoto: (photoID: number) => CachedSource;
  getMealPhoto: (photoID: number, mealGuid: string, size: 'thumbnail' | 'full', modifiedAt: string) => CachedSource;
};

/** The functions for one type of calendar item. The calendar, the home screen and the reminders use them. */
export type CalendarKind<Kind extends CalendarItemType = CalendarItemType> = {
  /** The name of the type. */
  label: string;
  /** The icons for scheduled and completed items. */
  status: { icon: number; trackedIcon: number };
  /** Returns the icon at the end of the item's row, for example a kettlebell for a workout. */
  getTarget(item: Item<Kind>): number | undefined;
  /** Returns the line below the item's title: the plan of a scheduled item, or the results of a completed one. */
  getSubtitle(item: Item<Kind>, units: UnitsRecord): SubtitleSegment[];
  /** Returns the photos to show, and the number of photos that aren't shown. */
  getPhotos?(item: Item<Kind>, sources: PhotoSources): { photos: CachedSource[]; more: number } | undefined;
  /** The text of the phone's reminder, if the item's title alone isn't clear enough. */
  reminder?: string;

  open(item: ItemToMove & { id: string }, from: CalendarItemSource): Action;
  /** Marks an item as done. Missing if the user has to open the item and enter results. */
  complete?(item: ItemToMove): Action;
  /** Moves an item to another day. Missing if items of this type can't be moved. */
  move?(item: MoveItem, replaced?: CalendarItem): Action;
  /**
   * Set if a day can have only one item of this type, for example one set of photos. The user has to confirm before an item
   * replaces another one. Types with the same value count as one type.
   */
  onceADay?: string;
  /** Missing if items of this type can't be deleted in the calendar. */
  remove?(item: ItemToMove, from: CalendarItemSource, state: RootState): Action;
  /** Missing if every user may delete items of this type. */
  getDeleteOptions?(item: Item<Kind>, rights: ItemRights): RowOption;
};
