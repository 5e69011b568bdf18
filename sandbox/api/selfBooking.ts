/*
 * Lets clients see a trainer's free times and book, move or cancel appointments on their own.
 * Times are text in one fixed UTC format. Booking and moving first check the client and the
 * requested time, then change the shared `business.appointments` and send a notice. Cancelling
 * works for the signed-in attendee, depends on a time limit set by the appointment type, and
 * returns the credit that booking took.
 */
import { dayjs } from '@/common/dates/dayjs';
import { AppointmentSource } from '@/common/group/types';
import { RefusalCode } from '@/core/server/refusalCodes';
import { PUSH_ACTIONS } from '@/feature/notifications/pushes/types';
import { appointmentPaths, availabilityPaths, personalCalendarPaths } from '@/feature/schedule/appointments/paths';
import {
  type Appointment,
  type AvailabilityRequest,
  AvailabilityStatus,
  type DailyTimeslots,
  type SelfBookRequest,
} from '@/feature/schedule/appointments/types';
import { type Api, type Call, Refusal } from '../api';
import { giveCreditBack, hasCredit, takeCredit } from '../credits';
import { refuseTaken, timesOfDay } from '../freeTimes';
import { notifyOfAppointment } from '../notices';
import { attendeeOf } from '../seed/appointments';
import { findManaged } from './user';

const FORMAT = 'YYYY-MM-DD HH:mm:ss';
/**
 * 60 minutes after 23:30:00 is 00:30:00 of the next day. The fixed format puts the largest unit
 * first, so comparing two such texts with `<` also compares their times, which the loop in
 * `getTimes` needs.
 */
const addMinutes = (time: string, minutes: number) => dayjs.utc(time).add(minutes, 'minute').format(FORMAT);

const findType = ({ business }: Call, id: unknown) => {
  const type = business.appointmentTypes.find((one) => one.appointmentTypeID === id);
  if (!type) throw new Refusal(404, 'This appointment type has been deleted', 404);
  return type;
};

const getTimes = (call: Call<AvailabilityRequest>) => {
  const { business, account, body } = call;
  const { duration } = findType(call, body.appointmentTypeID);
  const minHours = business.groups[account.groupID].settings?.selfBookingWindowMinHours;
  // Has one entry for each day, under the time at which the day starts. A range of 25 hours gives
  // a single entry: the second start would be 24 hours in, and 24 + 1 isn't less than 25.
  const dailyTimeslots: DailyTimeslots = {};
  // `endTime` can include one more hour when the clocks change. That hour isn't another day.
  for (let day = body.startTime; addMinutes(day, 60) < body.endTime; day = addMinutes(day, 24 * 60)) {
    // The weekday is read in local time. Two hours ahead of UTC, Monday's midnight is 22:00 on
    // Sunday in UTC, which would pick the hours of the wrong day. A trainer without working hours
    // on that day gets no times.
    const hours = business.workingHours[body.trainerID]?.[dayjs.utc(day).local().day()] ?? [];
    // A `locationID` of null means that any location will do.
    const here = hours.filter(({ locationID }) => body.locationID === null || locationID === body.locationID);
    const timeslots = timesOfDay(business, { ...body, duration, minHours }, day, here);
    const { length } = timeslots.filter(
      ({ availabilityStatus }) => availabilityStatus === AvailabilityStatus.available,
    );
    // If no time of the day is available, the list is sent empty, even when `timesOfDay` returned
    // times with another status.
    dailyTimeslots[day] = { availableCount: length, timeslots: length ? timeslots : [] };
  }
  return { dailyTimeslots };
};

const book = (call: Call<SelfBookRequest>) => {
  const { business, body } = call;
  const { trainerID, clientID, locationID, appointmentTime } = body;
  // The return value isn't used. The call stands first so that a client it refuses can't get any
  // further.
  findManaged(call, clientID);
  const appointmentType = findType(call, body.appointmentTypeID);
  if (appointmentType.isPrivate) throw new Refusal(403, 'Please ask your trainer to book this appointment.', 403);
  if (!hasCredit(business, clientID, appointmentType)) {
    throw new Refusal(406, 'You have no session credits left for this.', RefusalCode.noSessionCredit);
  }
  // Has to run before `takeCredit`. Otherwise a refused time would still cost the client a credit.
  refuseTaken(business, { trainerID, clientID, duration: appointmentType.duration }, appointmentTime);
  takeCredit(business, clientID, appointmentType);
  // Ids 4 and 9 give 10. The length of the list wouldn't do as an id, because cancelled
  // appointments are removed from it and numbers could then repeat.
  const id = 1 + Math.max(...business.appointments.map((one) => one.id));
  const appointment: Appointment = {
    id,
    userID: trainerID,
    startDate: appointmentTime,
    endDate: addMinutes(appointmentTime, appointmentType.duration),
    appointmentType,
    appointmentSource: AppointmentSource.quillmoor,
    eventCategory: appointmentType.eventCategory,
    attendents: [attendeeOf(business, clientID)],
    actionInfo: appointmentType.actionInfo,
    locationID,
  };
  business.appointments.push(appointment);
  notifyOfAppointment(call, appointment, PUSH_ACTIONS.APPOINTMENT_SCHEDULED);
  return { code: 0, id };
};

