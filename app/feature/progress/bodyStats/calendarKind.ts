/*
 * Tells the calendar how to label, open, move and remove a body stats entry, mostly by handing it
 * this feature's action creators.
 */
import { strings } from '@/core/strings/strings';
import { deleteBodyStats, moveBodyStats, openBodyStats } from '@/feature/progress/bodyStats/actions';
import { calendarImages } from '@/feature/schedule/calendar/images';
import type { CalendarKind } from '@/feature/schedule/calendar/rows/types';
import { seenOf } from '@/feature/schedule/calendar/seenOf';

export const bodyStatKind: CalendarKind<'bodyStat'> = {
  label: strings.thingsToDo.bodyStats,
  status: calendarImages.bodyStats,
  getTarget: () => calendarImages.targetIcons.bodyStats,
  getSubtitle: () => [],
  reminder: strings.reminders.bodyStat,
  open: ({ id, date }) => openBodyStats(id, date),
  move: moveBodyStats,
  onceADay: 'bodyStat',
  // `_from` goes unused, because the deletion needs only the id, the date and the entry as seen.
  remove: (item, _from, state) =>
    deleteBodyStats(item.id, item.date, seenOf(state, item, state.bodyStats.data[item.id])),
};
