import { StaffRole } from '@/common/user/types';
import { RefusalCode } from '@/core/server/refusalCodes';
import { appointmentPaths } from '@/feature/schedule/appointments/paths';
import type { Appointment, EventCategory } from '@/feature/schedule/appointments/types';
import { type CalendarItem, CalendarItemType } from '@/feature/schedule/calendar/types';
import { type Api, type Call, Refusal } from '../api';
import { findManaged } from './user';

const MANAGERS: unknown[] = [StaffRole.Manager, StaffRole.Admin, StaffRole.Owner];

const mayEdit = ({ business, account }: Call, { userID, appointmentSource }: Appointment) =>
  appointmentSource === 'quillmoor' && (userID === account.id || MANAGERS.includes(business.profiles[account.id].role));

/** Trainers of the clubs aren't in the app. */
const trainerNameOf = ({ business }: Call, id: number) => {
  const { firstName, lastName } = business.profiles[id] ?? {};
  return firstName ? `${firstName} ${lastName}` : business.clubTrainers.find(({ trainerID }) => trainerID === id)?.name;
};

/** A client's appointments as the calendar has them: in UTC, and filed under their day there. */
export const appointmentsOf = (call: Call, clientID: number) =>
  call.business.appointments
    .filter(({ attendents = [] }) => attendents.some(({ userID }) => userID === clientID))
    .map((appointment): CalendarItem<'appointmentV2'> & { date: string } => {
      const { id, userID, startDate, endDate, appointmentType, attendents = [], appointmentSource } = appointment;
      return {
        id,
        type: CalendarItemType.AppointmentV2,
        date: startDate.slice(0, 10),
        status: 'scheduled',
        title: appointmentType?.name,
        fromProgram: false,
        detail: {
          startDate,
          endDate,
          trainerID: userID,
          trainerName: trainerNameOf(call, userID),
          attendents,
          isGroupAppointment: appointmentType?.isGroupAppointment ?? false,
          canEdit: mayEdit(call, appointment),
          canView: true,
          isVideoCall: appointment.actionInfo?.isVideoCall ?? false,
          appointmentSource,
          eventCategory: appointment.eventCategory,
        },
      };
    });

const findOwn = (call: Call, id: number) => {
  const appointment = call.business.appointments.find((one) => one.id === id);
  if (!appointment) throw new Refusal(404, 'This appointment has been cancelled', 404);
  if (!mayEdit(call, appointment)) throw new Refusal(403, 'No privilege to change this appointment', 403);
  return appointment;
};

type Range = { userID: number; startDate: string; endDate: string; eventCategories: EventCategory[] };

export const appointmentsApi: Api = {
  [appointmentPaths.getCalendar]: (call: Call<Range>) => {
    const { userID, startDate, endDate, eventCategories } = call.body;
    findManaged(call, userID);
    return {
      appointments: call.business.appointments.filter(
        (one) =>
          one.userID === userID &&
          one.startDate >= startDate &&
          one.startDate <= endDate &&
          eventCategories.includes(one.eventCategory ?? 'appointment'),
      ),
    };
  },
  [appointmentPaths.update]: (call: Call<Pick<Appointment, 'id' | 'startDate' | 'endDate'>>) => {
    const { id, startDate, endDate } = call.body;
    const appointment = findOwn(call, id);
    const isTaken = call.business.appointments.some(
      (one) =>
        one !== appointment && one.userID === appointment.userID && one.startDate < endDate && startDate < one.endDate,
    );
    if (isTaken) {
      throw new Refusal(406, 'The trainer has another appointment at this time', RefusalCode.trainerOverlap);
    }
    Object.assign(appointment, { startDate, endDate });
    return { code: 0 };
  },
  [appointmentPaths.remove]: (call: Call<{ id: number }>) => {
    const appointment = findOwn(call, call.body.id);
    call.business.appointments = call.business.appointments.filter((one) => one !== appointment);
    return { code: 0, deletedIDs: [appointment.id] };
  },
};
