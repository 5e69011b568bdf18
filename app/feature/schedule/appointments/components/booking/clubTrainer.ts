import type { AppointmentsState, AssociatedAppointment, ClubTrainer } from '@/feature/schedule/appointments/types';

/** Returns the key under which the store keeps the trainer whom the member has selected for an appointment type. */
export const buildTrainerKey = (externalApplicationID = '', appointmentTypeID = '', levelID = '') =>
  `${externalApplicationID}${appointmentTypeID}${levelID}`;

type Chosen = AppointmentsState['associatedAppointmentReducer']['selectedTrainerForAppointment'];

/**
 * Returns the trainer whom the member selected before, or the only trainer. Two appointment types can have the same key, so a
 * selected trainer who doesn't offer this type is ignored.
 */
export const findTrainer = (
  { trainers }: Pick<AssociatedAppointment, 'trainers'>,
  chosen: Chosen,
  key: string,
): ClubTrainer | undefined =>
  trainers.find(({ trainerID }) => trainerID === chosen[key]?.trainerID) ??
  (trainers.length === 1 ? trainers[0] : undefined);
