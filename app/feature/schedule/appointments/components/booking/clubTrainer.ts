import type { AppointmentsState, AssociatedAppointment, ClubTrainer } from '@/feature/schedule/appointments/types';

/** Returns the key that stores which trainer the member selected for an appointment type. */
export const buildTrainerKey = (externalApplicationID = '', appointmentTypeID = '', levelID = '') =>
  `${externalApplicationID}${appointmentTypeID}${levelID}`;

type Chosen = AppointmentsState['associatedAppointmentReducer']['selectedTrainerForAppointment'];

/**
 * Returns the trainer for the booking: the trainer selected before, or the only one. Two types can have the same key, so
 * ignores a selected trainer who doesn't offer this type.
 */
export const findTrainer = (
  { trainers }: Pick<AssociatedAppointment, 'trainers'>,
  chosen: Chosen,
  key: string,
): ClubTrainer | undefined =>
  trainers.find(({ trainerID }) => trainerID === chosen[key]?.trainerID) ??
  (trainers.length === 1 ? trainers[0] : undefined);
