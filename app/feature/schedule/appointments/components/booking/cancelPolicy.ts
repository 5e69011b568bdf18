import { strings } from '@/core/strings/strings';
import { AssociatedAppointmentCancelUnits } from '@/feature/schedule/appointments/types';

const { noCancelPolicy, selfCancelPolicy, xolSelfCancelDays, xolSelfCancelHours, xolSelfCancelMinutes } =
  strings.appointmentSelfBooking;

/** Without hours nothing can be cancelled. None at all are a deadline, too. */
export const tellCancelPolicy = (selfCancelHours?: number) =>
  typeof selfCancelHours === 'number' ? selfCancelPolicy(selfCancelHours) : noCancelPolicy;

export const buildXolCancelString = (value: number, unit: string) => {
  if (unit === AssociatedAppointmentCancelUnits.days) return xolSelfCancelDays(value);
  return unit === AssociatedAppointmentCancelUnits.hours ? xolSelfCancelHours(value) : xolSelfCancelMinutes(value);
};
