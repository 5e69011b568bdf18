import { strings } from '@/core/strings/strings';
import { completeHabit, deleteDailyHabitItem, openPreviewHabit } from '@/feature/progress/habits/actions';
import { calendarImages } from '@/feature/schedule/calendar/images';
import type { CalendarKind } from '@/feature/schedule/calendar/rows/types';

/** A habit follows its own schedule, so it stays on its day. */
export const habitKind: CalendarKind<'habit'> = {
  label: strings.thingsToDo.habit,
  status: calendarImages.habit,
  getTarget: ({ detail: { type = 'customHabit' } }) => calendarImages.targetIcons.habit[type],
  getSubtitle: () => [],
  open: ({ id, date }) => openPreviewHabit(id, date),
  complete: ({ id }) => completeHabit(id),
  remove: ({ id }) => deleteDailyHabitItem(id),
  getDeleteOptions: ({ fromProgram }) => ({ visible: !fromProgram }),
};
