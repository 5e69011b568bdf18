import { RefusalCode } from '@/core/server/refusalCodes';
import { LEFT_OUT } from '@/feature/schedule/appointments/findBooked';
import type { AddUserError, AppointmentData } from '@/feature/schedule/appointments/types';

type Attendents = AppointmentData['attendents'];

/** How many of the clients have been booked on at least one of the days. */
export const countBooked = (errors: AddUserError[], attendents: Attendents = [], days: number) =>
  attendents.filter((client) => errors.filter(({ userID }) => userID === client.userID).length < days).length;

/** A day that was left out is told once, however many clients were to come then, and also when none was. */
export const tellSkipped = (errors: AddUserError[], attendents: Attendents = [], skippedDays: number) => {
  const isOfDay = ({ errorCode }: AddUserError) => errorCode === RefusalCode.trainerOverlap || errorCode === LEFT_OUT;
  const others = errors.filter((error) => !isOfDay(error));
  const userID = attendents[0]?.userID ?? 0;
  const days = errors.filter((error) => isOfDay(error) && error.userID === userID);
  // Without clients the server names none. Then only the trainer can have been busy.
  const isUntold = !attendents.length && !days.length;
  return [
    ...others,
    ...(isUntold
      ? Array.from({ length: skippedDays }, () => ({ userID, errorCode: RefusalCode.trainerOverlap }))
      : days),
  ];
};
