import type { UnitsRecord } from '@/common/units/types';
import { strings } from '@/core/strings/strings';
import { EVENT_CATEGORY } from '@/feature/schedule/appointments/types';
import { kindOf } from '@/feature/schedule/calendar/kinds';
import type { SubtitleSegment } from '@/feature/schedule/calendar/rows/types';
import { type CalendarDay, type CalendarItem, CalendarItemType } from '@/feature/schedule/calendar/types';

/** Returns the name of the item's type. For an appointment with a category, returns the name of the category. */
export const getLabel = ({ type, detail }: { type: string; detail?: object }) => {
  const isBooking = type === CalendarItemType.Appointment && detail && 'eventCategory' in detail;
  const kind = isBooking ? String(detail.eventCategory) : type;
  return kind === EVENT_CATEGORY.CLASS ? strings.thingsToDo.class : kindOf(kind)?.label;
};

const getTitle = (item: CalendarItem) => item.title || getLabel(item) || '';

/** Returns the line below an item's title: the plan of a scheduled item, or the results of a completed one. */
export const getSubtitle = (item: CalendarItem, units: UnitsRecord): SubtitleSegment[] =>
  kindOf(item.type)?.getSubtitle(item, units) ?? [];

/** The texts of an item, for the calendar and the cards on the home screen. */
export const calendarTextBuilder = { title: getTitle, subtitle: getSubtitle, label: getLabel };

/** Returns the calendar's title for the meals of a day. */
export const getNutritionTitleFromCalendar = (days: readonly CalendarDay[], date: string) =>
  days.find((day) => day.date === date)?.items.find(({ type }) => type === CalendarItemType.Nutrition)?.title ??
  strings.goals.dailyNutrition.isEmpty;
