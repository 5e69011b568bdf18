/*
 * Turns a guest into a club member: it serves the fields of the sign-up form for a plan and then
 * processes the finished form. `convert` looks up the plan and the member, refuses incomplete
 * data, and only then collects payment methods, charges what is due today, assigns the payment
 * slots and starts the plan. The amounts in the plan decide which methods are needed. At the end
 * it updates both the member's details and the user's profile.
 */
import { dayjs } from '@/common/dates/dayjs';
import { convertProspectPaths as paths } from '@/feature/purchases/convertProspect/paths';
import type { ConvertProspectRequest, DemographicField } from '@/feature/purchases/convertProspect/types';
import { MembershipStatus } from '@/feature/purchases/membership/types';
import { type Api, type Call, Refusal } from '../api';
import { beginPlan, centsOf, charge, findMember, moveToSlot } from '../clubBilling';
import type { ClubMember } from '../seed/clubMembers';
import { findEntry } from './paymentInfo';

const countries = [
  { country: 'Canada', countryCode: 'CA', countryID: '2' },
  { country: 'Ireland', countryCode: 'IE', countryID: '3' },
  { country: 'United States', countryCode: 'US', countryID: '1' },
];
/**
 * `countryId` links each province to a `countryID` in `countries`. The check in `refuseIncomplete`
 * relies on this link.
 */
const provincesOf = (countryId: string, names: Record<string, string>) =>
  Object.entries(names).map(([provinceCode, province]) => ({ province, provinceCode, countryId }));
/**
 * Ireland has no entry, so `refuseIncomplete` doesn't ask for a state there.
 */
const provinces = [
  ...provincesOf('1', { CA: 'California', OR: 'Oregon', WA: 'Washington' }),
  ...provincesOf('2', { AB: 'Alberta', BC: 'British Columbia', ON: 'Ontario' }),
];

const [required, optional] = ['required', 'show'];
const fields: DemographicField[] = [
  { fieldOptionCode: 'firstName', state: required },
  { fieldOptionCode: 'middleInitial', state: optional },
  { fieldOptionCode: 'lastName', state: required },
  { fieldOptionCode: 'birthDate', state: required },
  { fieldOptionCode: 'gender', state: optional },
  { fieldOptionCode: 'email', state: required },
  { fieldOptionCode: 'cellNumber', state: required },
  { fieldOptionCode: 'homeNumber', state: optional },
  { fieldOptionCode: 'street', state: required },
  { fieldOptionCode: 'city', state: required },
  { fieldOptionCode: 'country', state: required, values: countries },
  { fieldOptionCode: 'state', state: required, values: provinces },
  { fieldOptionCode: 'zip', state: required },
  { fieldOptionCode: 'marketingPreferences', state: optional },
  // The app can't ask for this field. Only the software at the front desk can.
  { fieldOptionCode: 'lockerKeyDeposit', state: required },
];
/** Additional fields for members with an annual contract. */
const forContracts: DemographicField[] = [
  { fieldOptionCode: 'workNumber', state: optional },
  { fieldOptionCode: 'workExt', state: optional },
  { fieldOptionCode: 'employer', state: optional },
  { fieldOptionCode: 'dl', state: optional },
  { fieldOptionCode: 'healthwaysId', state: optional },
  { fieldOptionCode: 'emergencyContactFirstName', state: required },
  { fieldOptionCode: 'emergencyContactLastName', state: required },
  { fieldOptionCode: 'emergencyContactNumber', state: required },
  { fieldOptionCode: 'emergencyContactExtension', state: optional },
  {
    fieldOptionCode: 'salesPersonId',
    state: optional,
    values: [
      { name: 'Nina Ward', employeeId: 'E23' },
      { name: 'Ivo Castell', employeeId: 'E901' },
    ],
  },
  {
    fieldOptionCode: 'promotion',
    state: optional,
    values: [
      { name: 'Open day', id: 'PR1' },
      { name: 'A friend told me', id: 'PR2' },
    ],
  },
];

const findPlan = ({ business, body }: Call<{ paymentPlanId: string }>) => {
  const plan = business.membershipPlans.find(({ planId }) => planId === body.paymentPlanId);
  if (!plan) throw new Refusal(404, 'This plan is not offered any more.', 404);
  return plan;
};
/**
 * A plan without renewal information, or with the term 'None', is no contract and needs no
 * emergency contact.
 */
const isContract = ({ renewalInformation }: ReturnType<typeof findPlan>) =>
  Boolean(renewalInformation && renewalInformation.term !== 'None');

