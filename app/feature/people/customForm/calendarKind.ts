import { strings } from '@/core/strings/strings';
import {
  deleteDailyCustomForm,
  moveCustomFormDailyItem,
  openDailyCustomForm,
} from '@/feature/people/customForm/actions';
import { getDailyCustomForm } from '@/feature/people/customForm/selectors';
import { calendarImages } from '@/feature/schedule/calendar/images';
import { formatStatus } from '@/feature/schedule/calendar/rows/subtitles';
import type { CalendarKind } from '@/feature/schedule/calendar/rows/types';
import { seenOf } from '@/feature/schedule/calendar/seenOf';

export const customFormKind: CalendarKind<'customForm'> = {
  label: strings.thingsToDo.customForm,
  status: calendarImages.customForm,
  getTarget: () => calendarImages.targetIcons.customFormIcons,
  getSubtitle: (item) => formatStatus(item, strings.calendar.planned.customForm),
  open: ({ id, date }, from) => openDailyCustomForm(id, date, from),
  move: moveCustomFormDailyItem,
  remove: (item, from, state) =>
    deleteDailyCustomForm(item.id, item.date, from, seenOf(state, item, getDailyCustomForm(item.id)(state))),
  getDeleteOptions: (_, { isTrainer }) => ({ visible: isTrainer }),
};
