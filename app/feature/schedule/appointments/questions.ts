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

const tellTime = (startDate?: string) => dayjs(startDate).format('ddd, MMM D, h:mm A');
export const tellMove = (startDate?: string) => strings.appt.movedMeanwhile(tellTime(startDate));
/** "Clara Hill, Tue, Mar 5, 10:00 AM": for whoever looks at another one by now. */
export const nameAppointment = ({ attendents = [], startDate }: Appointment) =>
  [...attendents.map((one) => getUserFullName(one)).filter(Boolean), tellTime(startDate)].join(', ');

type Change = Decisions & {
  /** As it is on the server. */
  appointment: Appointment;
  /** Who is to take part, as far as the trainer knows, if they have changed that. */
  wanted?: AppointmentAttendee[];
  /** The same with those who have come meanwhile. */
  attendents?: AppointmentAttendee[];
  /** The trainer's own calendar has something else at the new time. */
  isBusy: boolean;
  /** Whom something else keeps from the new time. */
  clashing: number[];
};

/** What a trainer has to decide before an appointment is changed. */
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

/** The same before it is removed. Who works for one client may not think of the others in a class. */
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
  // Missing they aren't none.
  const count = appointment.attendents?.length ?? appointment.attendentsCount;
  const mayHavePaid = count !== 0 || deleteAction !== DELETE_ACTION.single;
  return isPaidSession(appointmentType) && mayHavePaid && restoreSessionCredits === undefined
    ? { refundOf: category }
    : undefined;
};
