/*
 * Turns a cancellation limit, given as a number and a unit, into its display text; a unit other
 * than days or hours is read as minutes.
 */
import { strings } from '@/core/strings/strings';
import { AssociatedAppointmentCancelUnits } from '@/feature/schedule/appointments/types';

const { xolSelfCancelDays, xolSelfCancelHours, xolSelfCancelMinutes } = strings.appointmentSelfBooking;

export const buildXolCancelString = (value: number, unit: string) => {
  if (unit === AssociatedAppointmentCancelUnits.days) return xolSelfCancelDays(value);
  return unit === AssociatedAppointmentCancelUnits.hours ? xolSelfCancelHours(value) : xolSelfCancelMinutes(value);
};
