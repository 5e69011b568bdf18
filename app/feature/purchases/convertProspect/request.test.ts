/*
 * Compares whole requests for three situations: a card today with a recurring bank account, a
 * recurring card only, and no payment at all.
 */
import { transformObject } from '@/feature/purchases/convertProspect/request';
import type { MembershipPlan } from '@/feature/purchases/membership/types';

const schedule = { profitCenter: 'Dues', scheduleAmount: '$9.00', scheduleDueDate: '2027-01-01', defaultChecked: true };
/**
 * Both schedules are checked by default, but only "Towels" is an add-on, so only that one is
 * expected in `schedules`.
 */
const plan: MembershipPlan = {
  planId: 'P1',
  planName: 'Gold',
  schedules: [schedule, { ...schedule, profitCenter: 'Towels', addon: true }],
  downPayments: [],
  clubFees: [],
};
const dueToday = { transactionId: 'today-1' };

test("sends each payment's own transaction id and no empty fields", () => {
  // The capital letters matter: the account type is compared without regard to case.
  const recurring = { transactionId: 'later-1', result: { accountType: 'EFT' } };
  // The empty `dl` must disappear, and the birth date must change to 04/12/1990.
  const answers = { firstName: 'Paul', birthDate: '1990-04-12', dl: '', country: 'US' };
  expect(transformObject({ plan, answers, marketingPreferences: false, dueToday, recurring })).toEqual({
    paymentPlanId: 'P1',
    agreementContactInfo: { firstName: 'Paul', birthday: '04/12/1990', agreementAddressInfo: { country: 'US' } },
    combinedMarketingPreferences: false,
    payPageBillingInfo: {
      payPageDueTodayCreditCard: { todayCreditCardTransactionId: 'today-1' },
      payPageDraftBankAccount: { draftAccountTransactionId: 'later-1' },
    },
    schedules: ['Towels'],
  });
  // A recurring payment without a `result` counts as a card.
  expect(transformObject({ plan, answers: {}, recurring: dueToday }).payPageBillingInfo).toEqual({
    payPageDraftCreditCard: { draftCreditCardTransactionId: 'today-1' },
  });
  // The contact and billing records lose all their fields and so disappear themselves.
  expect(transformObject({ plan, answers: {} })).toEqual({ paymentPlanId: 'P1', schedules: ['Towels'] });
});
