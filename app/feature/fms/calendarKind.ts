import { strings } from '@/core/strings/strings';
import { calendarImages } from '@/feature/calendar/images';
import type { CalendarKind } from '@/feature/calendar/kinds';
import { deleteFMS, moveFMS, openFMS } from '@/feature/fms/actions';

export const fmsKind: CalendarKind<'fms'> = {
  label: strings.thingsToDo.fms,
  status: calendarImages.fms,
  getTarget: () => calendarImages.targetIcons.fms,
  getSubtitle: () => [],
  open: ({ id, date }) => openFMS(id, date),
  move: moveFMS,
  onceADay: 'fms',
  remove: ({ id }) => deleteFMS(id),
};
