import { getAPIFormattedDate, getDateMoment, MomentFormat } from '@/common/dates/dateHelpers';
import { compareTimes } from '@/common/dates/timeHelpers';
import { strings } from '@/core/strings/strings';
import type { SessionCredit } from '@/feature/purchases/sessionCredits/types';
import { EVENT_CATEGORY } from '@/feature/schedule/appointments/types';

const texts = strings.sessionCredit;

/** All credits of one appointment type. The details of the type are the same in each credit. */
export type CreditRow = Omit<SessionCredit, 'amount' | 'expires' | 'isExpired' | 'invoiceID' | 'sessionCreditID'> & {
  creditList: SessionCredit[];
};
export type CreditSection = { title: string; data: CreditRow[] };

type Lasting = Pick<SessionCredit, 'expires' | 'isExpired'>;
/** Checks the date too, because the stored credit may be days old. */
export const hasExpired = ({ expires, isExpired }: Lasting) =>
  isExpired === true || (!!expires && getAPIFormattedDate(expires, true) < getAPIFormattedDate());

/** Sorts credits by expiry date, the latest first. With the same date, bought credits come before gifts. */
const byExpiry = (one: SessionCredit, other: SessionCredit) =>
  compareTimes(other.expires ?? '9', one.expires ?? '9') ||
  (one.invoiceID ?? Number.MAX_VALUE) - (other.invoiceID ?? Number.MAX_VALUE);

/** `onlyUsable` leaves out credits that are used up or have expired. */
export const groupCredits = (credits: SessionCredit[], onlyUsable = false): CreditSection[] => {
  const rows = new Map<number, CreditRow>();
  for (const credit of credits) {
    if (onlyUsable && (hasExpired(credit) || credit.amount <= 0)) continue;
    const row = rows.get(credit.appointmentTypeID);
    if (row) row.creditList.push(credit);
    else rows.set(credit.appointmentTypeID, { ...credit, creditList: [credit] });
  }
  const all = [...rows.values()].map((row) => ({ ...row, creditList: [...row.creditList].sort(byExpiry) }));
  const isClass = ({ eventCategory }: CreditRow) => eventCategory === EVENT_CATEGORY.CLASS;
  return [
    { title: texts.appointments, data: all.filter((row) => !isClass(row)) },
    { title: texts.classes, data: all.filter(isClass) },
  ].filter(({ data }) => data.length);
};

export const getExpireText = (credit: Lasting) => {
  if (!credit.expires) return texts.doNotExpire;
  const date = getDateMoment(credit.expires, true).format(MomentFormat);
  return hasExpired(credit) ? texts.expired(date) : texts.expiring(date);
};
