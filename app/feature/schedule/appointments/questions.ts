import { dayjs } from '@/common/dates/dayjs';
import { strings } from '@/core/strings/strings';
import {
  getEventCategory,
  getUserFullName,
  isAppointmentUser,
  isIn,
  isPaidSession,
} from '@/feature/schedule/appointments/rules';
import {
  type Appointment,
  type AppointmentAttendee,
  type AppointmentToRemove,
  DELETE_ACTION,
  type Decisions,
  EVENT_CATEGORY,
  type Question,
} from '@/feature/schedule/appointments/types';

const placesOf = ({ appointmentType: type, numberOfAttendeesOverride }: Appointment) =>
  type?.isGroupAppointment === false ? 1 : (numberOfAttendeesOverride ?? type?.numberOfAttendees ?? Infinity);

const formatTime = (startDate?: string) => dayjs(startDate).format('ddd, MMM D, h:mm A');
export const getMoveMessage = (startDate?: string) => strings.appt.movedMeanwhile(formatTime(startDate));
/**
 * Returns the attendees' names and the time of an appointment, such as "Clara Hill, Tue, Mar 5, 10:00 AM". Messages
 * contain them because the user may already look at another appointment.
 */
export const nameAppointment = ({ attendents = [], startDate }: Appointment) =>
  [...attendents.map((one) => getUserFullName(one)).filter(Boolean), formatTime(startDate)].join(', ');

type Change = Decisions & {
  /** The appointment on the server. */
  appointment: Appointment;
  /** The attendees that the trainer selected. Missing if the trainer didn't change them. */
  wanted?: AppointmentAttendee[];
  /** The attendees to save: those in `wanted`, and clients who joined while the trainer was editing. */
  attendents?: AppointmentAttendee[];
  /** True if the trainer's personal calendar has an event at the new time. */
  isBusy: boolean;
  /** The ids of clients who have another appointment at the new time. */
  clashing: number[];
};

/** Returns the next question that the trainer has to answer before an appointment is changed, or `undefined`. */
export const getQuestion = (change: Change): Question | undefined => {
  const { appointment, wanted, attendents = [], isBusy, clashing, keptOut = [], restoreSessionCredits } = change;
  if (wanted && attendents.length > Math.max(wanted.length, placesOf(appointment))) return { isTaken: true };
  if (isBusy) return { isOverbooked: true };
  if (clashing.some((id) => !keptOut.includes(id))) return { keptOut: clashing };
  const isStaying = isIn(attendents);
  const isLeaving = appointment.attendents?.some((one) => isAppointmentUser(one) && !isStaying(one));
  return isPaidSession(appointment.appointmentType) &&
    (clashing.length || isLeaving) &&
    restoreSessionCredits === undefined
    ? { refundOf: getEventCategory(appointment) }
    : undefined;
};

/**
 * Returns the next question before an appointment is removed, or `undefined`. While one client is selected, the trainer may
 * forget the other attendees of a class, so the question names them.
 */
export const getRemovalQuestion = (
  { deleteAction = DELETE_ACTION.single, restoreSessionCredits, known }: AppointmentToRemove,
  appointment: Appointment,
  isMoved: boolean,
): Question | undefined => {
  const { attendents = [], appointmentType } = appointment;
  const category = getEventCategory(appointment);
  if (isMoved) return { movedTo: appointment, category };
  const isKnown = isIn(known ?? attendents);
  const newcomers = attendents.filter((one) => !isKnown(one));
  if (newcomers.length || (!known && category === EVENT_CATEGORY.CLASS))
    return { known: attendents, newcomers, category };
  // If the list of attendees is missing, the appointment may still have some.
  const count = appointment.attendents?.length ?? appointment.attendentsCount;
  const mayHavePaid = count !== 0 || deleteAction !== DELETE_ACTION.single;
  return isPaidSession(appointmentType) && mayHavePaid && restoreSessionCredits === undefined
    ? { refundOf: category }
    : undefined;
};
