import { stateOf } from '@/common/testing/people';
import { saveMembership } from '@/feature/purchases/membership/actions';
import * as Membership from '@/feature/purchases/membership/membership';
import {
  getPlainDescriptions,
  getPlanAmount,
  getPlanAmountForOtherMembershipPlans,
  getPlanAmountFrequency,
} from '@/feature/purchases/membership/plans';
import { membershipReducer } from '@/feature/purchases/membership/reducer';
import type { MembershipDetails, MembershipPlan } from '@/feature/purchases/membership/types';
import { paymentInfoReducer } from '@/feature/purchases/paymentInfo/reducer';

const primary: MembershipDetails = {
  membershipStatus: 'Active',
  agreementNumber: 'HC-1',
  isPrimaryMember: true,
  isFreezeManagementEnabled: true,
};
const stateWith = (details: MembershipDetails) =>
  stateOf('clubClient', {
    today: '2027-02-02',
    membership: membershipReducer(undefined, saveMembership({ ...primary, ...details })),
    paymentInfo: paymentInfoReducer(undefined, { type: 'NONE' }),
  });

const paymentRows = (details: MembershipDetails) => {
  const section = Membership.getMembershipSections(stateWith(details)).find(({ title }) => title === 'NEXT PAYMENT');
  return section && [section.action, ...section.data.map(({ value }) => value)];
};

test.each<[string, MembershipDetails, ReturnType<typeof paymentRows>]>([
  [
    'the overdue amount and the next payment',
    { overdueAmount: 40, nextPayment: 60, nextPaymentDate: '2027-02-01' },
    ['MAKE_A_PAYMENT', '$40.00', '$60.00', '1 Feb 2027'],
  ],
  [
    'no next payment without its date',
    { overdueAmount: 40, nextPayment: 60 },
    ['MAKE_A_PAYMENT', '$40.00', undefined, undefined],
  ],
  [
    'only the next payment to members who don’t pay for the account',
    { isPrimaryMember: false, overdueAmount: 40, nextPayment: 60, nextPaymentDate: '2027-02-01' },
    [undefined, undefined, '$60.00', '1 Feb 2027'],
  ],
  ['no payments when nothing is due', { overdueAmount: 0 }, undefined],
  ['no payments to guests', { isProspect: true, overdueAmount: 40 }, undefined],
])('the overview shows %s', (_what, details, rows) => {
  expect(paymentRows(details)).toEqual(rows);
});

test("shows a cancelled membership as pending, and the club's phone extension", () => {
  const sections = Membership.getMembershipSections(
    stateWith({ membershipStatus: 'PendingCancellation', phoneNumber: '555-0100', phoneNumberExtension: '12' }),
  );
  const values = sections.flatMap(({ data }) => data.map(({ value }) => value));
  expect(values).toEqual(expect.arrayContaining(['Cancellation Pending', '555-0100 Ext 12']));
});

test.each<[string, MembershipDetails, string[]]>([
  ['the primary member', {}, ['freeze', 'cancel', 'changePlan']],
  [
    'a member with a frozen membership',
    { isFrozen: true, overdueAmount: 5 },
    ['unfreeze', 'cancel', 'changePlan', 'warning'],
  ],
  [
    'a member whose freeze has ended',
    { isFrozen: true, freezeEndDate: '2027-02-01' },
    ['freeze', 'cancel', 'changePlan'],
  ],
  ['another member on the account', { isPrimaryMember: false, overdueAmount: 5 }, ['freeze']],
  ['a member who has cancelled', { membershipStatus: 'PendingCancellation' }, []],
  ['a member whose club freezes at the desk', { isFreezeManagementEnabled: false }, ['cancel', 'changePlan']],
])('%s can use only these actions', (_who, details, allowed) => {
  const state = stateWith(details);
  const rights = {
    freeze: Membership.showFreezeMembershipScreen,
    unfreeze: Membership.showUnfreezeMembershipScreen,
    cancel: Membership.showSelfCancelScreen,
    changePlan: Membership.isChangeMembershipPlanAllowed,
    warning: Membership.showOverdueAmount,
  };
  expect(Object.entries(rights).flatMap(([name, may]) => (may(state) ? [name] : []))).toEqual(allowed);
});

test.each([
  ['Quarterly', 'quarterly', 'Number of months', 6, '6 months'],
  ['BiWeekly', 'bi-weekly', 'Number of weeks', 4, '4 weeks'],
  ['Annually', 'annually', 'Number of years', 2, '2 years'],
  ['Fortnightly', 'monthly', 'Number of weeks', 2, '2 weeks'],
])('the texts for two billing periods of a %s membership', (frequency, period, title, count, text) => {
  const { actionSheetDurationTitle, billingPeriod, freezeDurationSteps, numberOfSteps } = Membership;
  expect([billingPeriod, actionSheetDurationTitle].map((format) => format(frequency))).toEqual([period, title]);
  expect([numberOfSteps(2, frequency), freezeDurationSteps(2, frequency)]).toEqual([count, text]);
});

test("a refusal always has a message: the app's own, the server's, or a hint to contact the club", () => {
  const { getSelfCancelErrorMessage: getMessage } = Membership;
  expect(getMessage({ code: 7408, message: 'x' })).toBe(getMessage({ code: 7308 }));
  expect([getMessage({ code: 7406, message: 'No' }), getMessage({ code: 7406 }), getMessage()]).toEqual([
    'No',
    'Something went wrong. Please contact the club.',
    'Something went wrong. Please contact the club.',
  ]);
});

const plan = (fields: Partial<MembershipPlan>) => fields as MembershipPlan;
test.each([
  [{ scheduleTotalAmount: '$59.00', scheduleFrequency: 'per month' }, '$59.00', 'per month'],
  [{ scheduleTotalAmount: '$0.00', downPaymentTotalAmount: '$1,020.00' }, '$1,020.00', 'Due Today'],
  [
    { scheduleTotalAmount: '$0.00', downPaymentTotalAmount: '$0.00', totalContractValue: '$9.00' },
    '$9.00',
    'next invoice amount',
  ],
])('the price of %j', (fields, amount, label) => {
  expect([getPlanAmountForOtherMembershipPlans(plan(fields)), getPlanAmountFrequency(plan(fields))]).toEqual([
    amount,
    label,
  ]);
});

test("splits a plan's description into lines, and returns no amount when nothing is due", () => {
  const agreementDescriptionDecoded = '<p>Free&nbsp;parking</p>\n\n<p class="a">Sauna &amp; pool</p>';
  expect(getPlainDescriptions(plan({ agreementDescriptionDecoded }))).toEqual(['Free parking', 'Sauna & pool']);
  expect(getPlanAmount({ nextDueAmount: '0.00', projectedDueAmount: '59.00' })).toBe('59.00');
  expect(getPlanAmount({ nextDueAmount: '0.00' })).toBe('');
});
