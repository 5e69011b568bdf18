import { dayjs } from '@/common/dates/dayjs';
import { fieldsOf } from '@/feature/schedule/appointments/repeats';
import type { Appointment, AppointmentData, AppointmentFields } from '@/feature/schedule/appointments/types';

/**
 * The fields of an appointment that two trainers can change at the same time. They include the length instead of the end. So if
 * one trainer changes the start and another one the length, both changes can be merged.
 */
export type Editable = Omit<AppointmentFields, 'endDate'> &
  Pick<AppointmentData, 'appointmentTypeID' | 'actionInfo'> & {
    /** In minutes. */
    length: number;
    /** The complete record from the server. */
    appointment?: Appointment;
  };

export const editableOf = ({ startDate, endDate, locationID, notes, attendents }: AppointmentFields): Editable => ({
  startDate,
  length: dayjs(endDate).diff(startDate, 'minute'),
  locationID,
  notes,
  attendents,
});

/** Like `editableOf`, but also contains the appointment's type, which the trainer can't change, and the complete record. */
export const toEditable = (appointment: Appointment): Editable => ({
  ...editableOf(fieldsOf(appointment)),
  appointmentTypeID: appointment.appointmentType?.appointmentTypeID,
  actionInfo: appointment.actionInfo,
  appointment,
});

/** Returns an edit that moves an appointment to another day at the same time of day. */
export const moveToDay =
  (day: string) =>
  (latest: Editable): Editable => ({ ...latest, startDate: `${day} ${latest.startDate.split(' ')[1]}` });
