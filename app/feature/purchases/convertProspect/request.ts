/*
 * Turns a plan, the guest's answers and up to two payment transactions into one request.
 * `transformObject` first fills in every field, even if its answer is missing, and `clean` then
 * removes what is empty, so the mapping needs no check for each field. The recurring transaction
 * goes into a bank or a card record, depending on `isBankAccount`.
 */
import { dayjs } from '@/common/dates/dayjs';
import type {
  ConvertProspectRequest,
  DemographicAnswers,
  ProspectTransaction,
} from '@/feature/purchases/convertProspect/types';
import type { MembershipPlan } from '@/feature/purchases/membership/types';

/** The pay page uses "eft" (electronic funds transfer) for bank accounts. */
export const isBankAccount = ({ result }: ProspectTransaction) => result?.accountType?.toLowerCase() === 'eft';

/**
 * `false` isn't empty: a guest who refuses marketing must be sent as `false`, not left out.
 */
const isEmpty = (value: unknown) => value === undefined || value === '';

/** Removes empty fields, and nested records that have no fields left. */
const clean = <Value extends object>(record: Value): Value =>
  Object.fromEntries(
    Object.entries(record).flatMap(([name, value]) => {
      // `typeof null` is "object", so without the check for `null` the recursion would fail in
      // `Object.entries`. Arrays are kept as they are, even without elements.
      if (typeof value !== 'object' || value === null || Array.isArray(value))
        return isEmpty(value) ? [] : [[name, value]];
      // Cleans the inner record before counting its fields. A contact record that holds only an
      // empty address therefore disappears too.
      const cleaned = clean(value);
      return Object.keys(cleaned).length ? [[name, cleaned]] : [];
    }),
  ) as Value;

type Conversion = {
  plan: MembershipPlan;
  /**
   * By `fieldOptionCode`, so some names differ from those in the request: `promotion` becomes
   * `campaignId`, and `dl` becomes `driversLicense`.
   */
  answers: DemographicAnswers;
  /** Whether the club may contact the guest by phone and mail. */
  marketingPreferences?: boolean;
  dueToday?: ProspectTransaction;
  /**
   * Adds no billing record if its `transactionId` is missing.
   */
  recurring?: ProspectTransaction;
};

/** Builds the request that makes a guest a member, in the format of the club's billing system. */
export const transformObject = ({ plan, answers, marketingPreferences, dueToday, recurring }: Conversion) => {
  const { transactionId } = recurring ?? {};
  // A missing birth date must not reach `dayjs`, because `dayjs(undefined)` is the current time
  // and today would be sent as the birthday. Of the schedules, only add-ons that are checked by
  // default are listed, by their `profitCenter`.
  return clean<ConvertProspectRequest>({
    paymentPlanId: plan.planId,
    salesPersonId: answers.salesPersonId,
    campaignId: answers.promotion,
    agreementContactInfo: {
      birthday: answers.birthDate && dayjs(answers.birthDate).format('MM/DD/YYYY'),
      cellPhone: answers.cellNumber,
      driversLicense: answers.dl,
      email: answers.email,
      employer: answers.employer,
      firstName: answers.firstName,
      gender: answers.gender,
      homePhone: answers.homeNumber,
      lastName: answers.lastName,
      middleInitial: answers.middleInitial,
      wellnessProgramId: answers.healthwaysId,
      workExt: answers.workExt,
      workPhone: answers.workNumber,
      emergencyContact: {
        ecFirstName: answers.emergencyContactFirstName,
        ecLastName: answers.emergencyContactLastName,
        ecPhone: answers.emergencyContactNumber,
        ecPhoneExtension: answers.emergencyContactExtension,
      },
      agreementAddressInfo: {
        addressLine1: answers.street,
        city: answers.city,
        country: answers.country,
        state: answers.state,
        zipCode: answers.zip,
      },
    },
    combinedMarketingPreferences: marketingPreferences,
    payPageBillingInfo: {
      ...(dueToday && { payPageDueTodayCreditCard: { todayCreditCardTransactionId: dueToday.transactionId } }),
      ...(recurring &&
        transactionId &&
        (isBankAccount(recurring)
          ? { payPageDraftBankAccount: { draftAccountTransactionId: transactionId } }
          : { payPageDraftCreditCard: { draftCreditCardTransactionId: transactionId } })),
    },
    schedules: plan.schedules
      .filter(({ addon, defaultChecked }) => addon && defaultChecked)
      .map(({ profitCenter }) => profitCenter),
  });
};
