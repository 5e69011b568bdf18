import type { UnitsRecord } from '@/common/units/types';
import { strings } from '@/core/strings/strings';
import { EVENT_CATEGORY } from '@/feature/schedule/appointments/types';
import { kindOf } from '@/feature/schedule/calendar/kinds';
import type { SubtitleSegment } from '@/feature/schedule/calendar/rows/types';
import { type CalendarDay, type CalendarItem, CalendarItemType } from '@/feature/schedule/calendar/types';

/** What kind of thing an item is, in a word. An appointment that names its category goes by that alone. */
export const getLabel = ({ type, detail }: { type: string; detail?: object }) => {
  const isBooking = type === CalendarItemType.Appointment && detail && 'eventCategory' in detail;
  const kind = isBooking ? String(detail.eventCategory) : type;
  return kind === EVENT_CATEGORY.CLASS ? strings.thingsToDo.class : kindOf(kind)?.label;
};

const getTitle = (item: CalendarItem) => item.title || getLabel(item) || '';

/** The line below an item's title: what there is to do, or how it went. */
export const getSubtitle = (item: CalendarItem, units: UnitsRecord): SubtitleSegment[] =>
  kindOf(item.type)?.getSubtitle(item, units) ?? [];

/** How items are told of in the calendar, and on the cards of the dashboards. */
export const calendarTextBuilder = { title: getTitle, subtitle: getSubtitle, label: getLabel };

/** What the calendar says of a day's meals. */
export const getNutritionTitleFromCalendar = (days: readonly CalendarDay[], date: string) =>
  days.find((day) => day.date === date)?.items.find(({ type }) => type === CalendarItemType.Nutrition)?.title ??
  strings.goals.dailyNutrition.isEmpty;
