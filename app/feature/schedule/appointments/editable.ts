import { dayjs } from '@/common/dates/dayjs';
import { fieldsOf } from '@/feature/schedule/appointments/repeats';
import type { Appointment, AppointmentFields } from '@/feature/schedule/appointments/types';

/**
 * What two trainers can change of an appointment at the same time: with its length in place of its end, the start of the one
 * and the length of the other still make an appointment.
 */
export type Editable = Omit<AppointmentFields, 'endDate'> & {
  /** Minutes. */
  length: number;
  /** For how many clients it is, where that is no class. Of two new ones the first has the place. */
  places?: number;
};

export const editableOf = ({ startDate, endDate, locationID, notes, attendents }: AppointmentFields): Editable => ({
  startDate,
  length: dayjs(endDate).diff(startDate, 'minute'),
  locationID,
  notes,
  attendents,
});

export const toEditable = (appointment: Appointment): Editable => ({
  ...editableOf(fieldsOf(appointment)),
  places: appointment.appointmentType?.isGroupAppointment === false ? 1 : undefined,
});
