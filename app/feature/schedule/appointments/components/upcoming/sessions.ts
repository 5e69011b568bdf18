import { strings } from '@/core/strings/strings';
import type { AssociatedAppointment } from '@/feature/schedule/appointments/types';

const { sessionCount: countSessions, unlimitedSessions } = strings.appointmentTexts.bookNextAppointment;

export const UNLIMITED_BOOKING = -1;

/**
 * Describes how many sessions the member has left. Says that they are unlimited if the membership includes the type.
 * `undefined` if `sessionCount` is `UNLIMITED_BOOKING`.
 */
export const formatSessions = ({ isFree, sessionCount = 0 }: AssociatedAppointment) => {
  if (isFree) return unlimitedSessions;
  return sessionCount === UNLIMITED_BOOKING ? undefined : countSessions(sessionCount);
};
