import { strings } from '@/core/strings/strings';
import { completeHabit, deleteDailyHabitItem, openPreviewHabit } from '@/feature/progress/habits/actions';
import { calendarImages } from '@/feature/schedule/calendar/images';
import type { CalendarKind } from '@/feature/schedule/calendar/rows/types';
import { seenOf } from '@/feature/schedule/calendar/seenOf';

/** A habit's day can't be moved, because the habit has a schedule of its own. */
export const habitKind: CalendarKind<'habit'> = {
  label: strings.thingsToDo.habit,
  status: calendarImages.habit,
  getTarget: ({ detail: { type = 'customHabit' } }) => calendarImages.targetIcons.habit[type],
  getSubtitle: () => [],
  open: ({ id, date }) => openPreviewHabit(id, date),
  complete: ({ id }) => completeHabit(id),
  remove: (item, _from, state) => deleteDailyHabitItem(item.id, seenOf(state, item, state.habit.data[item.id])),
  getDeleteOptions: ({ fromProgram }) => ({ visible: !fromProgram }),
};
