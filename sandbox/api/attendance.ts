import { dayjs } from '@/common/dates/dayjs';
import { RefusalCode } from '@/core/server/refusalCodes';
import { appointmentPaths } from '@/feature/schedule/appointments/paths';
import type { AppointmentAttendee, AttendeeID } from '@/feature/schedule/appointments/types';
import { type Api, type Call, Refusal } from '../api';
import { unsyncedOf } from '../seed/clubAppointments';
import { findManaged } from './user';

type Attendance = AttendeeID & { appointmentID: number };

/** Finds the booking of an attendee. Trainers can check in the attendees of their classes, other users only themselves. */
const findBooked = (call: Call<Attendance>) => {
  const { business, account, body } = call;
  const { userID, externalID, appointmentID } = body;
  const appointment = business.appointments.find(({ id }) => id === appointmentID);
  const isMeant = (one: AppointmentAttendee) => (userID ? one.userID === userID : one.externalID === externalID);
  const attendee = appointment?.attendents?.find(isMeant);
  if (!appointment || !attendee) throw new Refusal(404, 'This client is not booked', 404);
  if (appointment.userID !== account.id) findManaged(call, userID ?? appointment.userID);
  return { appointment, attendee };
};
const checkIn = (call: Call<Attendance>) => {
  findBooked(call).attendee.checkedIn = true;
  return { code: 0 };
};

export const attendanceApi: Api = {
  [appointmentPaths.markAsAttended]: checkIn,
  [appointmentPaths.checkIn]: checkIn,
  [appointmentPaths.cancelCheckIn]: (call: Call<Attendance>) => {
    const { appointment, attendee } = findBooked(call);
    if (dayjs.utc(appointment.endDate).isBefore(dayjs())) {
      throw new Refusal(406, 'The class is over', RefusalCode.clubCheckInFinal);
    }
    attendee.checkedIn = false;
    return { code: 0 };
  },
  [appointmentPaths.getUnsyncedAttendees]: ({ business, body }: Call<{ id: number }>) => {
    const appointment = business.appointments.find(({ id }) => id === body.id);
    return { unsyncedAttendees: appointment ? unsyncedOf(appointment) : [] };
  },
};
