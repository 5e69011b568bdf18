import { strings } from '@/core/strings/strings';
import type { AssociatedAppointment } from '@/feature/schedule/appointments/types';

const { sessionCount: countSessions, unlimitedSessions } = strings.appointmentTexts.bookNextAppointment;

export const UNLIMITED_BOOKING = -1;

/**
 * Describes how many sessions the member has left. They are unlimited if the membership includes the type. Returns `undefined`
 * for `UNLIMITED_BOOKING`, because there is no number to show.
 */
export const formatSessions = ({ isFree, sessionCount = 0 }: AssociatedAppointment) => {
  if (isFree) return unlimitedSessions;
  return sessionCount === UNLIMITED_BOOKING ? undefined : countSessions(sessionCount);
};
