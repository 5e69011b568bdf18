import { strings } from '@/core/strings/strings';
import {
  moveAppointment,
  openCalendarAppointment,
  removeAppointment,
  showRefundDialog,
} from '@/feature/schedule/appointments/actions';
import { allowDeleteAppointment } from '@/feature/schedule/appointments/permissions';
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
  remove({ id }, _from, { appointments }) {
    const appointment = appointments.appointmentsReducer.data[Number(id)];
    // The trainer decides what becomes of the credits that the clients have paid with.
    return appointment?.appointmentType?.isPaidSession && appointment.attendents?.length
      ? showRefundDialog({ apptInfo: appointment, actionType: 'remove' })
      : removeAppointment({ id, restoreSessionCredits: false });
  },
  getDeleteOptions: (item, rights) => ({ visible: allowDeleteAppointment({ ...rights, item }) }),
};
