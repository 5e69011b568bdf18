import type { UnitsRecord } from '@/common/units/types';
import type { Action } from '@/core/store/action';
import type { RootState } from '@/core/store/state';
import { nutritionKind } from '@/feature/nutrition/mealTracker/calendarKind';
import { customFormKind } from '@/feature/people/customForm/calendarKind';
import { bodyStatKind } from '@/feature/progress/bodyStats/calendarKind';
import { fmsKind } from '@/feature/progress/fms/calendarKind';
import { habitKind } from '@/feature/progress/habits/calendarKind';
import { photoKind, reminderPhotoKind } from '@/feature/progress/photos/calendarKind';
import { appointmentKind } from '@/feature/schedule/appointments/calendarKind';
import type { ItemRights } from '@/feature/schedule/calendar/rights';
import type { RowOption, SubtitleSegment } from '@/feature/schedule/calendar/rows/types';
import {
  type CalendarItem,
  type CalendarItemSource,
  CalendarItemType,
  type ItemToMove,
  type MoveItem,
} from '@/feature/schedule/calendar/types';
import { cardioKind } from '@/feature/training/cardio/calendarKind';
import { workoutKind } from '@/feature/training/workoutTracker/calendarKind';
import type { CachedSource } from '@/ui/images/ImageCache';

type Item<Kind extends CalendarItemType> = Omit<CalendarItem<Kind>, 'id'>;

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

/** By now they have been turned into the app's own. */
type SentAppointment = typeof CalendarItemType.AppointmentV2;

/** Every kind of item that a day can show. Each is written by the feature that it belongs to, in its `calendarKind.ts`. */
const kinds: { [Kind in Exclude<CalendarItemType, SentAppointment>]: CalendarKind<Kind> } = {
  [CalendarItemType.WorkoutRegular]: workoutKind,
  [CalendarItemType.WorkoutInterval]: workoutKind,
  [CalendarItemType.WorkoutCircuit]: workoutKind,
  [CalendarItemType.WorkoutVideo]: workoutKind,
  [CalendarItemType.Cardio]: cardioKind,
  [CalendarItemType.BodyStat]: bodyStatKind,
  [CalendarItemType.Fms]: fmsKind,
  [CalendarItemType.Photo]: photoKind,
  [CalendarItemType.ReminderPhoto]: reminderPhotoKind,
  [CalendarItemType.Habit]: habitKind,
  [CalendarItemType.Nutrition]: nutritionKind,
  [CalendarItemType.CustomForm]: customFormKind,
  [CalendarItemType.Appointment]: appointmentKind,
};

/** Days that another version of the app has stored can hold kinds that this one doesn't know. */
export const kindOf = (type: string) => (kinds as Partial<Record<string, CalendarKind>>)[type];
