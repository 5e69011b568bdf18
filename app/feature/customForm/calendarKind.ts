import { strings } from '@/core/strings/strings';
import { calendarImages } from '@/feature/calendar/images';
import type { CalendarKind } from '@/feature/calendar/kinds';
import { tellStatus } from '@/feature/calendar/rows/subtitles';
import { deleteDailyCustomForm, moveCustomFormDailyItem, openDailyCustomForm } from '@/feature/customForm/actions';

export const customFormKind: CalendarKind<'customForm'> = {
  label: strings.thingsToDo.customForm,
  status: calendarImages.customForm,
  getTarget: () => calendarImages.targetIcons.customFormIcons,
  getSubtitle: (item) => tellStatus(item, strings.calendar.planned.customForm),
  open: ({ id, date }, from) => openDailyCustomForm(id, date, from),
  move: moveCustomFormDailyItem,
  remove: ({ id }, from) => deleteDailyCustomForm(id, from),
  getDeleteOptions: (_, { isTrainer }) => ({ visible: isTrainer }),
};
