import { isSwitchIntoSession, id as userInView } from '@/common/user/selectors';
import { strings } from '@/core/strings/strings';
import { moveAppointment, openCalendarAppointment, removeAppointment } from '@/feature/schedule/appointments/actions';
import { allowDeleteAppointment } from '@/feature/schedule/appointments/permissions';
import { isClassEventCategory } from '@/feature/schedule/appointments/rules';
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
    // A client's calendar doesn't say who else takes part in a class.
    const ofClient = appointment && !isClassEventCategory(appointment) ? [{ userID: userInView(state) }] : undefined;
    return removeAppointment({
      id: Number(id),
      known: isSwitchIntoSession(state) ? ofClient : appointment?.attendents,
    });
  },
  getDeleteOptions: (item, rights) => ({ visible: allowDeleteAppointment({ ...rights, item }) }),
};
