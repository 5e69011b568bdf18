import { RefusalCode } from '@/core/server/refusalCodes';
import type { AddUserError, AppointmentData } from '@/feature/schedule/appointments/types';

type Attendents = AppointmentData['attendents'];

/** How many of the clients have been booked on at least one of the days. */
export const countBooked = (errors: AddUserError[], attendents: Attendents = [], days: number) =>
  attendents.filter((client) => errors.filter(({ userID }) => userID === client.userID).length < days).length;

/** A day on which the trainer is busy is told once, however many clients were to come then, and also when none was. */
export const tellSkipped = (errors: AddUserError[], attendents: Attendents = [], skippedDays: number) => {
  const isBusy = ({ errorCode }: AddUserError) => errorCode === RefusalCode.trainerOverlap;
  const others = errors.filter((error) => !isBusy(error));
  const userID = attendents[0]?.userID ?? 0;
  const busyDays = attendents.length
    ? errors.filter((one) => isBusy(one) && one.userID === userID).length
    : skippedDays;
  return [...others, ...Array.from({ length: busyDays }, () => ({ userID, errorCode: RefusalCode.trainerOverlap }))];
};