const reschedule = (call: Call<{ id: number; startTime: string }>) => {
  const { id, startTime } = call.body;
  const appointment = call.business.appointments.find((one) => one.id === id);
  // The first attendee stands for the appointment. One without attendees is treated like one that
  // no longer exists.
  const clientID = appointment?.attendents?.[0]?.userID;
  if (!appointment || !clientID) throw new Refusal(404, 'This appointment has been cancelled', 404);
  findManaged(call, clientID);
  // The length comes from the stored times, not from the appointment type, so a move keeps it even
  // if the type has changed since.
  const duration = dayjs(appointment.endDate).diff(appointment.startDate, 'minute');
  refuseTaken(call.business, { trainerID: appointment.userID, clientID, duration }, startTime, id);
  // Changes the stored appointment, so the list and the notice below both have the new time. It
  // comes after `refuseTaken`, so a refused move keeps the old time.
  Object.assign(appointment, { startDate: startTime, endDate: addMinutes(startTime, duration) });
  notifyOfAppointment(call, appointment, PUSH_ACTIONS.APPOINTMENT_RESCHEDULED);
  return { code: 0 };
};

/** Removes the client from a group appointment. An appointment with only one client is cancelled. */
export const leave = (call: Call, appointment: Appointment, userID: number) => {
  // Doesn't return a credit, so callers have to do that themselves, as `cancel` does.
  const { business } = call;
  // The other attendees aren't notified, because a group appointment still takes place.
  notifyOfAppointment(call, { ...appointment, attendents: [] }, PUSH_ACTIONS.APPOINTMENT_CANCELED_BY_CLIENT);
  // The type decides here, not the number of attendees. A group appointment stays in the list even
  // when its last client leaves.
  if (appointment.appointmentType?.isGroupAppointment) {
    appointment.attendents = appointment.attendents?.filter((one) => one.userID !== userID);
  } else {
    business.appointments = business.appointments.filter((one) => one !== appointment);
  }
};

/** Cancels an appointment. After the time limit, only the business can do this. */
const cancel = (call: Call<{ id: number }>) => {
  const { business, account, body } = call;
  const appointment = business.appointments.find(({ id }) => id === body.id);
  const isThere = appointment?.attendents?.some(({ userID }) => userID === account.id);
  const type = appointment?.appointmentType;
  if (!type || !isThere) throw new Refusal(404, 'This appointment has been cancelled', 404);
  // Counted in minutes so that parts of an hour work: 1.5 hours are 90 minutes. With 24 hours, an
  // appointment at 18:00 can be cancelled until 18:00 on the day before.
  const lastMoment = dayjs.utc(appointment.startDate).subtract((type.selfCancelHours ?? 0) * 60, 'minute');
  // A missing limit means that clients can't cancel this type at all, while 0 lets them do so
  // until the start. Being too late isn't an error: the answer is code 1 and nothing changes.
  if (type.selfCancelHours === undefined || dayjs().isAfter(lastMoment)) return { code: 1 };
  leave(call, appointment, account.id);
  giveCreditBack(business, account.id, type);
  return { code: 0 };
};

export const selfBookingApi: Api = {
  // `isCalendarApplied` depends on the trainer alone, so it is the same for all the types in one
  // answer.
  [availabilityPaths.getAppointmentTypes]: ({ business, body }: Call<{ trainerID: number }>) => ({
    appointmentTypes: business.appointmentTypes
      .filter(({ appointmentSource }) => appointmentSource === AppointmentSource.quillmoor)
      .map((appointmentType) => ({ appointmentType, isCalendarApplied: body.trainerID in business.personalCalendars })),
  }),
  [availabilityPaths.getAvailableTimeslots]: getTimes,
  [appointmentPaths.selfBook]: book,
  [appointmentPaths.selfReschedule]: reschedule,
  [appointmentPaths.selfCancel]: cancel,
  [personalCalendarPaths.getUser]: ({ business, body }: Call<{ userId: number }>) => ({
    personalCalendarUserId: business.personalCalendars[body.userId]?.id,
  }),
};
