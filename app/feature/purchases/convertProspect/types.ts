import type { Opened } from '@/core/requests/opened';
import type { Agreed } from '@/feature/purchases/membership/components/privacy/usePrivacySettings';
import type { PayPageTransactionDetails } from '@/feature/purchases/paymentInfo/types';

export const FieldTypes = { textbox: 'textbox', dropdown: 'dropdown', datepicker: 'datepicker' } as const;
export type FieldTypes = (typeof FieldTypes)[keyof typeof FieldTypes];

/** Questions that the app handles in a special way. */
export const FieldOptionCode = {
  country: 'country',
  state: 'state',
  salesPersonId: 'salesPersonId',
  promotion: 'promotion',
  marketingPreferences: 'marketingPreferences',
  workNumber: 'workNumber',
  homeNumber: 'homeNumber',
  cellNumber: 'cellNumber',
} as const;

export type Country = { country: string; countryCode: string; countryID: string };
/** The server spells the id of the country `countryId` here, but `countryID` in a `Country`. */
export type Province = { province: string; provinceCode: string; countryId: string };
export type SalesPerson = { name: string; employeeId: string };
export type Promotion = { name: string; id: string };
export type FieldValues = Country[] | Province[] | SalesPerson[] | Promotion[];

/** A question that the club asks a guest who joins with a membership plan. */
export type DemographicField = {
  fieldOptionCode: string;
  /** "required" if the guest must answer the question. With any other value the answer is optional. */
  state?: string;
  values?: FieldValues;
  /** The app has default values for `type`, `validation` and `title`. The server's values replace them. */
  type?: FieldTypes;
  validation?: string;
  title?: string;
};
/** An option of a dropdown. */
export type Choice = { label: string; value: string };
/** Answers by `fieldOptionCode`. */
export type DemographicAnswers = Record<string, string>;

/** A payment method that was entered on the pay page. `transactionId` is sent exactly as the page returned it. */
export type ProspectTransaction = PayPageTransactionDetails & { transactionId: string };

/** The request that makes a guest a member. Empty fields are left out. */
export type ConvertProspectRequest = {
  paymentPlanId: string;
  salesPersonId?: string;
  campaignId?: string;
  agreementContactInfo?: Record<string, string | Record<string, string>>;
  combinedMarketingPreferences?: boolean;
  payPageBillingInfo?: {
    payPageDueTodayCreditCard?: { todayCreditCardTransactionId: string };
    payPageDraftBankAccount?: { draftAccountTransactionId: string };
    payPageDraftCreditCard?: { draftCreditCardTransactionId: string };
  };
  /** The optional services that are chosen with the plan. */
  schedules?: string[];
};

/**
 * The entries of a guest who is joining. They apply to every plan, survive a kill of the app, and are deleted when the guest
 * has joined or discards them. Card and account numbers stay on the club's pay page.
 */
export type ConvertProspectState = {
  /** The club's questions for the plan whose form is open. Its `id` is the id of that plan. */
  demographicFields?: Opened<DemographicField[]>;
  inProgress: boolean;
  /** The form's current entries, for the questions of any plan. Doesn't include the answers that come from the profile. */
  entered: DemographicAnswers;
  /** The submitted answers to all questions of the chosen plan. */
  convertProspectForm: DemographicAnswers | null;
  /** What the guest has agreed to. Applies to this plan only. */
  agreed?: { planId: string; agreed: Agreed };
  dueTodayPaymentDetails?: ProspectTransaction;
  recurringPaymentDetails?: ProspectTransaction;
};

declare module '@/core/store/state' {
  interface RootState {
    convertProspect: ConvertProspectState;
  }
}

declare module '@/common/navigation/types' {
  interface ScreenParams {
    ConvertProspectCheckoutScreen: { planId: string };
    ConvertProspectCheckoutScreenReimagine: { planId: string };
  }
}
