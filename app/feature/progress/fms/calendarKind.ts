import { strings } from '@/core/strings/strings';
import { deleteFMS, moveFMS, openFMS } from '@/feature/progress/fms/actions';
import { calendarImages } from '@/feature/schedule/calendar/images';
import type { CalendarKind } from '@/feature/schedule/calendar/rows/types';
import { seenOf } from '@/feature/schedule/calendar/seenOf';

export const fmsKind: CalendarKind<'fms'> = {
  label: strings.thingsToDo.fms,
  status: calendarImages.fms,
  getTarget: () => calendarImages.targetIcons.fms,
  getSubtitle: () => [],
  open: ({ id, date }) => openFMS(id, date),
  move: moveFMS,
  onceADay: 'fms',
  remove: (item, _from, state) => deleteFMS(item.id, seenOf(state, item, state.fms.byId[item.id])),
};
