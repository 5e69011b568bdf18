/*
 * Changes a club member's account: payments, purchases, open invoices, the plan and the payment
 * methods. `charge` and `sell` both go through `take`, which checks the method and the amount, and
 * then add their own record. `settle` only reduces invoices and charges nothing. Calculations use
 * whole cents, while the records for display contain amounts divided by 100.
 */
import { getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import type { MembershipPlan } from '@/feature/purchases/membership/types';
import { type Call, Refusal } from './api';
import type { ClubMember } from './seed/clubMembers';

/* The accounts of the club's billing system. */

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

/**
 * A card is valid through the last day of its month: 2/2030 expires after February 28, 2030.
 * `padStart` turns the month 2 into "02" for the date. A bank account has no `creditCardInfo` and
 * doesn't expire.
 */
export const isExpired = ({ creditCardInfo }: ReturnType<typeof findMethod>) => {
  const { creditCardExpMonth: month, creditCardExpYear: year } = creditCardInfo ?? {};
  return (
    Boolean(creditCardInfo) &&
    dayjs(`${year}-${String(month).padStart(2, '0')}-01`)
      .endOf('month')
      .isBefore(dayjs())
  );
};

/** Charges a payment method. Returns its name. */
const take = (member: ClubMember, accountInfoId: string, cents: number, name: string) => {
  const method = findMethod(member, accountInfoId);
  // Refuses zero, negative amounts, NaN and fractions of a cent. All checks come before the push,
  // so a refused payment leaves no charge behind.
  if (!(Number.isInteger(cents) && cents > 0)) throw new Refusal(406, 'This amount cannot be paid.');
  if (isExpired(method)) throw new Refusal(406, 'Your card has expired.');
  const { creditCardInfo, clubAccountBankAccount } = method;
  member.charges.push({ accountInfoId, cents, name });
  return creditCardInfo
    ? `${creditCardInfo.creditCardType} ${creditCardInfo.creditCardAccountNumberLastFour}`
    : `Bank account ${clubAccountBankAccount?.accountNumberLastFour}`;
};

/** Charges a payment method, and adds the payment to the dues. */
export const charge = (member: ClubMember, accountInfoId: string, cents: number, name: string) => {
  // Must come first: if it throws, no payment is added to the dues. The dues start with the
  // newest, whereas `sell` appends to the purchases.
  const method = take(member, accountInfoId, cents, name);
  member.dues.unshift({
    date: getAPIFormattedDate(dayjs()),
    description: name,
    paid: cents / 100,
    lateFee: 0,
    serviceFee: 0,
    location: member.details.clubName,
    method,
  });
};

type Price = { price: number; tax: number };
/** Charges a payment method for a purchase in the club, and adds it to the purchases. Returns the paid amount. */
export const sell = (member: ClubMember, accountInfoId: string, name: string, { price, tax }: Price) => {
  // Price and tax are charged as one amount in cents, so their sum must be a whole number above
  // zero.
  const method = take(member, accountInfoId, price + tax, name);
  member.purchases.push({
    date: getAPIFormattedDate(dayjs()),
    description: name,
    price: price / 100,
    tax: tax / 100,
    paid: (price + tax) / 100,
    location: member.details.clubName,
    method,
  });
  return price + tax;
};

/** Pays the oldest invoices first. A remaining amount reduces the next payment. */
export const settle = (member: ClubMember, cents: number) => {
  // Relies on the invoices being in order, oldest first. A payment of 4000 for invoices of 3000
  // and 2000 clears the first and leaves 1000 of the second.
  let left = cents;
  for (const invoice of member.invoices) {
    const part = Math.min(invoice.cents, left);
    invoice.cents -= part;
    left -= part;
  }
  member.invoices = member.invoices.filter((invoice) => invoice.cents > 0);
  const { details, keepsCredit } = member;
  // With 1500 cents left, a next payment of 50 becomes 35, and it can't fall below 0. The
  // subtraction is done in cents to avoid rounding errors. Members with `keepsCredit` or without a
  // next payment keep their details unchanged.
  if (left && details.nextPayment && !keepsCredit)
    details.nextPayment = Math.max(0, Math.round(details.nextPayment * 100 - left) / 100);
};

/**
 * Converts a price such as "$1,234.50" to 123450. The rounding is needed because 19.99 * 100 is
 * slightly below 1999.
 */
export const centsOf = (text = '') => Math.round(Number(text.replace(/[$,]/g, '')) * 100);

/** Changes the member's plan from today on. */
export const beginPlan = ({ details, billing }: ClubMember, plan: MembershipPlan) => {
  // A plan without a monthly amount gets null for the next payment and its date, which also makes
  // `settle` skip the deduction.
  const monthly = centsOf(plan.scheduleTotalAmount);
  Object.assign(details, {
    membershipType: plan.planName,
    agreementBegan: getAPIFormattedDate(dayjs()),
    agreementTerm: plan.renewalInformation?.term === 'None' ? 'Open' : '12 months',
    downPayment: centsOf(plan.downPaymentTotalAmount) / 100,
    nextPayment: monthly ? monthly / 100 : null,
    nextPaymentDate: monthly ? getAPIFormattedDate(dayjs().add(1, 'month')) : null,
  });
  billing.price = (monthly / 100).toFixed(2);
};

/** Assigns a payment method to a slot. Each slot has only one method. */
export const moveToSlot = ({ methods }: ClubMember, slot: string, accountInfoId: string) => {
  for (const method of methods) {
    // Removes the slot from every method, including the chosen one, before it is added there. That
    // way a method that already has the slot doesn't get it twice.
    const others = (method.paymentSlots ?? []).filter((one) => one !== slot);
    method.paymentSlots = method.accountInfoId === accountInfoId ? [...others, slot] : others;
  }
};
