/*
 * Serves appointments with club trainers: the types on offer with the member's sessions, the free
 * times, and booking, moving and cancelling. `findOffer` gives `getTimes` and `book` the same type
 * and trainer for the same request. Booking takes a session and adds to the appointments shared
 * with the rest of the business, moving leaves the sessions alone, and cancelling finds the type
 * again through the IDs stored on the appointment in order to return the session.
 */
import { dayjs } from '@/common/dates/dayjs';
import { AppointmentSource } from '@/common/group/types';
import { RefusalCode } from '@/core/server/refusalCodes';
import { clubAppointmentPaths } from '@/feature/schedule/appointments/paths';
import {
  type AssociatedAppointment,
  AvailabilityStatus,
  EVENT_CATEGORY,
  type XolAvailabilityRequest,
  type XolSelfBookRequest,
} from '@/feature/schedule/appointments/types';
import { type Api, type Call, Refusal } from '../api';
import { giveSessionBack, hasSession, takeSession } from '../clubSessions';
import { refuseTaken, timesOfDay } from '../freeTimes';
import { attendeeOf } from '../seed/appointments';
import { leave } from './selfBooking';
import { findManaged } from './user';

/**
 * Reads and writes UTC in the format of the stored dates. 23:30 plus 60 minutes becomes 00:30 on
 * the next day.
 */
const addMinutes = (time: string, minutes: number) =>
  dayjs.utc(time).add(minutes, 'minute').format('YYYY-MM-DD HH:mm:ss');

/**
 * A type is identified by its ID together with its level. If it lists no trainers, the first
 * trainer of the business is used, whatever ID was sent; otherwise the external ID must match.
 */
const findOffer = ({ business }: Call, typeID: string, levelID: string, externalTrainerID?: string) => {
  const type = business.clubAppointmentTypes.find(
    (one) => one.externalAppointmentTypeID === typeID && one.eventLevelID === levelID,
  );
  // If the member hasn't selected a trainer, the club chooses one.
  const trainer = business.clubTrainers.find(
    (one) => !type?.trainers.length || one.externalTrainerID === externalTrainerID,
  );
  if (!type || !trainer) throw new Refusal(404, 'The club does not offer this appointment any more', 404);
  return { type, trainer };
};

/** Returns the time limit for cancelling, in hours. The club stores it in minutes, hours or days. */
const hoursOf = (type: AssociatedAppointment) => {
  const { timeBeforeEventToAllowCancelationValue: value, timeBeforeEventToAllowCancelationUnit: unit } = type;
  // 90 minutes become 1.5 hours and 2 days become 48. A value of 0 stays 0, and a missing value or
  // unit gives no number.
  return value && unit && value * { minutes: 1 / 60, hours: 1, days: 24 }[unit];
};

type Window = { startTimeUtc: string; endTimeUtc: string };
const getTimes = (call: Call<XolAvailabilityRequest & Window>) => {
  const { appointmentTypeExternalID, levelID, externalApplicationID, userID, trainerExternalID } = call.body;
  const { type, trainer } = findOffer(call, appointmentTypeExternalID, levelID, trainerExternalID);
  const { startTimeUtc } = call.body;
  // Shifts go by the local weekday, where 0 is Sunday. The UTC date can't be used, as it may
  // already be the next day in the local evening, or still the previous one in the morning.
  const weekday = dayjs.utc(startTimeUtc).local().day();
  const hours = trainer.shifts.filter(({ club, days }) => club === externalApplicationID && days.includes(weekday));
  // The same three values that `book` passes to `refuseTaken`, so both judge a time for the same
  // trainer, member and length.
  const wanted = { trainerID: trainer.trainerID, clientID: userID, duration: type.duration };
  return {
    duration: type.duration,
    startTimes: timesOfDay(call.business, wanted, startTimeUtc, hours)
      .filter(({ availabilityStatus }) => availabilityStatus === AvailabilityStatus.available)
      .map(({ timeslot }) => timeslot),
  };
};

