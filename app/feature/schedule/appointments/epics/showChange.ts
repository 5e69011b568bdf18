import { convertToUtc, getAPIFormattedDateTime } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import * as User from '@/common/user/selectors';
import { inPlace } from '@/core/requests/inPlace';
import type { Action } from '@/core/store/action';
import type { RootState } from '@/core/store/state';
import { appt, fetchAppointment, removeAppt } from '@/feature/schedule/appointments/actions';
import { withLocalTimes } from '@/feature/schedule/appointments/dates';
import { type Editable, toEditable } from '@/feature/schedule/appointments/editable';
import { addNames, isIn } from '@/feature/schedule/appointments/rules';
import { getApptById } from '@/feature/schedule/appointments/selectors';
import type { AddUserError, Appointment, AttendeeID } from '@/feature/schedule/appointments/types';
import { showItemChange } from '@/feature/schedule/calendar/actions';
import { CalendarItemType } from '@/feature/schedule/calendar/types';

export const keyOf = (id: number) => ({ id, type: CalendarItemType.Appointment });

/**
 * Stores a change that the server has just accepted, then reloads the appointment. Without this, its screen, the calendar and
 * the home screen would show the old data until the reload succeeds.
 */
const showChange = (id: number, state: RootState, change: (held: Appointment) => Partial<Appointment>): Action[] => {
  const held = getApptById(state, id);
  if (!held) return [inPlace(fetchAppointment(id))];
  const changed = { ...held, ...change(held) };
  return [appt(changed), showItemChange(keyOf(id), changed), inPlace(fetchAppointment(id))];
};

/**
 * Removes cancelled appointments from the store, the calendar and the home screen. `isForAll` is true if they are cancelled for all
 * attendees and the trainer.
 */
export const showCancelled = (ids: number[], isForAll = false): Action[] => [
  removeAppt(ids),
  ...ids.map((id) => showItemChange(keyOf(id), null, isForAll)),
];

/** Shows a rescheduled appointment at its new time. `startDateUtc` is the start that the client has chosen. */
export const showRescheduled = (id: number, startDateUtc: string, state: RootState) =>
  showChange(id, state, (held) => withLocalTimes({ ...held, startDateUtc }));

/** Shows these attendees of an appointment as checked in, or as not checked in any more. */
export const showAttendance = (id: number, changed: AttendeeID[], checkedIn: boolean, state: RootState) =>
  showChange(id, state, ({ attendents }) => {
    const isChanged = isIn(changed);
    return { attendents: attendents?.map((one) => (isChanged(one) ? { ...one, checkedIn } : one)) };
  });

/** The trainer's edit of an appointment, and the clients who couldn't be booked. */
export type SavedEdit = { edit: (latest: Editable) => Editable; errors: AddUserError[] };

/** Shows an appointment with the trainer's edit. Does nothing if the appointment isn't stored, since no screen shows it then. */
export const showEdited = (id: number, { edit, errors }: SavedEdit, state: RootState): Action[] => {
  if (!getApptById(state, id)) return [];
  const isBooked = ({ userID }: AttendeeID) => !errors.some((error) => error.userID === userID);
  const findPerson = (userID: number) =>
    User.clients(state).find((client) => client.id === userID) ?? User.profiles(state)[userID];
  return showChange(id, state, (held) => {
    const { startDate, length, locationID, notes, attendents = [] } = edit(toEditable(held));
    const shown = held.attendents && addNames(attendents.filter(isBooked), held.attendents, findPerson);
    const added = (shown?.length ?? 0) - (held.attendents?.length ?? 0);
    return {
      startDate,
      startDateUtc: convertToUtc(startDate),
      endDate: getAPIFormattedDateTime(dayjs(startDate).add(length, 'minute')),
      locationID,
      notes,
      attendents: shown,
      // Attendees without an account in the app are only in the count.
      attendentsCount: held.attendentsCount === undefined ? undefined : held.attendentsCount + added,
    };
  });
};
