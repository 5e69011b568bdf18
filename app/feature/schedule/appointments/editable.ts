import { dayjs } from '@/common/dates/dayjs';
import { fieldsOf } from '@/feature/schedule/appointments/repeats';
import type { Appointment, AppointmentData, AppointmentFields } from '@/feature/schedule/appointments/types';

/**
 * What two trainers can change of an appointment at the same time: with its length in place of its end, the start of the one
 * and the length of the other still make an appointment.
 */
export type Editable = Omit<AppointmentFields, 'endDate'> &
  Pick<AppointmentData, 'appointmentTypeID' | 'actionInfo'> & {
    /** Minutes. */
    length: number;
    /** All that was read of it. */
    appointment?: Appointment;
  };

export const editableOf = ({ startDate, endDate, locationID, notes, attendents }: AppointmentFields): Editable => ({
  startDate,
  length: dayjs(endDate).diff(startDate, 'minute'),
  locationID,
  notes,
  attendents,
});

/** Its type comes along, and stays. */
export const toEditable = (appointment: Appointment): Editable => ({
  ...editableOf(fieldsOf(appointment)),
  appointmentTypeID: appointment.appointmentType?.appointmentTypeID,
  actionInfo: appointment.actionInfo,
  appointment,
});
