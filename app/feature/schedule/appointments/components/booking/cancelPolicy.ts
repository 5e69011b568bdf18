import { strings } from '@/core/strings/strings';
import { AssociatedAppointmentCancelUnits } from '@/feature/schedule/appointments/types';

const { noCancelPolicy, selfCancelPolicy, xolSelfCancelDays, xolSelfCancelHours, xolSelfCancelMinutes } =
  strings.appointmentSelfBooking;

/** Describes until when clients can cancel. With 0 they can cancel until the start, with `undefined` not at all. */
export const formatCancelPolicy = (selfCancelHours?: number) =>
  typeof selfCancelHours === 'number' ? selfCancelPolicy(selfCancelHours) : noCancelPolicy;

export const buildXolCancelString = (value: number, unit: string) => {
  if (unit === AssociatedAppointmentCancelUnits.days) return xolSelfCancelDays(value);
  return unit === AssociatedAppointmentCancelUnits.hours ? xolSelfCancelHours(value) : xolSelfCancelMinutes(value);
};
