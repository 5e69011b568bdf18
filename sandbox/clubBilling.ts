import { getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { type Call, Refusal } from './api';
import type { ClubMember } from './seed/clubMembers';

/* The books of the club's billing system. */

export const findMember = ({ business, account }: Call): ClubMember => {
  const member = business.clubMembers[account.id];
  if (!member) throw new Refusal(404, 'The club does not know this member', 404);
  return member;
};

export const findMethod = ({ methods }: ClubMember, accountInfoId: string) => {
  const method = methods.find((one) => one.accountInfoId === accountInfoId);
  if (!method) throw new Refusal(406, 'This payment method has been removed.');
  return method;
};

export const overdueOf = ({ invoices }: ClubMember) => invoices.reduce((sum, { cents }) => sum + cents, 0);

export const isExpired = ({ creditCardInfo }: ReturnType<typeof findMethod>) => {
  const { creditCardExpMonth: month, creditCardExpYear: year } = creditCardInfo ?? {};
  return (
    Boolean(creditCardInfo) &&
    dayjs(`${year}-${String(month).padStart(2, '0')}-01`)
      .endOf('month')
      .isBefore(dayjs())
  );
};

/** Takes money, and notes it among the dues. */
export const charge = (member: ClubMember, accountInfoId: string, cents: number, name: string) => {
  const method = findMethod(member, accountInfoId);
  if (!(Number.isInteger(cents) && cents > 0)) throw new Refusal(406, 'This amount cannot be paid.');
  if (isExpired(method)) throw new Refusal(406, 'Your card has expired.');
  const { creditCardInfo, clubAccountBankAccount } = method;
  member.charges.push({ accountInfoId, cents, name });
  member.dues.unshift({
    date: getAPIFormattedDate(dayjs()),
    description: name,
    paid: cents / 100,
    lateFee: 0,
    serviceFee: 0,
    location: member.details.clubName,
    method: creditCardInfo
      ? `${creditCardInfo.creditCardType} ${creditCardInfo.creditCardAccountNumberLastFour}`
      : `Bank account ${clubAccountBankAccount?.accountNumberLastFour}`,
  });
};

/** Settles the oldest invoices first. What is left over lowers the next payment. */
export const settle = (member: ClubMember, cents: number) => {
  let left = cents;
  for (const invoice of member.invoices) {
    const part = Math.min(invoice.cents, left);
    invoice.cents -= part;
    left -= part;
  }
  member.invoices = member.invoices.filter((invoice) => invoice.cents > 0);
  const { details } = member;
  if (left && details.nextPayment)
    details.nextPayment = Math.max(0, Math.round(details.nextPayment * 100 - left) / 100);
};

/** One method a slot. */
export const moveToSlot = ({ methods }: ClubMember, slot: string, accountInfoId: string) => {
  for (const method of methods) {
    const others = (method.paymentSlots ?? []).filter((one) => one !== slot);
    method.paymentSlots = method.accountInfoId === accountInfoId ? [...others, slot] : others;
  }
};
