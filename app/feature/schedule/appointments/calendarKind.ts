import { isSwitchIntoSession, id as userInView } from '@/common/user/selectors';
import { strings } from '@/core/strings/strings';
import { moveAppointment, openCalendarAppointment, removeAppointment } from '@/feature/schedule/appointments/actions';
import { allowDeleteAppointment } from '@/feature/schedule/appointments/permissions';
import { EVENT_CATEGORY } from '@/feature/schedule/appointments/types';
import { calendarImages } from '@/feature/schedule/calendar/images';
import { formatStatus } from '@/feature/schedule/calendar/rows/subtitles';
import type { CalendarKind } from '@/feature/schedule/calendar/rows/types';
import { findRow } from '@/feature/schedule/calendar/seenOf';
import { CalendarItemType } from '@/feature/schedule/calendar/types';

export const appointmentKind: CalendarKind<'appointment'> = {
  label: strings.thingsToDo.appointment,
  status: calendarImages.appointment,
  getTarget: () => calendarImages.targetIcons.appointment,
  getSubtitle: (item) => formatStatus(item),
  open: ({ id, date }) => openCalendarAppointment(id, date),
  move: moveAppointment,
  remove(item, _from, state) {
    const id = Number(item.id);
    const row = findRow(state, item);
    const { startDateUtc, attendents, eventCategory } = row?.type === CalendarItemType.Appointment ? row.detail : {};
    // `known` contains the attendees that the trainer has seen. In a client's calendar, the trainer doesn't see who
    // else attends a class. So `known` is `undefined` for a class, and the trainer is asked before all attendees lose
    // their place.
    const ofClient = row && eventCategory !== EVENT_CATEGORY.CLASS ? [{ userID: userInView(state) }] : undefined;
    return removeAppointment({ id, startDateUtc, known: isSwitchIntoSession(state) ? ofClient : attendents });
  },
  getDeleteOptions: (item, rights) => ({ visible: allowDeleteAppointment({ ...rights, item }) }),
};
