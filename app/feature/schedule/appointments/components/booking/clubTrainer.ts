import type { AppointmentsState, AssociatedAppointment, ClubTrainer } from '@/feature/schedule/appointments/types';

/** Under what the member's choice of a trainer is kept. */
export const buildTrainerKey = (externalApplicationID = '', appointmentTypeID = '', levelID = '') =>
  `${externalApplicationID}${appointmentTypeID}${levelID}`;

type Chosen = AppointmentsState['associatedAppointmentReducer']['selectedTrainerForAppointment'];

/**
 * With whom the member books: the trainer chosen before, or the only one. Two types can share a key, so a choice counts
 * only while the trainer gives this type.
 */
export const findTrainer = (
  { trainers }: Pick<AssociatedAppointment, 'trainers'>,
  chosen: Chosen,
  key: string,
): ClubTrainer | undefined =>
  trainers.find(({ trainerID }) => trainerID === chosen[key]?.trainerID) ??
  (trainers.length === 1 ? trainers[0] : undefined);
