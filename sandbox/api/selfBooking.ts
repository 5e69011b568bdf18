import { dayjs } from '@/common/dates/dayjs';
import { AppointmentSource } from '@/common/group/types';
import { appointmentPaths, availabilityPaths } from '@/feature/schedule/appointments/paths';
import {
  type AvailabilityRequest,
  AvailabilityStatus,
  type DailyTimeslots,
  type SelfBookRequest,
} from '@/feature/schedule/appointments/types';
import { type Api, type Call, Refusal } from '../api';
import { refuseTaken, timesOfDay } from '../freeTimes';
import { attendeeOf } from '../seed/appointments';
import { findManaged } from './user';

const FORMAT = 'YYYY-MM-DD HH:mm:ss';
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
  const dailyTimeslots: DailyTimeslots = {};
  // The hour that is left of a longer day is no day of its own.
  for (let day = body.startTime; addMinutes(day, 60) < body.endTime; day = addMinutes(day, 24 * 60)) {
    const hours = business.workingHours[body.trainerID]?.[dayjs.utc(day).local().day()] ?? [];
    const here = hours.filter(({ locationID }) => body.locationID === null || locationID === body.locationID);
    const timeslots = timesOfDay(business, { ...body, duration, minHours }, day, here);
    const { length } = timeslots.filter(
      ({ availabilityStatus }) => availabilityStatus === AvailabilityStatus.available,
    );
    dailyTimeslots[day] = { availableCount: length, timeslots: length ? timeslots : [] };
  }
  return { dailyTimeslots };
};

const book = (call: Call<SelfBookRequest>) => {
  const { business, body } = call;
  const { trainerID, clientID, locationID, appointmentTime } = body;
  findManaged(call, clientID);
  const appointmentType = findType(call, body.appointmentTypeID);
  if (appointmentType.isPrivate) throw new Refusal(403, 'Please ask your trainer to book this appointment.', 403);
  refuseTaken(business, { trainerID, clientID, duration: appointmentType.duration }, appointmentTime);
  const id = 1 + Math.max(...business.appointments.map((one) => one.id));
  business.appointments.push({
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
  });
  return { code: 0, id };
};

const reschedule = (call: Call<{ id: number; startTime: string }>) => {
  const { id, startTime } = call.body;
  const appointment = call.business.appointments.find((one) => one.id === id);
  const clientID = appointment?.attendents?.[0]?.userID;
  if (!appointment || !clientID) throw new Refusal(404, 'This appointment has been cancelled', 404);
  findManaged(call, clientID);
  const duration = dayjs(appointment.endDate).diff(appointment.startDate, 'minute');
  refuseTaken(call.business, { trainerID: appointment.userID, clientID, duration }, startTime, id);
  Object.assign(appointment, { startDate: startTime, endDate: addMinutes(startTime, duration) });
  return { code: 0 };
};

export const selfBookingApi: Api = {
  [availabilityPaths.getAppointmentTypes]: ({ business }) => ({
    appointmentTypes: business.appointmentTypes
      .filter(({ appointmentSource }) => appointmentSource === AppointmentSource.quillmoor)
      .map((appointmentType) => ({ appointmentType, isCalendarApplied: false })),
  }),
  [availabilityPaths.getAvailableTimeslots]: getTimes,
  [appointmentPaths.selfBook]: book,
  [appointmentPaths.selfReschedule]: reschedule,
};
