import { strings } from '@/core/strings/strings';
import { deleteFMS, moveFMS, openFMS } from '@/feature/progress/fms/actions';
import { calendarImages } from '@/feature/schedule/calendar/images';
import type { CalendarKind } from '@/feature/schedule/calendar/rows/types';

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
