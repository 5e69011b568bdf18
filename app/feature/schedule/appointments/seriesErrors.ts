import { RefusalCode } from '@/core/server/refusalCodes';
import { LEFT_OUT } from '@/feature/schedule/appointments/findBooked';
import type { AddUserError, AppointmentData } from '@/feature/schedule/appointments/types';

type Attendents = AppointmentData['attendents'];

/** Returns how many clients were booked on at least one day. */
export const countBooked = (errors: AddUserError[], attendents: Attendents = [], days: number) =>
  attendents.filter((client) => errors.filter(({ userID }) => userID === client.userID).length < days).length;

/**
 * Returns the errors with exactly one for each skipped day. The server sends one for each client, and none if the
 * series has no clients.
 */
export const mergeSkippedDays = (errors: AddUserError[], attendents: Attendents = [], skippedDays: number) => {
  const isOfDay = ({ errorCode }: AddUserError) => errorCode === RefusalCode.trainerOverlap || errorCode === LEFT_OUT;
  const others = errors.filter((error) => !isOfDay(error));
  const userID = attendents[0]?.userID ?? 0;
  const days = errors.filter((error) => isOfDay(error) && error.userID === userID);
  // If the series has no clients, the server reports no errors for skipped days. Then the only possible reason is that the
  // trainer is busy.
  const isUnreported = !attendents.length && !days.length;
  return [
    ...others,
    ...(isUnreported
      ? Array.from({ length: skippedDays }, () => ({ userID, errorCode: RefusalCode.trainerOverlap }))
      : days),
  ];
};