/** The required fields, by their place in the request. */
const needed = ['firstName', 'lastName', 'birthday', 'email', 'cellPhone'];
/**
 * `state` is not listed, because it is needed only in countries with provinces. The names are
 * those of the request and differ from the codes in `fields`: `zipCode` here, `zip` there.
 */
const neededOfAddress = ['addressLine1', 'city', 'country', 'zipCode'];
const neededOfContact = ['ecFirstName', 'ecLastName', 'ecPhone'];

const refuseIncomplete = (call: Call<ConvertProspectRequest>) => {
  const { agreementContactInfo: contact = {} } = call.body;
  // A missing section counts as empty, so each of its required fields is reported instead of the
  // lookup failing.
  const partOf = (name: string) => (contact[name] ?? {}) as Record<string, string>;
  const address = partOf('agreementAddressInfo');
  // 'CA' leads to id '2', which has provinces, so a state is needed. 'IE' leads to '3', which has
  // none. An unknown code gives `undefined` and matches nothing.
  const hasStates = provinces.some(
    ({ countryId }) => countryId === countries.find(({ countryCode }) => countryCode === address.country)?.countryID,
  );
  const missing = [
    ...needed.filter((name) => !contact[name]),
    ...neededOfAddress.filter((name) => !address[name]),
    ...(hasStates && !address.state ? ['state'] : []),
    ...(isContract(findPlan(call)) ? neededOfContact.filter((name) => !partOf('emergencyContact')[name]) : []),
  ];
  if (missing.length) throw new Refusal(406, `Missing: ${missing.join(', ')}`);
  // Strict parsing needs the leading zeros: '02/05/1990' passes, '2/5/1990' doesn't. `diff` counts
  // full years, so the day before the 18th birthday gives 17 and is refused. An unreadable date
  // gets the same message.
  const birthday = dayjs(String(contact.birthday), 'MM/DD/YYYY', true);
  if (!birthday.isValid() || dayjs().diff(birthday, 'year') < 18) {
    throw new Refusal(406, 'Members have to be 18 years old.');
  }
};

/** Stores the payment method that was entered on the pay page, so that it can be used again. */
const keepMethod = (call: Call, member: ClubMember, transactionId: string | undefined) => {
  if (!transactionId) throw new Refusal(406, 'A payment method is missing.');
  const { method } = findEntry(call, transactionId);
  // The comparison is by identity, so a method is stored once as long as `findEntry` returns the
  // same object for it.
  if (!member.methods.includes(method)) member.methods.push(method);
  return method;
};

/** Makes a guest a member. Sending the request again signs a second contract and charges again. */
const convert = (call: Call<ConvertProspectRequest>) => {
  const { business, account, body } = call;
  const plan = findPlan(call);
  const member = findMember(call);
  // Must stay ahead of the steps below, which change the member's data and take money.
  refuseIncomplete(call);
  const { payPageDueTodayCreditCard, payPageDraftBankAccount, payPageDraftCreditCard } = body.payPageBillingInfo ?? {};
  const today = centsOf(plan.downPaymentTotalAmount);
  // If both are sent, the bank account wins over the card.
  const draftID =
    payPageDraftBankAccount?.draftAccountTransactionId ?? payPageDraftCreditCard?.draftCreditCardTransactionId;
  // A plan with nothing to draft needs no method here. This runs before the charge, so a missing
  // draft method stops the request before any money is taken.
  const draft = centsOf(plan.scheduleTotalAmount) ? keepMethod(call, member, draftID) : undefined;
  if (today) {
    const card = keepMethod(call, member, payPageDueTodayCreditCard?.todayCreditCardTransactionId);
    // Comes before `charge`, so a method without card data is refused before it is charged.
    if (!card.creditCardInfo) throw new Refusal(406, 'Only cards can pay what is due today.');
    charge(member, card.accountInfoId, today, plan.planName);
    moveToSlot(member, 'CardOnFile', card.accountInfoId);
  }
  if (draft) moveToSlot(member, 'ClubBilling', draft.accountInfoId);
  beginPlan(member, plan);
  Object.assign(member.details, {
    membershipStatus: MembershipStatus.Active,
    agreementNumber: `HC-${account.id}-0001`,
    isProspect: false,
    isPrimaryMember: true,
  });
  // `null` removes the field on the phone. If the response left it out, the phone would keep the old value.
  Object.assign(business.profiles[account.id], { prospect: null });
  return { code: 0 };
};

export const convertProspectApi: Api = {
  [paths.getDemographicFields]: (call: Call<{ paymentPlanId: string }>): DemographicField[] =>
    isContract(findPlan(call)) ? [...fields, ...forContracts] : fields,
  [paths.convertProspect]: convert,
};