const book = (call: Call<XolSelfBookRequest>) => {
  const { business, body } = call;
  const { clientID, appointmentTime, externalApplicationID } = body;
  findManaged(call, clientID);
  const { type, trainer } = findOffer(call, body.externalAppointmentTypeID, body.levelID, body.externalTrainerID);
  if (!hasSession(type, clientID)) {
    throw new Refusal(406, 'You have no sessions left for this.', RefusalCode.noSessionCredit);
  }
  // Comes before `takeSession`, so that a time that has been taken in the meantime doesn't cost
  // the member a session.
  refuseTaken(business, { trainerID: trainer.trainerID, clientID, duration: type.duration }, appointmentTime);
  takeSession(type, clientID);
  const appointmentSource = AppointmentSource.xol;
  // One above the highest ID in use, so 42 if that is 41. This relies on the list having at least
  // one appointment, because the maximum of nothing is minus infinity.
  const id = 1 + Math.max(...business.appointments.map((one) => one.id));
  // `externalID` and `levelID` must stay as the type has them: `cancel` uses this pair to find
  // where the session goes back.
  business.appointments.push({
    id,
    userID: trainer.trainerID,
    startDate: appointmentTime,
    endDate: addMinutes(appointmentTime, type.duration),
    appointmentType: {
      appointmentTypeID: type.externalAppointmentTypeID,
      name: type.name,
      duration: type.duration,
      isGroupAppointment: false,
      eventCategory: EVENT_CATEGORY.APPOINTMENT,
      appointmentSource,
      externalID: type.externalAppointmentTypeID,
      externalApplicationID,
      selfCancelHours: hoursOf(type),
    },
    levelID: type.eventLevelID,
    appointmentSource,
    eventCategory: EVENT_CATEGORY.APPOINTMENT,
    attendents: [attendeeOf(business, clientID)],
    locationID: business.connectedLocations.find((one) => one.externalApplicationID === externalApplicationID)
      ?.locationID,
  });
  return { code: 0, id };
};

const reschedule = (call: Call<{ appointmentID: number; appointmentTime: string; clientID: number }>) => {
  const { appointmentID, appointmentTime, clientID } = call.body;
  findManaged(call, clientID);
  const appointment = call.business.appointments.find((one) => one.id === appointmentID);
  if (!appointment) throw new Refusal(404, 'This appointment has been cancelled', 404);
  // The length comes from the appointment itself and not from its type. One from 10:00 to 10:45
  // that moves to 14:00 ends at 14:45.
  const duration = dayjs(appointment.endDate).diff(appointment.startDate, 'minute');
  refuseTaken(call.business, { trainerID: appointment.userID, clientID, duration }, appointmentTime, appointmentID);
  // Changes the stored object in place, so the ID, the attendees and the type stay the same.
  Object.assign(appointment, { startDate: appointmentTime, endDate: addMinutes(appointmentTime, duration) });
  return { code: 0 };
};

/** Cancels an appointment. The member gets the session credit back. */
const cancel = (call: Call<{ appointmentID: number }>) => {
  const { business, account, body } = call;
  const appointment = business.appointments.find(({ id }) => id === body.appointmentID);
  if (!appointment?.attendents?.some(({ userID }) => userID === account.id)) {
    throw new Refusal(404, 'This appointment has been cancelled', 404);
  }
  // Runs before the session is returned, so that an error here can't leave the member with both
  // the appointment and the session.
  leave(call, appointment, account.id);
  const offer = business.clubAppointmentTypes.find(
    (one) =>
      one.externalAppointmentTypeID === appointment.appointmentType?.externalID &&
      one.eventLevelID === appointment.levelID,
  );
  // If the type is no longer among those of the club, the appointment is still cancelled, but
  // there is no balance to return a session to.
  if (offer) giveSessionBack(offer, account.id);
  return { code: 0 };
};

export const clubAppointmentsApi: Api = {
  // `sessions` holds the balances of all members by user ID. It is replaced with this member's own
  // count, 0 if there is no entry, so that the others' balances aren't sent.
  [clubAppointmentPaths.getAssociatedAppointments]: (call: Call<{ externalApplicationID: string; userID: number }>) => {
    const { externalApplicationID, userID } = call.body;
    findManaged(call, userID);
    return {
      customCategories: [
        { categoryId: 1, categoryName: 'Training' },
        { categoryId: 2, categoryName: 'Recovery' },
      ],
      appointments: call.business.clubAppointmentTypes
        .filter(({ clubs }) => clubs.includes(externalApplicationID))
        .map(({ clubs: _, sessions, ...type }) => ({ ...type, sessionCount: sessions[userID] ?? 0 })),
    };
  },
  [clubAppointmentPaths.getAvailableTimes]: getTimes,
  [clubAppointmentPaths.selfBook]: book,
  [clubAppointmentPaths.selfReschedule]: reschedule,
  [clubAppointmentPaths.selfCancel]: cancel,
};
