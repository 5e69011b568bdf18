/*
 * Checks, uses and gives back the credits that pay for appointments whose type has
 * `isPaidSession`; for other types nothing is looked up or changed. The functions share one sorted
 * list, whose entries are the objects in `business.sessionCredits` themselves, so a changed amount
 * is stored at once.
 */
import { convertToUtc } from '@/common/dates/dateHelpers';
import type { AppointmentType } from '@/feature/schedule/appointments/types';
import type { Business } from './business';
import { addCredit } from './seed/sessionCredits';

const creditsFor = (business: Business, userID: number, { appointmentTypeID }: AppointmentType) => {
  const now = convertToUtc(new Date());
  // Credits without an expiry sort last, because '9' comes after a date that starts with '2'.
  return business.sessionCredits
    .filter((one) => one.userID === userID && one.appointmentTypeID === appointmentTypeID)
    .filter(({ expires }) => !expires || expires > now)
    .toSorted((one, other) => (one.expires ?? '9').localeCompare(other.expires ?? '9'));
};

export const hasCredit = (business: Business, userID: number, type: AppointmentType) =>
  !type.isPaidSession || creditsFor(business, userID, type).some(({ amount }) => amount > 0);

/** Uses one session credit. The credit that expires first is used first. */
export const takeCredit = (business: Business, userID: number, type: AppointmentType) => {
  const credit = type.isPaidSession && creditsFor(business, userID, type).find(({ amount }) => amount > 0);
  if (credit) credit.amount -= 1;
};

export const giveCreditBack = (business: Business, userID: number, type: AppointmentType) => {
  if (!type.isPaidSession) return;
  // This may be a credit with an amount of 0, which is then refilled.
  const [credit] = creditsFor(business, userID, type);
  if (credit) credit.amount += 1;
  else addCredit(business, userID, [Number(type.appointmentTypeID), 1]);
};
