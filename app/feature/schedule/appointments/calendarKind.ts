import { isSwitchIntoSession } from '@/common/user/selectors';
import { strings } from '@/core/strings/strings';
import {
  moveAppointment,
  openCalendarAppointment,
  removeCalendarAppointment,
} from '@/feature/schedule/appointments/actions';
import { allowDeleteAppointment } from '@/feature/schedule/appointments/permissions';
import { getRemoveAction } from '@/feature/schedule/appointments/removal';
import { getApptById } from '@/feature/schedule/appointments/selectors';
import { calendarImages } from '@/feature/schedule/calendar/images';
import { tellStatus } from '@/feature/schedule/calendar/rows/subtitles';
import type { CalendarKind } from '@/feature/schedule/calendar/rows/types';

export const appointmentKind: CalendarKind<'appointment'> = {
  label: strings.thingsToDo.appointment,
  status: calendarImages.appointment,
  getTarget: () => calendarImages.targetIcons.appointment,
  getSubtitle: (item) => tellStatus(item),
  open: ({ id, date }) => openCalendarAppointment(id, date),
  move: moveAppointment,
  remove({ id }, _from, state) {
    const appointment = getApptById(state, Number(id));
    return appointment && !isSwitchIntoSession(state)
      ? getRemoveAction(appointment)
      : removeCalendarAppointment(Number(id));
  },
  getDeleteOptions: (item, rights) => ({ visible: allowDeleteAppointment({ ...rights, item }) }),
};
